/*
 * Holds settings shared across the app: when the map button unlocks and how the tip text animates.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

struct AppCommonConfig {
  FIELDS(AppCommonConfig) {
    CONFIG_FIELD(MapButtonActivationCondition).Tip("unlocks the map button");
    CONFIG_FIELD(ShowMeTipConfig);
  }
  // Owned by this config, and null until one is read.
  std::unique_ptr<BaseStaticConditionData> MapButtonActivationCondition;
  UiPopupTextAnimationConfig ShowMeTipConfig;
};

}  // namespace Tidewell
