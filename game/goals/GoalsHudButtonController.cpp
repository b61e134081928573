/*
 * Controls when the goals button is unlocked and what it signals afterwards. InitializeInternal
 * checks the unlock condition and, if it isn't met, waits for it to change. Once unlocked, the
 * button follows the controller's list of ready rewards for its notification and sound.
 */
#include "game/goals/GoalsHudButtonController.h"

#include "framework/services/audio/AudioService.h"
#include "game/conditions/BaseGoalsConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/goals/GameGoalsController.h"

namespace Tidewell {

void GoalsHudButtonController::Construct(GameGoalsController& goalsController,
                                         GameConditionsController& conditionsController,
                                         PanelLoader<GoalsPopup>& goalsPopupLoader, ILevelConfigs& levelConfigs,
                                         AudioService& audioService) {
  _audioService = &audioService;
  _goalsController = &goalsController;
  _conditionsController = &conditionsController;
  _goalsPopupLoader = &goalsPopupLoader;
  _goalsConfig = &levelConfigs.GoalsConfig();
}

const BaseStaticConditionData* GoalsHudButtonController::UnlockCondition() const {
  return _goalsConfig->OpenGoalsButtonConditionData();
}

void GoalsHudButtonController::InitializeInternal() {
  const auto* condition = UnlockCondition();
  // No condition means unlocked from the start.
  if (!condition) return OnGoalsButtonShowStateChanged(true);
  const Property<bool>& isOpen = _conditionsController->ObserveCondition(*condition);
  // Only a locked button needs to wait for the condition; the call below applies the present state
  // in both cases.
  if (!isOpen)
    _rxDisposable = isOpen.SubscribeToChanges([this](bool isUnlocked) { OnGoalsButtonShowStateChanged(isUnlocked); });
  OnGoalsButtonShowStateChanged(isOpen);
}

void GoalsHudButtonController::DeInitializeInternal() {
  _rxDisposable.Dispose();
  _goalReached.Dispose();
}

void GoalsHudButtonController::OnGoalsButtonShowStateChanged(bool isUnlocked) {
  UpdateUnlockedState(isUnlocked);
  if (!isUnlocked) return;
  // Takes over the slot that held the unlock subscription. The current count arrives at once, so
  // rewards already waiting show the notification.
  _rxDisposable = _goalsController->ReadyGetRewardsGoalModelInfos().CountProperty().Subscribe(
      [this](std::size_t rewards) { ShowNotification(rewards > 0); });
  // Reacts to additions only, so rewards that were ready before don't play the sound.
  _goalReached = _goalsController->ReadyGetRewardsGoalModelInfos().Added().Subscribe(
      [this] { _audioService->PlaySound(FeedbackSounds::Goal); });
}

Task<> GoalsHudButtonController::OpenGoals() {
  const auto popup = co_await _goalsPopupLoader->LoadPanel();
  if (popup) popup->Show();
}

}  // namespace Tidewell
