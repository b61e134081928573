/*
 * Holds the authored data of one gallery as three flat lists, each keyed by upgrade type, and
 * describes their fields for loading. The start values supply level 0, the upgrade values supply
 * levels 1 and up, and the conditions gate single levels. The lists are joined by type only on
 * lookup, and the registered check reports entries that contradict one another.
 */
#pragma once
#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// The value of a stat at level 0, before anything is bought.
struct GalleryStatStartValue {
  FIELDS(GalleryStatStartValue) {
    CONFIG_FIELD(UpgradeType).Required();
    CONFIG_FIELD(StartValue).Required();
  }
  GalleryUpgradeType UpgradeType = GalleryUpgradeType::WorkersSpeed;
  float StartValue = 0;
};

struct GalleryStatUpgradeValues {
  FIELDS(GalleryStatUpgradeValues) {
    CONFIG_FIELD(UpgradeType).Required();
    CONFIG_FIELD(UpgradeValues).Tip("levels 1, 2, ...");
  }
  GalleryUpgradeType UpgradeType = GalleryUpgradeType::WorkersSpeed;
  // The level is the position plus one: element 0 is level 1, and the size is the maximum level.
  std::vector<GalleryStatUpgradeData> UpgradeValues;
};

// Locks one level of one upgrade. A level without such an entry has no condition of its own.
struct UpgradeConditionConfigData {
  FIELDS(UpgradeConditionConfigData) {
    CONFIG_FIELD(UpgradeType).Required();
    // Starts at 1 because level 0 is held from the beginning and is never bought.
    CONFIG_FIELD(UpgradeLevel).Range(1, 1000).Tip("the level that the condition unlocks");
    CONFIG_FIELD(ConditionData).Required();
    CONFIG_FIELD(LockedText).Tip("shown in place of the price; most farm conditions have no description of their own");
  }
  GalleryUpgradeType UpgradeType = GalleryUpgradeType::WorkersSpeed;
  int UpgradeLevel = 1;
  // Owned here. TryGetConditionData hands out a raw pointer to it, which is valid only while this
  // entry exists.
  std::unique_ptr<BaseStaticConditionData> ConditionData;
  std::string LockedText;
};

// Authored upgrades of one gallery or zone. Every stat that is read needs a start value; a stat is offered as an
// upgrade only if it also has an entry in _statsUpgradeValues.
class GalleryUpgradesConfigData : public IGalleryUpgradesConfigData {
 public:
  FIELDS(GalleryUpgradesConfigData) {
    FIELD(_statsStartValues);
    FIELD(_statsUpgradeValues);
    FIELD(_upgradeConditions);
    f.Check(&GalleryUpgradesConfigData::FindMistake);
  }
  float GetStartValueFor(GalleryUpgradeType type) const override;
  const std::vector<GalleryStatUpgradeData>& GetUpgradeDataFor(GalleryUpgradeType type) const override;
  std::vector<GalleryUpgradeType> GetUpgradableTypes() const override;
  const BaseStaticConditionData* TryGetConditionData(GalleryUpgradeType type, int targetLevelIndex) const override;
  std::string GetLockedText(GalleryUpgradeType type, int targetLevelIndex) const override;

 private:
  const UpgradeConditionConfigData* FindCondition(GalleryUpgradeType type, int targetLevelIndex) const;
  std::string FindMistake() const;

  std::vector<GalleryStatStartValue> _statsStartValues;
  std::vector<GalleryStatUpgradeValues> _statsUpgradeValues;
  std::vector<UpgradeConditionConfigData> _upgradeConditions;
};

}  // namespace Tidewell
