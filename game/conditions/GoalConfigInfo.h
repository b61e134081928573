#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Configuration of one farm goal: its conditions and its reward.
class GoalConfigInfo {
 public:
  FIELDS(GoalConfigInfo);
  const std::string& GoalIcon() const { return _icon; }
  const std::string& Id() const { return _id; }
  // A format string: {0} is the progress, {1} the target.
  const std::string& Description() const { return _description; }
  ConsumableCurrencyTypes RewardType() const { return _rewardType; }
  int RewardValue() const { return _rewardValue; }
  bool IsEnablingByCondition() const { return _isEnablingByCondition; }
  const BaseStaticConditionData* EnablingConditionData() const { return _enablingConditionData.get(); }
  const BaseStaticConditionData* ConditionData() const { return _conditionData.get(); }

 private:
  std::string FindMistake() const;

  std::string _icon;
  std::string _id;
  std::string _description;
  ConsumableCurrencyTypes _rewardType = ConsumableCurrencyTypes::None;
  int _rewardValue = 0;
  bool _isEnablingByCondition = false;
  std::unique_ptr<BaseStaticConditionData> _enablingConditionData;
  std::unique_ptr<BaseStaticConditionData> _conditionData;
};

}  // namespace Tidewell
