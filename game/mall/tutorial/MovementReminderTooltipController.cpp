/*
 * Reminds a player who stands still how to move, between an optional activating and an optional
 * deactivating condition. While active, each change in the number of open panels may start a wait
 * for stillness; when that ends, the tooltip loads and shows until the player moves. Three
 * subscriptions hold the stages, and the one on the panels also serves as the sign that the logic
 * is active.
 */
#include "game/mall/tutorial/MovementReminderTooltipController.h"

#include "framework/ui/PanelHelper.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/config/MovementTooltipConfig.h"
#include "game/foundation/session/INonBlockingPanel.h"

namespace Tidewell {
namespace {

// Acts once at most: First ends the stream after the first matching value. The caller must keep
// the subscription, since disposing of it calls the action off.
Subscription WhenFirst(const Stream<bool>& flag, bool value, std::function<void()> action) {
  return flag.Where([value](bool now) { return now == value; }).First().Subscribe([action](bool) { action(); });
}

}  // namespace

void MovementReminderTooltipController::Construct(PanelHelper& panelHelper,
                                                  GameConditionsController& conditionsController,
                                                  ILazyPlayerInstanceProvider& playerProvider,
                                                  PanelLoader<MovementTooltip>& tooltipLoader,
                                                  MovementTooltipConfig& config) {
  _panelHelper = &panelHelper;
  _gameConditionsController = &conditionsController;
  _lazyPlayerInstanceProvider = &playerProvider;
  _movementTooltipPanelLoader = &tooltipLoader;
  _config = &config;
}

void MovementReminderTooltipController::Begin() {
  const auto* deactivate = _config->DeactivateConditionData.get();
  // If the deactivating condition holds already, the reminder is never started.
  if (deactivate && _gameConditionsController->ObserveCondition(*deactivate)) return;
  // The deactivating condition is watched only from activation on. Stopping comes before hiding,
  // so that the panel change caused by hiding does not start a new wait.
  const auto activate = [deactivate, this] {
    StartTooltipLogic();
    if (!deactivate) return;
    _conditionDisposable += WhenFirst(_gameConditionsController->ObserveCondition(*deactivate), true, [this] {
      StopTooltipLogic();
      HideMovementTooltip();
    });
  };
  // Without an activating condition the reminder starts at once.
  if (const auto* condition = _config->ActivateConditionData.get())
    _conditionDisposable += WhenFirst(_gameConditionsController->ObserveCondition(*condition), true, activate);
  else
    activate();
}

// The conditions go first, so that none can start the logic again after it has stopped.
void MovementReminderTooltipController::Dispose() {
  _conditionDisposable.Dispose();
  StopTooltipLogic();
}

void MovementReminderTooltipController::StartTooltipLogic() {
  _openedPanelsDisposable =
      _panelHelper->Panels().CountProperty().Subscribe([this](std::size_t) { OnOpenedPanelsChanged(); });
}

void MovementReminderTooltipController::StopTooltipLogic() {
  _openedPanelsDisposable.Dispose();
  _hideTooltipTrackerDisposable.Dispose();
  _showTooltipTrackerDisposable.Dispose();
}

void MovementReminderTooltipController::OnOpenedPanelsChanged() {
  // An open window cancels the wait. When it closes, the count changes again and the wait begins
  // anew with its full time.
  if (IsAnyWindowOpen<MovementTooltip>(*_panelHelper)) return _showTooltipTrackerDisposable.Dispose();
  const PlayerCharacter* player = _lazyPlayerInstanceProvider->PlayerInstance();
  // Leaves a running wait alone, so that a panel change does not restart its clock. Without a
  // player, the next panel change tries again.
  if (_showTooltipTrackerDisposable || _movementTooltipPanelLoader->GetPanel() || !player) return;
  // Debounce passes a value on only after it has stayed unchanged for the configured time. With 5
  // seconds, a player who stops, moves after 3 and stops again sees the tooltip 5 seconds after
  // the second stop.
  _showTooltipTrackerDisposable =
      WhenFirst(player->RxIsMove().AsStream().Debounce(_config->SecondsWithNoInputToShowMovementTooltip), false,
                [this] { ShowMovementTooltip().Forget(); });
}

Task<> MovementReminderTooltipController::ShowMovementTooltip() {
  // Clears the spent wait, since OnOpenedPanelsChanged starts no new one while it is set.
  _showTooltipTrackerDisposable.Dispose();
  const auto tooltip = co_await _movementTooltipPanelLoader->LoadPanel();
  if (!tooltip) co_return;
  tooltip->Show();
  if (!_openedPanelsDisposable) co_return HideMovementTooltip();  // deactivated while it was loading
  _hideTooltipTrackerDisposable =
      WhenFirst(_lazyPlayerInstanceProvider->PlayerInstance()->RxIsMove(), true, [this] { HideMovementTooltip(); });
}

void MovementReminderTooltipController::HideMovementTooltip() {
  // Does nothing while the panel is still loading, which is why ShowMovementTooltip checks for a
  // deactivation after the load.
  if (_movementTooltipPanelLoader->State().Get() == PanelLoaderState::Showing)
    _movementTooltipPanelLoader->GetPanel()->Hide();
}

}  // namespace Tidewell
