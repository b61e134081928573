#pragma once
#include "engine/physics/Collider.h"
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;

// The player has stopped in a zone. The token is cancelled when he leaves it, or the zone is switched off.
struct PlayerVisit {
  PlayerCharacter* Player = nullptr;
  CancellationToken Token;
};

// A zone in which the player does something by standing still. Whoever walks through is not reported.
//
//   _entered = _trigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) { Pay(visit.token).Forget();
//   });
class CancellablePlayerTrigger : public Component {
 public:
  FIELDS(CancellablePlayerTrigger);

  const Subject<PlayerVisit>& PlayerEnteredTrigger() const { return _playerEnteredTrigger; }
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
