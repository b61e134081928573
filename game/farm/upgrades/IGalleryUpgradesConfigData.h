#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

class BaseStaticConditionData;

// One level of an upgrade.
struct GalleryStatUpgradeData {
  FIELDS(GalleryStatUpgradeData) {
    CONFIG_FIELD(UpgradeValue).Required().Tip("absolute value at this level, not an increment");
    CONFIG_FIELD(CoinsPrice).Range(0, 2e9).Required().Tip("in Money");
    CONFIG_FIELD(RewardsCount).Range(0, 100).Tip("advertisements that buy the level instead; 0 disables that");
  }
  float UpgradeValue = 0;
  int CoinsPrice = 0;
  int RewardsCount = 1;
};

// Read-only access to the authored upgrades of a gallery or zone.
struct IGalleryUpgradesConfigData {
  virtual ~IGalleryUpgradesConfigData() = default;
  virtual float GetStartValueFor(GalleryUpgradeType type) const = 0;
  // Element 0 is level 1.
  virtual const std::vector<GalleryStatUpgradeData>& GetUpgradeDataFor(GalleryUpgradeType type) const = 0;
  virtual std::vector<GalleryUpgradeType> GetUpgradableTypes() const = 0;
  // The condition that unlocks the level, or null if it has none.
  virtual const BaseStaticConditionData* TryGetConditionData(GalleryUpgradeType type, int targetLevelIndex) const = 0;
  // What the player reads while that condition is not met. Empty if the condition's own description is to be shown.
  virtual std::string GetLockedText(GalleryUpgradeType type, int targetLevelIndex) const = 0;
};

}  // namespace Tidewell
