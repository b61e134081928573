#pragma once
#include "game/Game.h"
#include "game/conditions/GoalConfigInfo.h"
#include "game/conditions/ICondition.h"

namespace Tidewell {

// An active goal and its condition.
class ProgressGoalModelInfo : public Object {
 public:
  ProgressGoalModelInfo(const GoalConfigInfo& goalInfo, Ref<IReadOnlyCondition> condition)
      : _goalInfo(goalInfo), _condition(std::move(condition)) {}

  const GoalConfigInfo& GoalInfo() const { return _goalInfo; }
  const IReadOnlyCondition& Condition() const { return *_condition; }
  const Property<bool>& IsCompleted() const { return _condition->IsCompleted(); }
  // Emits this model for the current progress and for each change. Dispose the subscription before the model.
  Stream<const ProgressGoalModelInfo*> ObsProgressUpdated() const {
    return _condition->CurrentProgress().AsStream().Select([this](int) { return this; });
  }
  std::string GetProgressDescription() const {
    return Format(_goalInfo.Description, _condition->CurrentProgress().Get(), _condition->TargetProgress());
  }

 private:
  const GoalConfigInfo& _goalInfo;
  Ref<IReadOnlyCondition> _condition;
};

// A completed goal whose reward has not been taken.
class CompletedGoalModelInfo : public Object {
 public:
  explicit CompletedGoalModelInfo(const GoalConfigInfo& goalInfo) : _goalInfo(goalInfo) {}
  const GoalConfigInfo& GoalInfo() const { return _goalInfo; }
  const std::string& Id() const { return _goalInfo.Id; }

 private:
  const GoalConfigInfo& _goalInfo;
};

}  // namespace Tidewell
