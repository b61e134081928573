#pragma once
#include "game/goals/showme/CollectBuffsShowMeStrategy.h"
#include "game/goals/showme/ShowMeStrategyConfigs.h"

namespace Tidewell {

// Settings of the show-me feature and of its strategies.
class GoalsShowMeConfig {
 public:
  FIELDS(GoalsShowMeConfig);

  // How long the camera stays on the target.
  TimeSpan DurationHoldFollowCameras() const { return TimeSpan::FromSeconds(_durationHoldFollowCamerasInSeconds); }
  // Not applied by the popups: ShowMeMessageView hides at the next touch.
  TimeSpan DurationShowMessage() const { return TimeSpan::FromSeconds(_durationShowMessageInSeconds); }
  const Tidewell::StaffShowMeConfig& UpgradeStaffConfig() const { return _upgradeStaffConfig; }
  const Tidewell::UpgradePlayerCharacterShowMeConfig& UpgradePlayerCharacterConfig() const {
    return _upgradePlayerCharacterConfig;
  }
  const Tidewell::CurrencyAccumulatedShowMeConfig& CurrencyAccumulatedShowMeConfig() const {
    return _currencyAccumulatedShowMeConfig;
  }
  const CollectBuffsShowMeStrategy::Config& CollectBuffsShowMeConfig() const { return _collectBuffsShowMeConfig; }
  const Tidewell::ClientsServedShowMeConfig& ClientsServedShowMeConfig() const { return _clientsServedShowMeConfig; }
  const Tidewell::StaffShowMeConfig& AnyManagersLevelStaffShowMeConfig() const {
    return _anyManagersLevelStaffShowMeConfig;
  }
  const Tidewell::FullyBuildingShopShowMeConfig& FullyBuildingShopShowMeConfig() const {
    return _fullyBuildingShopShowMeConfig;
  }
  const Tidewell::ShopLevelRangeShowMeConfig& ShopLevelRangeShowMeConfig() const { return _shopLevelRangeShowMeConfig; }

 private:
  float _durationHoldFollowCamerasInSeconds = 1.5f;
  float _durationShowMessageInSeconds = 3;
  Tidewell::StaffShowMeConfig _upgradeStaffConfig;
  Tidewell::UpgradePlayerCharacterShowMeConfig _upgradePlayerCharacterConfig;
  Tidewell::CurrencyAccumulatedShowMeConfig _currencyAccumulatedShowMeConfig;
  CollectBuffsShowMeStrategy::Config _collectBuffsShowMeConfig;
  Tidewell::ClientsServedShowMeConfig _clientsServedShowMeConfig;
  Tidewell::StaffShowMeConfig _anyManagersLevelStaffShowMeConfig;
  Tidewell::FullyBuildingShopShowMeConfig _fullyBuildingShopShowMeConfig;
  Tidewell::ShopLevelRangeShowMeConfig _shopLevelRangeShowMeConfig;
};

}  // namespace Tidewell
