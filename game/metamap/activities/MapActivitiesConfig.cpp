#include "game/metamap/activities/MapActivitiesConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/metamap/ui/HexBubbles.h"

namespace Tidewell {

namespace {

std::string FindMistake(const MapActivitiesConfig& config) {
  std::set<HexType> kinds;
  for (const auto& settings : config.HexBreakdownSettings) {
    if (settings.BreakHexType == HexType::Empty) return "Empty hexes cannot break";
    if (!kinds.insert(settings.BreakHexType).second) return Format("{0} is listed twice", settings.BreakHexType);
  }
  return {};
}

}  // namespace

void MapHexBreakdownConfigModel::DescribeFields(FieldList<MapHexBreakdownConfigModel>& f) {
  FIELD(BreakHexType).Name("_breakHexType").Required();
  FIELD(RepairCurrencyType).Name("_repairCurrencyType");
  FIELD(DefaultRepairCost).Name("_defaultRepairCost").Range(0, 1e6);
  FIELD(ActivateCondition).Name("_activateCondition").Required();
  FIELD(ActivityWeight).Name("_activityWeight").Range(1, 1000);
  FIELD(RewardCurrencyType).Name("_rewardCurrencyType");
  FIELD(RewardAmount).Name("_rewardAmount").Range(0, 1e6);
}

void MapActivitiesConfig::DescribeFields(FieldList<MapActivitiesConfig>& f) {
  FIELD(SecondsFromSessionStart).Name("_secondsFromSessionStart").Range(0, 86400);
  FIELD(SecondsBetweenActivities).Name("_secondsBetweenActivities").Range(0, 86400);
  FIELD(HexIsBrokenBubblePrefab).Name("_hexIsBrokenBubblePrefab").Required();
  FIELD(HexBreakdownSettings).Name("_hexBreakdownSettings");
  f.Check([](const MapActivitiesConfig& config) { return FindMistake(config); });
}

const MapHexBreakdownConfigModel* MapActivitiesConfig::TryGetBreakDownSettings(HexType hexType) const {
  const auto settings = std::ranges::find(HexBreakdownSettings, hexType, &MapHexBreakdownConfigModel::BreakHexType);
  if (settings != HexBreakdownSettings.end()) return &*settings;
  CoreLogger::LogError("MapActivitiesConfig", Format("Cannot get hex break down settings for {0} hex type", hexType));
  return nullptr;
}

}  // namespace Tidewell
