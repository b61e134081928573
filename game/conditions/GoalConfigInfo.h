#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Configuration of one goal of a farm or mall: its conditions and its reward.
struct GoalConfigInfo {
  DECLARE_FIELDS(GoalConfigInfo);
  std::string GoalIcon;
  std::string Id;
  // A format string: {0} is the progress, {1} the target.
  std::string Description;
  ConsumableCurrencyTypes RewardType = ConsumableCurrencyTypes::None;
  int RewardValue = 0;
  bool IsEnablingByCondition = false;
  std::unique_ptr<BaseStaticConditionData> EnablingConditionData;
  std::unique_ptr<BaseStaticConditionData> ConditionData;

  std::string FindMistake() const;
};

}  // namespace Tidewell
