#pragma once
#include "game/Game.h"
#include "game/conditions/BaseStaticConditionData.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Tidewell {

class AppCommonConfig {
 public:
  FIELDS(AppCommonConfig);
  const BaseStaticConditionData* MapButtonActivationCondition() const { return _mapButtonActivationCondition.get(); }
  const UiPopupTextAnimationConfig& ShowMeTipConfig() const { return _showMeTipConfig; }

 private:
  std::unique_ptr<BaseStaticConditionData> _mapButtonActivationCondition;
  UiPopupTextAnimationConfig _showMeTipConfig;
};

}  // namespace Tidewell
