#pragma once
#include "engine/physics/Collider.h"
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;
struct IPlayerInteractObject;
struct IPlayerWorkplace;

// Sent when the player stops in a trigger. The token is cancelled when the player leaves, when another trigger takes
// over, when another stop begins a new visit, or when the trigger is disabled.
struct PlayerVisit {
  PlayerCharacter* Player = nullptr;
  CancellationToken Token;
};

// A trigger that fires when the player stands still on it, or where his figure covers it. Where triggers lie close
// together, PlayerZoneSelector decides which one he means. With `_isAllowToMove` it fires as soon as his feet enter it,
// also in walking.
//
//   _entered = _trigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
//     Pay(visit.Token).Forget();
//   });
class CancellablePlayerTrigger : public Component {
 public:
  FIELDS(CancellablePlayerTrigger) {
    FIELD(_triggerCollider).Tip("default: the Collider on this object");
    FIELD(_isAllowToMove).Tip("fire on entering, without waiting for the player to stop");
    FIELD(_ignoresShortStops).Tip("for what takes money or opens a window: fire only if the player stays");
    FIELD(_needsLongStop).Tip("with _ignoresShortStops, of a window where players walk: fire only after a second");
    FIELD(_badge).Tip("of a window: while it is hidden, nothing can be bought there, and only a longer stop counts");
    FIELD(_isUnmarked).Tip("nothing is drawn here: fire only under the player's feet, and if there is something to do");
    FIELD(_isOnlyForWork).Tip("nobody waits here, as at a bin: fire only on it, and if there is something to do");
  }

  Collider* TriggerCollider() const { return _triggerCollider ? _triggerCollider.Get() : Owner().Get<Collider>(); }
  const Subject<PlayerVisit>& PlayerEnteredTrigger() const { return _playerEnteredTrigger; }
  // Until the subscription is disposed, a player who stops here repeats the object's steps.
  [[nodiscard]] Subscription LetPlayerWorkAt(IPlayerInteractObject& object);
  // Says what tells whether a stop here has any effect. Without it, every stop has.
  void SetWorkplace(const IPlayerWorkplace& workplace);
  const IPlayerWorkplace* Workplace() const { return _workplace.Get(); }
  const Subject<PlayerCharacter*>& PlayerExitedTrigger() const { return _playerExitedTrigger; }
  const Property<bool>& RxIsPlayerInZone() const { return _rxIsPlayerInZone; }
  // True during a visit, and before it while a player who has stopped here must stay for longer.
  const Property<bool>& RxIsChosen() const { return _rxIsChosen; }

  // Whether this takes money or opens a window, and not work for the player's hands.
  bool IgnoresShortStops() const { return _ignoresShortStops; }

  void Created() override;
  void TriggerEntered(Collider& other) override;
  void TriggerExited(Collider& other) override;
  void Disabled() override;

 private:
  friend class PlayerIntent;
  friend class PlayerZoneSelector;
  void StartVisit();
  void EndVisit();
  void Leave();

  Link<Collider> _triggerCollider;
  bool _isAllowToMove = false;
  bool _ignoresShortStops = false;
  bool _needsLongStop = false;
  Link<SceneObject> _badge;
  bool _isUnmarked = false;
  bool _isOnlyForWork = false;
  Property<bool> _rxIsPlayerInZone;
  Property<bool> _rxIsChosen;
  Weak<const IPlayerWorkplace> _workplace;
  Weak<PlayerCharacter> _playerCharacter;  // who touches the trigger
  std::optional<CancellationSource> _triggerTokenSrc;
  Subject<PlayerVisit> _playerEnteredTrigger;
  Subject<PlayerCharacter*> _playerExitedTrigger;
};

}  // namespace Tidewell
