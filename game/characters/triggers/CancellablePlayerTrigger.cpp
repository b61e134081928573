#include "game/characters/triggers/CancellablePlayerTrigger.h"

#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/PlayerZoneSelector.h"

namespace Tidewell {

void CancellablePlayerTrigger::Created() {
  Collider* collider = TriggerCollider();
  if (!collider) return;
  collider->SetTrigger(true);
  collider->SetCoverable(!_isAllowToMove && !_isUnmarked);
  collider->SetReachable(collider->IsCoverable());
}

Subscription CancellablePlayerTrigger::LetPlayerWorkAt(IPlayerInteractObject& object) {
  SetWorkplace(object);
  return _playerEnteredTrigger.Subscribe(
      [&object](const PlayerVisit& visit) { visit.Player->InteractWithShopObject(object, visit.Token); });
}

void CancellablePlayerTrigger::SetWorkplace(const IPlayerWorkplace& workplace) { _workplace = &workplace; }

void CancellablePlayerTrigger::TriggerEntered(Collider& other) {
  auto* player = other.Owner().Get<PlayerCharacter>();
  auto* selector = other.Owner().Get<PlayerZoneSelector>();
  if (!player || !selector) return;
  _playerCharacter = player;
  _isAllowToMove ? StartVisit() : selector->Add(*this);
}

void CancellablePlayerTrigger::TriggerExited(Collider& other) {
  if (_playerCharacter && &other.Owner() == &_playerCharacter->Owner()) Leave();
}

void CancellablePlayerTrigger::Disabled() { Leave(); }

void CancellablePlayerTrigger::Leave() {
  if (_playerCharacter) _playerCharacter->Owner().Get<PlayerZoneSelector>()->Remove(*this);
  if (_rxIsPlayerInZone) EndVisit();
  _playerCharacter = nullptr;
}

void CancellablePlayerTrigger::StartVisit() {
  _rxIsChosen = true;
  _rxIsPlayerInZone = true;
  if (_triggerTokenSrc) _triggerTokenSrc->Cancel();
  _triggerTokenSrc.emplace();
  _playerEnteredTrigger.Send({_playerCharacter.Get(), _triggerTokenSrc->Token()});
}

void CancellablePlayerTrigger::EndVisit() {
  _rxIsChosen = false;
  _rxIsPlayerInZone = false;
  if (auto visit = std::exchange(_triggerTokenSrc, std::nullopt)) visit->Cancel();
  _playerExitedTrigger.Send(_playerCharacter.Get());
}

}  // namespace Tidewell
