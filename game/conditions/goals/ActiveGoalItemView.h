#pragma once
#include "game/conditions/goals/GoalItemView.h"

namespace Tidewell {

class ProgressGoalModelInfo;

// A goal that the player works at.
class ActiveGoalItemView : public GoalItemView, public IDisposable {
 public:
  FIELDS(ActiveGoalItemView) { f.Base<GoalItemView>(); }
  void Configure(Ref<ProgressGoalModelInfo> goal);
  void Dispose() override { _counterChangerDisposable.Dispose(); }

 private:
  Subscription _counterChangerDisposable;
};

}  // namespace Tidewell
