#pragma once
#include "game/goals/GoalItemView.h"

namespace Engine {
class Button;
}

namespace Tidewell {

class CompletedGoalModelInfo;
class GameConditionsController;

// List item for a completed goal, with the button that takes its reward.
class ReadyRewardGoalItemView : public GoalItemView, public IDisposable {
 public:
  DECLARE_FIELDS(ReadyRewardGoalItemView);
  void Configure(Ref<CompletedGoalModelInfo> goal, GameConditionsController& conditionsController);
  void Dispose() override { _takeReward.Dispose(); }

  const Subject<Ref<CompletedGoalModelInfo>>& OnRewardTook() const { return _onRewardTook; }
  glm::vec3 TakeCurrencyButtonPosition() const;

 private:
  Link<Button> _takeRewardButton;
  Subject<Ref<CompletedGoalModelInfo>> _onRewardTook;
  Subscription _takeReward;
};

}  // namespace Tidewell
