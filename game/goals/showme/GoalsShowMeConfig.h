#pragma once
#include "game/goals/showme/CollectBuffsShowMeStrategy.h"
#include "game/goals/showme/ShowMeStrategyConfigs.h"

namespace Tidewell {

// Settings of the show-me feature and of its strategies.
struct GoalsShowMeConfig {
  FIELDS(GoalsShowMeConfig);
  float DurationHoldFollowCamerasInSeconds = 1.5f;
  float DurationShowMessageInSeconds = 3;
  Tidewell::StaffShowMeConfig UpgradeStaffConfig;
  Tidewell::UpgradePlayerCharacterShowMeConfig UpgradePlayerCharacterConfig;
  Tidewell::CurrencyAccumulatedShowMeConfig CurrencyAccumulatedShowMeConfig;
  CollectBuffsShowMeStrategy::Config CollectBuffsShowMeConfig;
  Tidewell::ClientsServedShowMeConfig ClientsServedShowMeConfig;
  Tidewell::StaffShowMeConfig AnyManagersLevelStaffShowMeConfig;
  Tidewell::FullyBuildingShopShowMeConfig FullyBuildingShopShowMeConfig;
  Tidewell::ShopLevelRangeShowMeConfig ShopLevelRangeShowMeConfig;

  // How long the camera stays on the target.
  TimeSpan DurationHoldFollowCameras() const { return TimeSpan::FromSeconds(DurationHoldFollowCamerasInSeconds); }
  // Not applied by the popups: ShowMeMessageView hides at the next touch.
  TimeSpan DurationShowMessage() const { return TimeSpan::FromSeconds(DurationShowMessageInSeconds); }
};

}  // namespace Tidewell
