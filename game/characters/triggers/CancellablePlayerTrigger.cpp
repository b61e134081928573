/*
 * Turns collider contacts into visits. What enters counts only if its object has both a
 * PlayerCharacter and a SimpleInputCharacterMover; the visit then starts at once or waits until
 * the mover stops. Leaving or disabling drops that wait and ends a visit that has started, so
 * whoever just walks through sends neither event.
 */
#include "game/characters/triggers/CancellablePlayerTrigger.h"

#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

void CancellablePlayerTrigger::Created() {
  Collider* collider = _triggerCollider ? _triggerCollider.Get() : Owner().Get<Collider>();
  if (collider) collider->SetTrigger(true);
}

Subscription CancellablePlayerTrigger::LetPlayerWorkAt(IPlayerInteractObject& object) {
  // The lambda keeps a reference, so `object` must outlive the subscription.
  return _playerEnteredTrigger.Subscribe(
      [&object](const PlayerVisit& visit) { visit.Player->InteractWithShopObject(&object, visit.Token).Forget(); });
}

void CancellablePlayerTrigger::TriggerEntered(Collider& other) {
  auto* player = other.Owner().Get<PlayerCharacter>();
  auto* mover = other.Owner().Get<SimpleInputCharacterMover>();
  if (!player || !mover) return;
  _playerCharacter = player;
  if (_isAllowToMove || !mover->IsMoving()) return StartVisit();
  _playerStopMovingInAreaDisposable = mover->IsMoving().SubscribeToChanges([this](bool isMoving) {
    if (!isMoving) StartVisit();
  });
}

void CancellablePlayerTrigger::TriggerExited(Collider& other) {
  if (!_playerCharacter || &other.Owner() != &_playerCharacter->Owner()) return;
  _playerStopMovingInAreaDisposable.Dispose();
  if (_rxIsPlayerInZone) EndVisit();
}

void CancellablePlayerTrigger::Disabled() {
  _playerStopMovingInAreaDisposable.Dispose();
  if (_rxIsPlayerInZone) EndVisit();
}

void CancellablePlayerTrigger::StartVisit() {
  _playerStopMovingInAreaDisposable.Dispose();
  _rxIsPlayerInZone = true;
  // If a visit is still open, its work must stop before the new one hands out its own token.
  if (_triggerTokenSrc) _triggerTokenSrc->Cancel();
  _triggerTokenSrc.emplace();
  _playerEnteredTrigger.Send({_playerCharacter.Get(), _triggerTokenSrc->Token()});
}

void CancellablePlayerTrigger::EndVisit() {
  // The player and the zone state are cleared before the token is cancelled and the event is sent,
  // so that handlers already find the visit over.
  PlayerCharacter* player = std::exchange(_playerCharacter, nullptr).Get();
  _rxIsPlayerInZone = false;
  if (auto visit = std::exchange(_triggerTokenSrc, std::nullopt)) visit->Cancel();
  _playerExitedTrigger.Send(player);
}

}  // namespace Tidewell
