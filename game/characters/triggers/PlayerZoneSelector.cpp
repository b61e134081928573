#include "game/characters/triggers/PlayerZoneSelector.h"

#include "engine/physics/CharacterController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/IPlayerPayment.h"
#include "game/characters/triggers/IPlayerWorkplace.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void PlayerZoneSelector::Add(CancellablePlayerTrigger& trigger) {
  Remove(trigger);
  _touched.push_back({.Trigger = Weak(&trigger), .HasAppeared = _isStanding});
}

void PlayerZoneSelector::Remove(const CancellablePlayerTrigger& trigger) {
  std::erase_if(_touched,
                [&](const Touched& touched) { return !touched.Trigger || touched.Trigger.Get() == &trigger; });
  if (_selected.Get() == &trigger) _selected = nullptr;
  if (_next.Get() == &trigger) SetNext(nullptr);
}

void PlayerZoneSelector::LateUpdate() {
  const bool wasStanding = std::exchange(_isStanding, !Owner().Get<SimpleInputCharacterMover>()->IsMoving());
  // Not while he stands, when the camera may fly elsewhere.
  if (!_isStanding || !wasStanding)
    Figure().CoverGround(_tutorial->MarkedPlace ? Reach : PlayerFigure::HatRadius, Reach);
  if (!_isStanding) {
    constexpr float Step = 0.3f;
    _hasStepped |= glm::distance(Owner().Position(), _visitPlace) > Step;
    SetNext(nullptr);
    return;
  }
  if (!wasStanding || (!_selected && !_next)) Choose(!wasStanding);
  _hasWorked |= Owner().Get<PlayerCharacter>()->SecondsSinceWork() < Time::Now() - _stopTime;
  const bool isAtShop = _selected && _selected->_ignoresShortStops;
  // What he has just paid for may be at his feet.
  if (isAtShop && _tutorial->MarkedPlace && _tutorial->MarkedPlace != _markedAtStop) TurnToOtherWork(true);
  // He doesn't mean a mark while he looks at a window, which covers the stick.
  const bool isWindowOpen = _joystick && !_joystick->FindFreePoint();
  if (isWindowOpen && _next && _next->_ignoresShortStops) _choiceTime = Time::UnscaledNow();
  _hasSeenWindow |= isWindowOpen;
  // He may have put back what kept him from the harvest.
  if (isAtShop && _selected->_badge && _hasSeenWindow && !isWindowOpen) TurnToOtherWork();
  // The plot before him may have ripened meanwhile.
  if (_next && _isNextForIdle && _selected && _selected->_workplace && HasWorkAt(*_selected)) SetNext(nullptr);
  if (_next && Time::UnscaledNow() - _choiceTime >= SecondsUntilVisit(*_next)) StartVisit();
}

PlayerFigure PlayerZoneSelector::Figure() const { return PlayerFigure(*Owner().Get<CharacterController>()); }

double PlayerZoneSelector::SecondsUntilVisit(const CancellablePlayerTrigger& trigger) const {
  if (!trigger._ignoresShortStops) {
    if (IsUnwantedByTutorial(trigger)) return Figure().StandsOn(trigger) ? 1 : 2;
    if (!GivesGoods(trigger) || IsMarkedByTutorial(trigger)) return 0;
    // On his way past, he may only be taking a new grip on the stick.
    if (Figure().StandsOn(trigger) || IsAimedAt(trigger)) return 0.3;
    const bool isBeside = Figure().HasFeetOn(trigger) || Figure().IsOn(trigger);
    return isBeside && !_tutorial->MarkedPlace ? 0.6 : 1.5;
  }
  // After other work, but not if he comes back to the same window.
  if (_isNextForIdle && &trigger != _selected.Get()) {
    const bool isAtWork = trigger._badge && !OnlyGrazesChosen();  // and may stand on the rim of a circle
    if (!(isAtWork ? Figure().StandsWellWithin(trigger) : Figure().StandsOn(trigger))) return 4;
  }
  // He may be on his way to another place, be saving for something else, or stand there for another reason.
  const IPlayerPayment* payment = FindPayment(trigger);
  const bool isAsked = IsMarkedByTutorial(trigger);
  if (payment && !isAsked && IsNearMarkedPlace()) return 2.5;
  if ((payment && payment->WouldTakeOnlyPart()) || (!isAsked && _tutorial->MarkedPlace)) return 1.5;
  if (!isAsked && !IsAimedAt(trigger)) return Figure().StandsOn(trigger) && !IsWindowInPassing(trigger) ? 1 : 1.5;
  return trigger._needsLongStop || IsWindowInPassing(trigger) ? 1 : 0.5;
}

bool PlayerZoneSelector::IsUnwantedByTutorial(const CancellablePlayerTrigger& trigger) const {
  return GivesGoods(trigger) && _tutorial->OnlyProductInHands &&
         _tutorial->OnlyProductInHands != trigger._workplace->GivenProductId();
}

bool PlayerZoneSelector::IsAt(const CancellablePlayerTrigger& trigger, glm::vec3 place) {
  glm::vec2 away;
  return trigger.TriggerCollider()->GetFootprint().Distance(glm::vec2(place.x, place.z), away) <= 0;
}

bool PlayerZoneSelector::IsMarkedByTutorial(const CancellablePlayerTrigger& trigger) const {
  return _tutorial->MarkedPlace && IsAt(trigger, *_tutorial->MarkedPlace);
}

bool PlayerZoneSelector::IsNearMarkedPlace() const {
  constexpr float Near = 6;
  const auto& mark = _tutorial->MarkedPlace;
  const glm::vec3 feet = Owner().Position();
  return mark && glm::distance(glm::vec2(mark->x, mark->z), glm::vec2(feet.x, feet.z)) < Near;
}

void PlayerZoneSelector::Choose(bool isNewStop) {
  if (isNewStop) {
    _stopTime = Time::Now();
    _markedAtStop = _tutorial->MarkedPlace;
    _hasTakenGoods = _hasWorked = false;
    _hasOpenedWindow &= !_hasStepped;
    for (Touched& touched : _touched) touched.HasLost = touched.HasAppeared = false;
    // A price beside the marked place must not go on taking money once he has left its middle.
    if (_selected && (!IsInReach(*_selected) || (FindPayment(*_selected) && RankOf(*_selected) == Ignored))) {
      const Ref<CancellablePlayerTrigger> left(std::exchange(_selected, nullptr).Get());
      left->EndVisit();
    }
  }
  CancellablePlayerTrigger* nearest = FindNearest(isNewStop);
  if (isNewStop)
    for (Touched& touched : _touched) touched.HasLost = nearest && touched.Trigger.Get() != nearest;
  // Also where he is refused, so that he is told again.
  const bool isVisitedAgain = isNewStop && _hasStepped && nearest &&
                              (nearest->_ignoresShortStops ? !IsWindowInPassing(*nearest) : !HasWorkAt(*nearest));
  if (nearest == _selected.Get() && !isVisitedAgain) return;
  SetNext(nearest);
  _isNextForIdle = nearest && nearest == _selected.Get();
  _choiceTime = Time::UnscaledNow();
}

void PlayerZoneSelector::SetNext(CancellablePlayerTrigger* trigger) {
  const Ref<CancellablePlayerTrigger> previous(std::exchange(_next, trigger).Get());
  _isNextForIdle = false;
  if (previous) previous->_rxIsChosen = previous->_rxIsPlayerInZone.Get();
  if (_next) _next->_rxIsChosen = true;
}

void PlayerZoneSelector::StartVisit() {
  const Ref<CancellablePlayerTrigger> chosen(std::exchange(_next, nullptr).Get());
  const Ref<CancellablePlayerTrigger> previous(std::exchange(_selected, chosen).Get());
  _visitPlace = Owner().Position();
  _hasStepped = _hasSeenWindow = false;
  _hasTakenGoods |= chosen && GivesGoods(*chosen);
  _hasOpenedWindow |= chosen && chosen->_badge;
  if (previous) previous->EndVisit();
  if (_selected) chosen->StartVisit();  // unless a subscriber has just switched it off
}

bool PlayerZoneSelector::IsInReach(const CancellablePlayerTrigger& trigger) const {
  return Figure().Touches(trigger) || (GivesGoods(trigger) && Figure().IsHiddenBy(trigger)) ||
         (!trigger._ignoresShortStops && IsMarkedByTutorial(trigger));
}

bool PlayerZoneSelector::IsCarrying() const {
  return Owner().Get<PlayerCharacter>()->ProductsHolder().ProductsCount() > 0;
}

bool PlayerZoneSelector::IsWindowInPassing(const CancellablePlayerTrigger& trigger) const {
  return trigger._badge && (IsCarrying() || !trigger._badge->IsActive()) && !IsMarkedByTutorial(trigger);
}

bool PlayerZoneSelector::IsAimedAt(const CancellablePlayerTrigger& trigger) const {
  return Figure().Miss(trigger) <= (IsWindowInPassing(trigger) ? LargestMissInDoubt : LargestMiss);
}

const IPlayerPayment* PlayerZoneSelector::FindPayment(const CancellablePlayerTrigger& trigger) {
  // A window may belong to a place that has been bought.
  const bool isWindow = trigger._badge || trigger._needsLongStop;
  return trigger._ignoresShortStops && !isWindow ? trigger.Owner().GetInParents<IPlayerPayment>() : nullptr;
}

bool PlayerZoneSelector::GivesGoods(const CancellablePlayerTrigger& trigger) {
  return trigger._workplace && !trigger._workplace->GivenProductId().empty();
}

bool PlayerZoneSelector::HasWorkAt(const CancellablePlayerTrigger& trigger) const {
  return !trigger._workplace || Owner().Get<PlayerCharacter>()->HasWorkAt(*trigger._workplace);
}

bool PlayerZoneSelector::TurnToOtherWork(bool onlyWhereLed) {
  // While he waits for a price or window beside his work, other work may appear.
  const bool isWaitingForShop = _next && _isNextForIdle && _next->_ignoresShortStops && _next.Get() != _selected.Get();
  if (!_isStanding || (_next && !isWaitingForShop)) return false;
  const bool isAtShop = _selected && _selected->_ignoresShortStops;
  CancellablePlayerTrigger* other = nullptr;
  for (const Touched& touched : _touched) {
    CancellablePlayerTrigger* trigger = touched.Trigger.Get();
    if (!trigger || trigger == _selected.Get() || Figure().IsBehindWall(*trigger)) continue;
    const bool isPriceAtFeet = FindPayment(*trigger) && MayMeanPrice(*trigger);
    // Only once until he goes a step, or it would come back after each crop that he gathers from there.
    const bool isWindowAtFeet = trigger->_badge && !_hasOpenedWindow && MayMeanWindow(*trigger);
    const bool isShopAtFeet = (isPriceAtFeet || isWindowAtFeet) && !isAtShop && !_tutorial->MarkedPlace;
    if (trigger->_ignoresShortStops ? !isShopAtFeet : !trigger->_workplace || RankOf(*trigger) > Beside) continue;
    // Goods only once in a stop, or he would go on for ever between a crate and its shelf. Not after a harvest while
    // the next crop grows, or his hands would be full when it is ripe.
    const bool hasHadGoods = isAtShop || _hasTakenGoods || (_hasWorked && !IsRefusedAtChosen());
    const bool isDoubtful = onlyWhereLed || (GivesGoods(*trigger) && hasHadGoods) || IsUnwantedByTutorial(*trigger);
    if (isDoubtful && !IsMarkedByTutorial(*trigger)) continue;
    // He may have taken them for somebody else, and not for the shelf behind him.
    if (trigger->_isUnmarked && _hasTakenGoods) continue;
    // Work comes before a price or window, whichever he touched first.
    if (!other || (other->_ignoresShortStops && !trigger->_ignoresShortStops)) other = trigger;
  }
  if (!other || (isWaitingForShop && other->_ignoresShortStops)) return false;
  SetNext(other);
  _isNextForIdle = true;
  _choiceTime = Time::UnscaledNow();
  return true;
}

void PlayerZoneSelector::VisitAgain(glm::vec3 place) {
  if (!_isStanding) return;
  const auto isShown = [&](const Touched& touched) {
    return touched.Trigger && IsAt(*touched.Trigger, place) && IsInReach(*touched.Trigger) &&
           !Figure().IsBehindWall(*touched.Trigger);
  };
  const auto shown = std::ranges::find_if(_touched, isShown);
  if (shown == _touched.end()) return;
  CancellablePlayerTrigger* trigger = shown->Trigger.Get();
  const bool isAtWork = trigger == _selected.Get() && !trigger->_ignoresShortStops && HasWorkAt(*trigger);
  if (isAtWork) return;
  SetNext(trigger);
  _choiceTime = Time::UnscaledNow();
}

bool PlayerZoneSelector::IsRefusedAtChosen() const {
  return _selected && _selected->_workplace && _selected->_workplace->Refuses(*Owner().Get<PlayerCharacter>());
}

bool PlayerZoneSelector::MayMeanPrice(const CancellablePlayerTrigger& trigger) const {
  if (Figure().StandsOn(trigger)) return true;
  // Nor at its corner, if he is saving.
  return !_hasWorked && !IsRefusedAtChosen() && Figure().Touches(trigger) && !FindPayment(trigger)->WouldTakeOnlyPart();
}

bool PlayerZoneSelector::MayMeanWindow(const CancellablePlayerTrigger& trigger) const {
  // Who waits there for his crop needs no window in which he can buy nothing, unless he is on its middle.
  if (Figure().StandsWellWithin(trigger))
    return !_hasWorked || trigger._badge->IsActive() || Figure().Miss(trigger) <= LargestMissInDoubt;
  // Somebody who farms may stand on its rim.
  return OnlyGrazesChosen() ? Figure().StandsOn(trigger) : !_hasWorked && Figure().HasFeetOn(trigger);
}

PlayerZoneSelector::Rank PlayerZoneSelector::RankOf(const CancellablePlayerTrigger& trigger) const {
  if (!IsInReach(trigger)) return Ignored;
  if (!HasWorkAt(trigger)) {
    if (trigger._isUnmarked || trigger._isOnlyForWork) return Ignored;
    if (!Figure().IsOn(trigger)) return Grazed;
    return trigger._workplace->Refuses(*Owner().Get<PlayerCharacter>()) ? Refusing : Idle;
  }
  if (IsMarkedByTutorial(trigger)) return Figure().Touches(trigger) ? Asked : AskedBeside;
  if (trigger._ignoresShortStops) return RankOfShop(trigger);
  if (GivesGoods(trigger)) return RankOfGoods(trigger);
  // What a bin takes is lost.
  if (trigger._isOnlyForWork && !Figure().Covers(trigger)) return Ignored;
  return Figure().IsOn(trigger) ? Meant : Beside;
}

PlayerZoneSelector::Rank PlayerZoneSelector::RankOfShop(const CancellablePlayerTrigger& trigger) const {
  const PlayerFigure figure = Figure();
  if (trigger._badge && _selected.Get() == &trigger) return Idle;
  // He has only shifted his feet, and goes on paying.
  if (FindPayment(trigger) && _selected.Get() == &trigger && !_hasStepped) return Meant;
  // Who stops a step short of the place that he is led to must not lose his money beside it.
  const bool isBesideMark = IsNearMarkedPlace();
  if (isBesideMark && FindPayment(trigger)) {
    const bool isMeant = figure.StandsOn(trigger) ? IsAimedAt(trigger) : figure.Miss(trigger) <= LargestMissInDoubt;
    return isMeant ? Offered : Ignored;
  }
  // His last step at work may have ended with his hat on this, or at its edge.
  const bool hasJustWorked = Owner().Get<PlayerCharacter>()->HasJustWorkedHere();
  if (hasJustWorked && FindPayment(trigger) && !figure.HasFeetOn(trigger)) return Ignored;
  const bool isPassed = IsWindowInPassing(trigger);
  if (IsAimedAt(trigger)) return isPassed && IsCarrying() ? Offered : Meant;
  if (isBesideMark) return Ignored;

  constexpr float LargestMissInPassing = 0.75f;  // his hat covers almost half of a circle
  const bool isMissed = !figure.IsOn(trigger) && figure.Miss(trigger) > LargestMissInPassing;
  if (isPassed && (_tutorial->MarkedPlace || isMissed)) return Ignored;
  // At a price's corner, he may want the mark beside it, and must not lose what he has saved for that.
  const IPlayerPayment* payment = FindPayment(trigger);
  const bool isOn = figure.IsOn(trigger) || (figure.HasFeetOn(trigger) && !(payment && payment->WouldTakeOnlyPart()));
  return isOn && !isPassed && !hasJustWorked ? Likely : Grazed;
}

PlayerZoneSelector::Rank PlayerZoneSelector::RankOfGoods(const CancellablePlayerTrigger& trigger) const {
  const PlayerFigure figure = Figure();
  // They fill his hands, which he may need for other work.
  if (IsUnwantedByTutorial(trigger) && !figure.StandsOn(trigger)) return Grazed;
  if (IsAimedAt(trigger)) return Meant;
  if (figure.StandsOn(trigger)) return Beside;
  if (!figure.HasFeetOn(trigger) && !figure.IsOn(trigger) && !figure.IsHiddenBy(trigger)) return Grazed;
  return Owner().Get<PlayerCharacter>()->HasJustWorkedHere() ? Idle : Beside;
}

CancellablePlayerTrigger* PlayerZoneSelector::FindNearest(bool isNewStop) const {
  CancellablePlayerTrigger* nearest = nullptr;
  std::pair least(Ignored, std::numeric_limits<float>::lowest());
  for (const Touched& touched : _touched) {
    if (!touched.Trigger || Figure().IsBehindWall(*touched.Trigger)) continue;
    const CancellablePlayerTrigger& trigger = *touched.Trigger;
    if (touched.HasLost && !IsMarkedByTutorial(trigger)) continue;
    const std::pair distance(RankOf(trigger), Figure().DistanceTo(trigger));
    // He didn't ask for it. A purchase makes room for the next price beside it.
    const bool isBesideNewPrice = _hasWorked && touched.HasAppeared && FindPayment(trigger) && distance.first > Offered;
    // He has bought what gives them, and waits.
    const bool isNewGoods =
        touched.HasAppeared && GivesGoods(trigger) && HasWorkAt(trigger) && !IsUnwantedByTutorial(trigger);
    const Rank last = isNewGoods ? Grazed : Idle;
    if (!isNewStop && (distance.first > last || isBesideNewPrice)) continue;
    if (distance < least) least = distance, nearest = touched.Trigger.Get();
  }
  return nearest;
}

}  // namespace Tidewell
