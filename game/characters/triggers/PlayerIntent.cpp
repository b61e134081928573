#include "game/characters/triggers/PlayerIntent.h"

#include "engine/physics/CharacterController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/IPlayerPayment.h"
#include "game/characters/triggers/IPlayerWorkplace.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {
namespace {

// From a mark's middle, for a figure that is meant to be there.
constexpr float LargestMiss = 0.45f, LargestMissInDoubt = 0.3f;

}  // namespace

PlayerIntent::PlayerIntent(const SceneObject& player, const TutorialPlayStateProxy& tutorial, const PlayerStop& stop)
    : _player(*player.Get<PlayerCharacter>()),
      _tutorial(tutorial),
      _stop(stop),
      _figure(*player.Get<CharacterController>()) {}

// ---- which one

PlayerIntent::Rank PlayerIntent::RankOf(const CancellablePlayerTrigger& trigger) const {
  if (!IsInReach(trigger)) return Ignored;
  if (!HasWorkAt(trigger)) return RankWithoutWork(trigger);
  if (IsMarkedByTutorial(trigger)) return _figure.Touches(trigger) ? Asked : AskedBeside;
  if (const IPlayerPayment* payment = FindPayment(trigger)) return RankOfPrice(trigger, *payment);
  if (trigger._ignoresShortStops) return RankOfWindow(trigger);
  return GivesGoods(trigger) ? RankOfGoods(trigger) : RankOfWork(trigger);
}

PlayerIntent::Rank PlayerIntent::RankWithoutWork(const CancellablePlayerTrigger& trigger) const {
  if (trigger._isUnmarked || trigger._isOnlyForWork) return Ignored;  // nobody waits there
  if (!_figure.IsOn(trigger)) return Grazed;
  return trigger._workplace->Refuses(_player) ? Refusing : Idle;
}

PlayerIntent::Rank PlayerIntent::RankOfWork(const CancellablePlayerTrigger& trigger) const {
  // What a bin takes is lost.
  if (trigger._isOnlyForWork && !_figure.Covers(trigger)) return Ignored;
  return _figure.IsOn(trigger) ? Meant : Beside;
}

PlayerIntent::Rank PlayerIntent::RankOfGoods(const CancellablePlayerTrigger& trigger) const {
  // They fill his hands, which he may need for other work.
  if (IsUnwantedByTutorial(trigger) && !_figure.StandsOn(trigger)) return Grazed;
  if (IsAimedAt(trigger)) return Meant;
  if (_figure.StandsOn(trigger)) return Beside;
  if (!_figure.HasFeetOn(trigger) && !_figure.IsOn(trigger) && !_figure.IsHiddenBy(trigger)) return Grazed;
  return HasJustWorkedHere() ? Idle : Beside;
}

PlayerIntent::Rank PlayerIntent::RankOfPrice(const CancellablePlayerTrigger& trigger,
                                             const IPlayerPayment& payment) const {
  // He has only shifted his feet, and goes on paying.
  if (_stop.Visited.Get() == &trigger && !_stop.HasStepped) return Meant;
  // Who stops a step short of the place that he is led to must not lose his money beside it.
  if (IsNearMarkedPlace()) {
    const bool isHit = _figure.StandsOn(trigger) ? IsAimedAt(trigger) : _figure.Miss(trigger) <= LargestMissInDoubt;
    return isHit ? Offered : Ignored;
  }
  // His last step at work may have ended with his hat on this, or at its edge.
  if (HasJustWorkedHere() && !_figure.HasFeetOn(trigger)) return Ignored;
  // He may want the mark beside it, and must not lose what he has saved for that.
  const bool takesOnlyPart = payment.WouldTakeOnlyPart();
  if (IsAimedAt(trigger) && !takesOnlyPart) return Meant;
  const bool isOn = _figure.IsOn(trigger) || (_figure.HasFeetOn(trigger) && !takesOnlyPart);
  return isOn && !HasJustWorkedHere() ? Likely : Grazed;
}

PlayerIntent::Rank PlayerIntent::RankOfWindow(const CancellablePlayerTrigger& trigger) const {
  if (trigger._badge && _stop.Visited.Get() == &trigger) return Idle;
  const bool isPassed = IsWindowOfLittleUse(trigger);
  if (IsAimedAt(trigger)) return isPassed && IsCarrying() ? Offered : Meant;
  if (IsNearMarkedPlace()) return Ignored;
  if (isPassed) {
    constexpr float LargestMissInPassing = 0.75f;  // his hat covers almost half of a circle
    const bool isMissed = !_figure.IsOn(trigger) && _figure.Miss(trigger) > LargestMissInPassing;
    return _tutorial.MarkedPlace || isMissed ? Ignored : Grazed;
  }
  const bool isOn = _figure.IsOn(trigger) || _figure.HasFeetOn(trigger);
  return isOn && !HasJustWorkedHere() ? Likely : Grazed;
}

// ---- how soon

double PlayerIntent::SecondsUntilVisit(const CancellablePlayerTrigger& trigger, bool yieldsToVisited) const {
  if (!trigger._ignoresShortStops) return GivesGoods(trigger) ? SecondsAtGoods(trigger) : 0;
  // Not if he comes back to the same window.
  if (yieldsToVisited && &trigger != _stop.Visited.Get()) {
    // While he works, he may stand on the rim of a circle.
    const bool isAtWork = trigger._badge && !IsBesideVisited();
    if (!(isAtWork ? _figure.StandsWellWithin(trigger) : _figure.StandsOn(trigger))) return 4;
  }
  const IPlayerPayment* payment = FindPayment(trigger);
  return payment ? SecondsAtPrice(trigger, *payment) : SecondsAtWindow(trigger);
}

double PlayerIntent::SecondsAtGoods(const CancellablePlayerTrigger& trigger) const {
  if (IsUnwantedByTutorial(trigger)) return _figure.StandsOn(trigger) ? 1 : 2;
  if (IsMarkedByTutorial(trigger)) return 0;
  // On his way past, he may only be taking a new grip on the stick.
  if (_figure.StandsOn(trigger) || IsAimedAt(trigger)) return 0.3;
  const bool isBeside = _figure.HasFeetOn(trigger) || _figure.IsOn(trigger);
  return isBeside && !_tutorial.MarkedPlace ? 1 : 2;
}

double PlayerIntent::SecondsAtPrice(const CancellablePlayerTrigger& trigger, const IPlayerPayment& payment) const {
  // He may be on his way to another place, or be saving for something else.
  const bool isAsked = IsMarkedByTutorial(trigger);
  const bool isMeant = isAsked || IsAimedAt(trigger), takesOnlyPart = payment.WouldTakeOnlyPart();
  if (!isAsked && IsNearMarkedPlace()) return takesOnlyPart ? 4 : 2.5;
  if (takesOnlyPart && !isMeant) return 3;
  if (takesOnlyPart || (!isAsked && _tutorial.MarkedPlace)) return 1.5;
  if (isMeant) return 0.5;
  return _figure.StandsOn(trigger) ? 1.5 : 2.5;
}

double PlayerIntent::SecondsAtWindow(const CancellablePlayerTrigger& trigger) const {
  const bool isAsked = IsMarkedByTutorial(trigger), isPassed = IsWindowOfLittleUse(trigger);
  if (!isAsked && _tutorial.MarkedPlace) return 1.5;
  if (isAsked || IsAimedAt(trigger)) return trigger._needsLongStop || isPassed ? 1 : 0.5;
  return _figure.StandsOn(trigger) && !isPassed ? 1 : 2.5;
}

// ---- for want of work

bool PlayerIntent::MayTurnTo(const CancellablePlayerTrigger& trigger, bool onlyWhereLed) const {
  const bool isAtPriceOrWindow = _stop.Visited && _stop.Visited->_ignoresShortStops;
  if (trigger._ignoresShortStops) {
    if (isAtPriceOrWindow || onlyWhereLed || (_tutorial.MarkedPlace && !IsMarkedByTutorial(trigger))) return false;
    const IPlayerPayment* payment = FindPayment(trigger);
    return payment ? MayTurnToPrice(trigger, *payment) : MayTurnToWindow(trigger);
  }
  if (!trigger._workplace || RankOf(trigger) > Beside) return false;
  // He may have taken his goods for somebody else, and not for the shelf behind him.
  if (trigger._isUnmarked && _stop.HasTakenGoods) return false;
  if (IsMarkedByTutorial(trigger)) return true;
  if (onlyWhereLed || IsUnwantedByTutorial(trigger)) return false;
  // Goods only once in a stop, or he would go on for ever between a crate and its shelf.
  return !GivesGoods(trigger) || (!isAtPriceOrWindow && !_stop.HasTakenGoods);
}

bool PlayerIntent::MayTurnToPrice(const CancellablePlayerTrigger& trigger, const IPlayerPayment& payment) const {
  if (_stop.HasWorked ? _figure.StandsWellWithin(trigger) : _figure.StandsOn(trigger)) return true;
  // Nor at its corner, if he is saving.
  return !_stop.HasWorked && !IsRefused() && _figure.Touches(trigger) && !payment.WouldTakeOnlyPart();
}

bool PlayerIntent::MayTurnToWindow(const CancellablePlayerTrigger& trigger) const {
  // Only once until he goes a step, or it would come back after each crop that he gathers from there.
  if (!trigger._badge || _stop.HasOpenedWindow) return false;
  // Who waits there for his crop needs no window in which he can buy nothing, unless he is on its middle.
  if (_figure.StandsWellWithin(trigger))
    return !_stop.HasWorked || trigger._badge->IsActive() || _figure.Miss(trigger) <= LargestMissInDoubt;
  // Who has only filled a shelf from behind on his way may have come for the window.
  if (_stop.Visited && _stop.Visited->_isUnmarked) return _figure.IsOn(trigger);
  // Somebody who farms may stand on its rim.
  return IsBesideVisited() ? _figure.StandsOn(trigger) : !_stop.HasWorked && _figure.HasFeetOn(trigger);
}

// ---- what he touches, carries and is asked

bool PlayerIntent::IsInReach(const CancellablePlayerTrigger& trigger) const {
  return _figure.Touches(trigger) || (GivesGoods(trigger) && _figure.IsHiddenBy(trigger)) ||
         (!trigger._ignoresShortStops && IsMarkedByTutorial(trigger));
}

bool PlayerIntent::IsBesideVisited() const { return _stop.Visited && !_figure.IsOn(*_stop.Visited); }

bool PlayerIntent::IsAimedAt(const CancellablePlayerTrigger& trigger) const {
  return _figure.Miss(trigger) <= (IsWindowOfLittleUse(trigger) ? LargestMissInDoubt : LargestMiss);
}

bool PlayerIntent::IsWindowOfLittleUse(const CancellablePlayerTrigger& trigger) const {
  return trigger._badge && (IsCarrying() || !trigger._badge->IsActive()) && !IsMarkedByTutorial(trigger);
}

bool PlayerIntent::IsCarrying() const { return _player.ProductsHolder().ProductsCount() > 0; }

bool PlayerIntent::HasJustWorkedHere() const { return _player.HasJustWorkedHere(); }

bool PlayerIntent::HasWorkAt(const CancellablePlayerTrigger& trigger) const {
  return !trigger._workplace || _player.HasWorkAt(*trigger._workplace);
}

bool PlayerIntent::MayHaveWorkSoon(const CancellablePlayerTrigger& trigger) const {
  const bool isThere = _stop.Visited.Get() == &trigger || _figure.IsOn(trigger);
  return isThere && trigger._workplace && !trigger._isOnlyForWork && !GivesGoods(trigger) && !HasWorkAt(trigger) &&
         !trigger._workplace->Refuses(_player);
}

bool PlayerIntent::IsRefused() const {
  return _stop.Visited && _stop.Visited->_workplace && _stop.Visited->_workplace->Refuses(_player);
}

bool PlayerIntent::IsAt(const CancellablePlayerTrigger& trigger, glm::vec3 place) {
  glm::vec2 away;
  return trigger.TriggerCollider()->GetFootprint().Distance(glm::vec2(place.x, place.z), away) <= 0;
}

bool PlayerIntent::IsMarkedByTutorial(const CancellablePlayerTrigger& trigger) const {
  return _tutorial.MarkedPlace && IsAt(trigger, *_tutorial.MarkedPlace);
}

bool PlayerIntent::IsUnwantedByTutorial(const CancellablePlayerTrigger& trigger) const {
  return GivesGoods(trigger) && _tutorial.OnlyProductInHands &&
         _tutorial.OnlyProductInHands != trigger._workplace->GivenProductId();
}

bool PlayerIntent::CarriesWhatTutorialWants() const {
  const auto& wanted = _tutorial.OnlyProductInHands;  // empty if it wants empty hands
  return wanted && !wanted->empty() && _player.ProductsHolder().HasProduct(*wanted);
}

bool PlayerIntent::IsNearMarkedPlace() const {
  constexpr float Near = 6;
  const auto& mark = _tutorial.MarkedPlace;
  const glm::vec3 feet = _player.Owner().Position();
  return mark && glm::distance(glm::vec2(mark->x, mark->z), glm::vec2(feet.x, feet.z)) < Near;
}

bool PlayerIntent::GivesGoods(const CancellablePlayerTrigger& trigger) {
  return trigger._workplace && !trigger._workplace->GivenProductId().empty();
}

const IPlayerPayment* PlayerIntent::FindPayment(const CancellablePlayerTrigger& trigger) {
  // A window may belong to a place that has been bought.
  const bool isWindow = trigger._badge || trigger._needsLongStop;
  return trigger._ignoresShortStops && !isWindow ? trigger.Owner().GetInParents<IPlayerPayment>() : nullptr;
}

}  // namespace Tidewell
