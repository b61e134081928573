/*
 * Describes and checks the timing and breakdown settings of map activities, and looks up the
 * settings of one hex type.
 */
#include "game/metamap/activities/MapActivitiesConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

namespace {

// Returns the first mistake found, or an empty string if there is none.
std::string FindMistake(const MapActivitiesConfig& config) {
  std::set<HexType> kinds;
  for (const auto& settings : config.HexBreakdownSettings) {
    if (settings.BreakHexType == HexType::Empty) return "Empty hexes cannot break";
    // The lookup returns the first match, so a second entry of the same type would never be used.
    if (!kinds.insert(settings.BreakHexType).second) return Format("{0} is listed twice", settings.BreakHexType);
  }
  return {};
}

}  // namespace

void MapActivitiesConfig::DescribeFields(FieldList<MapActivitiesConfig>& f) {
  CONFIG_FIELD(SecondsFromSessionStart).Range(0, 86400);
  CONFIG_FIELD(SecondsBetweenActivities).Range(0, 86400);
  CONFIG_FIELD(HexIsBrokenBubblePrefab).Required();
  CONFIG_FIELD(HexBreakdownSettings);
  f.Check([](const MapActivitiesConfig& config) { return FindMistake(config); });
}

// The result points into HexBreakdownSettings and is valid only while that list is unchanged. A
// type without settings logs an error and gives null, so callers must check.
const MapHexBreakdownConfigModel* MapActivitiesConfig::TryGetBreakDownSettings(HexType hexType) const {
  const auto settings = std::ranges::find(HexBreakdownSettings, hexType, &MapHexBreakdownConfigModel::BreakHexType);
  if (settings != HexBreakdownSettings.end()) return &*settings;
  CoreLogger::LogError("MapActivitiesConfig", Format("Cannot get hex break down settings for {0} hex type", hexType));
  return nullptr;
}

}  // namespace Tidewell
