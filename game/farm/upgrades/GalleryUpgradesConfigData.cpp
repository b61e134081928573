/*
 * Answers lookups over the authored start values, upgrade levels and unlock conditions of a
 * gallery. Each lookup is a linear scan that returns the first match, and a miss yields a neutral
 * result instead of failing. FindMistake uses the same scan to detect duplicates and offered stats
 * without a start value.
 */
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

// Returns a pointer into the vector, not a copy. FindMistake relies on this to compare entries by
// address.
template <class Entry>
const Entry* FindFor(const std::vector<Entry>& entries, GalleryUpgradeType type) {
  for (auto& entry : entries)
    if (entry.UpgradeType == type) return &entry;
  return nullptr;
}

}  // namespace

float GalleryUpgradesConfigData::GetStartValueFor(GalleryUpgradeType type) const {
  if (const auto* start = FindFor(_statsStartValues, type)) return start->StartValue;
  CoreLogger::LogError("GalleryUpgradesConfigData",
                       Format("Cannot get start value for {0} gallery upgrade type", type));
  return 0;
}

const std::vector<GalleryStatUpgradeData>& GalleryUpgradesConfigData::GetUpgradeDataFor(GalleryUpgradeType type) const {
  // The result is a reference, so a miss needs an empty list that outlives the call.
  static const std::vector<GalleryStatUpgradeData> none;
  if (const auto* upgrade = FindFor(_statsUpgradeValues, type)) return upgrade->UpgradeValues;
  CoreLogger::Warning("GetUpgradeDataFor", Format("Cannot get upgrade values for {0} gallery upgrade type", type));
  return none;
}

std::vector<GalleryUpgradeType> GalleryUpgradesConfigData::GetUpgradableTypes() const {
  std::vector<GalleryUpgradeType> types;
  // Keeps the authored order, which becomes the order of GalleryUpgradeTypes and of the popup's
  // rows.
  for (auto& upgrade : _statsUpgradeValues) types.push_back(upgrade.UpgradeType);
  return types;
}

const BaseStaticConditionData* GalleryUpgradesConfigData::TryGetConditionData(GalleryUpgradeType type,
                                                                              int targetLevelIndex) const {
  const auto* entry = FindCondition(type, targetLevelIndex);
  return entry ? entry->ConditionData.get() : nullptr;
}

std::string GalleryUpgradesConfigData::GetLockedText(GalleryUpgradeType type, int targetLevelIndex) const {
  const auto* entry = FindCondition(type, targetLevelIndex);
  return entry ? entry->LockedText : "";
}

const UpgradeConditionConfigData* GalleryUpgradesConfigData::FindCondition(GalleryUpgradeType type,
                                                                           int targetLevelIndex) const {
  // If two entries share a type and level, the first one wins.
  for (auto& entry : _upgradeConditions)
    if (entry.UpgradeType == type && entry.UpgradeLevel == targetLevelIndex) return &entry;
  return nullptr;
}

std::string GalleryUpgradesConfigData::FindMistake() const {
  for (auto& start : _statsStartValues)
    if (FindFor(_statsStartValues, start.UpgradeType) != &start)
      return Format("{0} has two start values", start.UpgradeType);
  for (auto& upgrade : _statsUpgradeValues) {
    if (FindFor(_statsUpgradeValues, upgrade.UpgradeType) != &upgrade)
      return Format("{0} is offered twice", upgrade.UpgradeType);
    if (!FindFor(_statsStartValues, upgrade.UpgradeType))
      return Format("{0} is offered without a start value", upgrade.UpgradeType);
  }
  // An empty string means that no mistake was found.
  return {};
}

}  // namespace Tidewell
