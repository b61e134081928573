/*
 * Unlocks the goals button and keeps its notification in step with the claimable rewards.
 * InitializeInternal unlocks at once if the config names no condition; otherwise it follows the
 * condition's property until that turns true. From then on the button follows the reward count
 * instead, so it doesn't lock again if the condition later turns false.
 */
#include "game/farm/hud/GoalsHudButtonController.h"

#include "game/conditions/GameConditionsController.h"
#include "game/conditions/goals/GameGoalsController.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"

namespace Tidewell {

void GoalsHudButtonController::Construct(GameGoalsController& goalsController,
                                         GameConditionsController& conditionsController,
                                         PanelLoader<GoalsPopup>& goalsPopupLoader,
                                         FarmLevelsConfigProviderService& levelConfigs) {
  _goalsController = &goalsController;
  _conditionsController = &conditionsController;
  _goalsPopupLoader = &goalsPopupLoader;
  // The address is taken once, so the button keeps the config that was current at construction.
  _farmGoalsConfig = &levelConfigs.FarmGoalsConfig();
}

void GoalsHudButtonController::InitializeInternal() {
  const auto* condition = _farmGoalsConfig->OpenGoalsButtonConditionData();
  if (!condition) return OnGoalsButtonShowStateChanged(true);
  const Property<bool>& isOpen = _conditionsController->ObserveCondition(*condition);
  if (!isOpen)
    _rxDisposable = isOpen.SubscribeToChanges([this](bool isUnlocked) { OnGoalsButtonShowStateChanged(isUnlocked); });
  OnGoalsButtonShowStateChanged(isOpen);
}

void GoalsHudButtonController::OnGoalsButtonShowStateChanged(bool isUnlocked) {
  UpdateUnlockedState(isUnlocked);
  if (!isUnlocked) return;
  // The single Subscription serves both phases: this assignment replaces the wait for the unlock.
  // A count of 2 asks for the notification, a count of 0 takes it away.
  _rxDisposable = _goalsController->ReadyGetRewardsGoalModelInfos().CountProperty().Subscribe(
      [this](std::size_t rewards) { ShowNotification(rewards > 0); });
}

Task<> GoalsHudButtonController::OpenGoals() {
  const auto popup = co_await _goalsPopupLoader->LoadPanel();
  if (popup) popup->Show();
}

}  // namespace Tidewell
