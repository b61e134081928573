#pragma once
#include "game/goals/GoalItemView.h"

namespace Engine {
class Button;
}

namespace Tidewell {

class ProgressGoalModelInfo;

// List item for a goal in progress; updates its counter as the progress changes.
class ActiveGoalItemView : public GoalItemView, public IDisposable {
 public:
  using ShowMeCallback = std::function<void(const GoalConfigInfo&, ActiveGoalItemView&)>;

  DECLARE_FIELDS(ActiveGoalItemView);

  // The show-me button is hidden if `clickByItemCallback` is empty.
  void Configure(Ref<ProgressGoalModelInfo> goal, ShowMeCallback clickByItemCallback);
  void Dispose() override;

 private:
  void OnShowMe() { _clickByItemCallback(*_goalConfigInfo, *this); }

  Link<Button> _showMeButton;

  const GoalConfigInfo* _goalConfigInfo = nullptr;
  ShowMeCallback _clickByItemCallback;
  Subscription _counterChangerDisposable;
  Subscription _showMeClicked;
};

}  // namespace Tidewell
