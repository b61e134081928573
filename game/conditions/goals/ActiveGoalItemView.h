#pragma once
#include "game/conditions/goals/GoalItemView.h"

namespace Tidewell {

class ProgressGoalModelInfo;

// List item for a goal in progress; updates its counter as the progress changes.
class ActiveGoalItemView : public GoalItemView, public IDisposable {
 public:
  FIELDS(ActiveGoalItemView) { f.Base<GoalItemView>(); }
  void Configure(Ref<ProgressGoalModelInfo> goal);
  void Dispose() override { _counterChangerDisposable.Dispose(); }

 private:
  Subscription _counterChangerDisposable;
};

}  // namespace Tidewell
