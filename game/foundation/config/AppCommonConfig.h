#pragma once
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

class AppCommonConfig {
 public:
  FIELDS(AppCommonConfig) {
    FIELD(_mapButtonActivationCondition).Tip("unlocks the map button");
    FIELD(_showMeTipConfig);
  }
  const BaseStaticConditionData* MapButtonActivationCondition() const { return _mapButtonActivationCondition.get(); }
  const UiPopupTextAnimationConfig& ShowMeTipConfig() const { return _showMeTipConfig; }

 private:
  std::unique_ptr<BaseStaticConditionData> _mapButtonActivationCondition;
  UiPopupTextAnimationConfig _showMeTipConfig;
};

}  // namespace Tidewell
