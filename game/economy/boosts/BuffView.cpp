/*
 * Shows a pickup and reports when the player has entered its trigger and come to a stand. Show
 * stores the callback and starts a task that subscribes to the trigger a few frames later; each
 * entry then starts a task of its own. Hide undoes all this, so the view can be shown again.
 */
#include "game/economy/boosts/BuffView.h"

#include "engine/motion/Tween.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

void BuffView::DescribeFields(FieldList<BuffView>& f) {
  FIELD(_playerTrigger).Required();
  FIELD(_buffType).Required();
  FIELD(_modelRoot).Tip("scales up from nothing when the pickup appears");
}

void BuffView::Show(float seconds, std::function<void()> onBuffTriggered) {
  constexpr float AppearSeconds = 0.4f, ShrinkSeconds = 10, LastScale = 0.4f;
  Owner().SetActive(true);
  _onBuffTriggered = std::move(onBuffTriggered);
  if (_modelRoot) {
    Tween::KillAll(*_modelRoot);
    Tween::Scale(*_modelRoot, 1.0f, AppearSeconds).From(0.0f).SetEase(Ease::OutBack);
    // With 60 seconds the shrinking starts after 50 and ends with the waiting time. With 5 seconds
    // the delay would be negative, so it starts once the model has appeared.
    Tween::Scale(*_modelRoot, LastScale, ShrinkSeconds).SetDelay(std::max(seconds - ShrinkSeconds, AppearSeconds));
  }
  StartTask(SubscribeToTrigger(_showing.Renew()));
}

Task<> BuffView::SubscribeToTrigger(CancellationToken token) {
  constexpr int IgnoredFrames = 3;
  // Entries during these frames are not noticed. Hide cancels the token, so a pickup hidden this
  // early does not subscribe afterwards.
  co_await Frames(IgnoredFrames, token);
  _playerEntered = _playerTrigger->PlayerEnteredTrigger().Subscribe(
      [this](const PlayerVisit& visit) { StartTask(TriggerOnceHeStands(visit)); });
}

Task<> BuffView::TriggerOnceHeStands(PlayerVisit visit) {
  co_await visit.Player->WaitUntilHeStands(visit.Token);
  // A copy, because the callback may hide the view.
  if (const auto callback = _onBuffTriggered) callback();
}

void BuffView::Hide() {
  _showing.Cancel();
  _playerEntered.Dispose();
  Owner().SetActive(false);
  // A task that still waits for the player to stand finds no callback and does nothing, unless
  // Show has set a new one.
  _onBuffTriggered = nullptr;
}

}  // namespace Tidewell
