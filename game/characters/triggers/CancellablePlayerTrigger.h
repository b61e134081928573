#pragma once
#include "engine/physics/Collider.h"
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;
struct IPlayerInteractObject;

// Sent when the player stops in a trigger. The token is cancelled when the player leaves or the trigger is disabled.
struct PlayerVisit {
  PlayerCharacter* Player = nullptr;
  CancellationToken Token;
};

// A trigger that fires once the player stands still inside it, and ends the visit when he leaves. Walking through fires
// only with `_isAllowToMove`. Overlapping triggers fire independently of one another.
//
//   _entered = _trigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
//     Pay(visit.Token).Forget();
//   });
class CancellablePlayerTrigger : public Component {
 public:
  FIELDS(CancellablePlayerTrigger) {
    FIELD(_triggerCollider).Tip("default: the Collider on this object");
    FIELD(_isAllowToMove).Tip("fire on entering, without waiting for the player to stop");
  }

  const Subject<PlayerVisit>& PlayerEnteredTrigger() const { return _playerEnteredTrigger; }
  // Until the subscription is disposed, a player who stops here repeats the object's steps.
  [[nodiscard]] Subscription LetPlayerWorkAt(IPlayerInteractObject& object);
  const Subject<PlayerCharacter*>& PlayerExitedTrigger() const { return _playerExitedTrigger; }
  const Property<bool>& RxIsPlayerInZone() const { return _rxIsPlayerInZone; }

  void Created() override;
  void TriggerEntered(Collider& other) override;
  void TriggerExited(Collider& other) override;
  void Disabled() override;

 private:
  void StartVisit();
  void EndVisit();

  Link<Collider> _triggerCollider;
  bool _isAllowToMove = false;
  Property<bool> _rxIsPlayerInZone;
  Weak<PlayerCharacter> _playerCharacter;
  std::optional<CancellationSource> _triggerTokenSrc;
  Subscription _playerStopMovingInAreaDisposable;
  Subject<PlayerVisit> _playerEnteredTrigger;
  Subject<PlayerCharacter*> _playerExitedTrigger;
};

}  // namespace Tidewell
