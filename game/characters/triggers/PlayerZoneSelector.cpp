#include "game/characters/triggers/PlayerZoneSelector.h"

#include "engine/physics/CharacterController.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void PlayerZoneSelector::Add(CancellablePlayerTrigger& trigger) {
  Remove(trigger);
  // Somebody who was set down elsewhere has come to the trigger, and not it to him. A new building also moves him, but
  // less far.
  constexpr float FarthestPush = 1.5f;
  const bool isWhereHeStopped = glm::distance(Owner().Position(), _stopPlace) <= FarthestPush;
  _touched.push_back({.Trigger = Weak(&trigger), .HasAppeared = _isStanding && isWhereHeStopped});
}

void PlayerZoneSelector::Remove(const CancellablePlayerTrigger& trigger) {
  std::erase_if(_touched,
                [&](const Touched& touched) { return !touched.Trigger || touched.Trigger.Get() == &trigger; });
  if (_stop.Visited.Get() == &trigger) _stop.Visited = nullptr;
  if (_next.Get() == &trigger) SetNext(nullptr);
}

PlayerFigure PlayerZoneSelector::Figure() const { return PlayerFigure(*Owner().Get<CharacterController>()); }

bool PlayerZoneSelector::TakesGoodsAt(const CancellablePlayerTrigger& trigger) const {
  return PlayerIntent::GivesGoods(trigger) && Intent().HasWorkAt(trigger);
}

void PlayerZoneSelector::LateUpdate() {
  const bool wasStanding = std::exchange(_isStanding, !Owner().Get<SimpleInputCharacterMover>()->IsMoving());
  // Not while he stands, when the camera may fly elsewhere.
  if (!_isStanding || !wasStanding)
    Figure().CoverGround(_tutorial->MarkedPlace ? PlayerIntent::Reach : PlayerFigure::HatRadius, PlayerIntent::Reach);
  if (!_isStanding) {
    constexpr float Step = 0.3f;
    _stop.HasStepped |= glm::distance(Owner().Position(), _visitPlace) > Step;
    SetNext(nullptr);
    if (_stop.Visited && !Intent().IsInReach(*_stop.Visited)) EndVisit();
    return;
  }
  if (!wasStanding) BeginStop();
  const PlayerCharacter& player = *Owner().Get<PlayerCharacter>();
  _stop.HasWorked |= player.SecondsSinceWork() < Time::Now() - _stopTime;
  if (!wasStanding || (!_stop.Visited && !_next)) Choose(!wasStanding);
  _stop.HasTakenGoods |= _stop.Visited && TakesGoodsAt(*_stop.Visited);
  _stop.HasTakenGoods &= !player.HasJustPutBack();
  const bool isAtPriceOrWindow = _stop.Visited && _stop.Visited->_ignoresShortStops;
  // What he has just paid for or pumped may be at his feet.
  const bool isLedOn = _tutorial->MarkedPlace && _tutorial->MarkedPlace != _markedAtStop;
  if (isLedOn && _stop.Visited && !Intent().IsMarkedByTutorial(*_stop.Visited)) TurnToOtherWork(true);
  // He doesn't mean a mark while he looks at a window, which covers the stick.
  const bool isWindowOpen = _joystick && !_joystick->FindFreePoint();
  if (isWindowOpen) _choiceTime = Time::UnscaledNow();
  _hasSeenWindow |= isWindowOpen;
  // He may have put back what kept him from the harvest.
  if (isAtPriceOrWindow && _stop.Visited->_badge && _hasSeenWindow && !isWindowOpen) TurnToOtherWork();
  // The plot before him may have ripened meanwhile.
  if (_next && _doesNextYield && _stop.Visited && _stop.Visited->_workplace && Intent().HasWorkAt(*_stop.Visited))
    SetNext(nullptr);
  if (_next && Time::UnscaledNow() - _choiceTime >= Intent().SecondsUntilVisit(*_next, _doesNextYield)) StartVisit();
}

void PlayerZoneSelector::BeginStop() {
  _stopTime = Time::Now();
  _stopPlace = Owner().Position();
  _markedAtStop = _tutorial->MarkedPlace;
  _stop.HasTakenGoods = _stop.HasWorked = false;
  _stop.HasOpenedWindow &= !_stop.HasStepped;
  for (Touched& touched : _touched) touched.HasLost = touched.HasAppeared = false;
  if (!_stop.Visited) return;
  const CancellablePlayerTrigger& visited = *_stop.Visited;
  const PlayerIntent intent = Intent();
  // A price beside the marked place must not go on taking money once he has left its middle.
  const bool isPriceLeft = PlayerIntent::FindPayment(visited) && intent.RankOf(visited) == PlayerIntent::Ignored;
  if (!intent.IsInReach(visited) || isPriceLeft) EndVisit();
}

void PlayerZoneSelector::EndVisit() {
  const Ref<CancellablePlayerTrigger> left(std::exchange(_stop.Visited, nullptr).Get());
  left->EndVisit();
}

void PlayerZoneSelector::Choose(bool isNewStop) {
  CancellablePlayerTrigger* nearest = FindMostMeant(isNewStop);
  if (isNewStop)
    for (Touched& touched : _touched) touched.HasLost = nearest && touched.Trigger.Get() != nearest;
  const PlayerIntent intent = Intent();
  // Also where he is refused, so that he is told again.
  const bool isVisitedAgain =
      isNewStop && _stop.HasStepped && nearest &&
      (nearest->_ignoresShortStops ? !intent.IsWindowOfLittleUse(*nearest) : !intent.HasWorkAt(*nearest));
  const bool isVisited = nearest == _stop.Visited.Get();
  if (!isVisited || isVisitedAgain) SetNext(nearest, isVisited);
}

bool PlayerZoneSelector::IsWindowOfPurchase(const Touched& touched) const {
  return _stop.HasWorked && touched.HasAppeared && touched.Trigger->_badge &&
         !Intent().IsMarkedByTutorial(*touched.Trigger);
}

CancellablePlayerTrigger* PlayerZoneSelector::FindMostMeant(bool isNewStop) const {
  const PlayerIntent intent = Intent();
  const PlayerFigure figure = Figure();
  CancellablePlayerTrigger* nearest = nullptr;
  std::pair least(PlayerIntent::Ignored, std::numeric_limits<float>::lowest());
  for (const Touched& touched : _touched) {
    if (!touched.Trigger || figure.IsBehindWall(*touched.Trigger)) continue;
    const CancellablePlayerTrigger& trigger = *touched.Trigger;
    if (touched.HasLost && !intent.IsMarkedByTutorial(trigger)) continue;
    const std::pair order(intent.RankOf(trigger), figure.DistanceTo(trigger));
    // He didn't ask for it. A purchase makes room for the next price beside it.
    const bool isBesideNewPrice = _stop.HasWorked && touched.HasAppeared && PlayerIntent::FindPayment(trigger) &&
                                  order.first > PlayerIntent::Offered;
    // He has bought what gives them, and waits.
    const bool isNewGoods = touched.HasAppeared && PlayerIntent::GivesGoods(trigger) && intent.HasWorkAt(trigger) &&
                            !intent.IsUnwantedByTutorial(trigger);
    const PlayerIntent::Rank last = isNewGoods ? PlayerIntent::Grazed : PlayerIntent::Idle;
    if (!isNewStop && (order.first > last || isBesideNewPrice || IsWindowOfPurchase(touched))) continue;
    if (order < least) least = order, nearest = touched.Trigger.Get();
  }
  return nearest;
}

void PlayerZoneSelector::SetNext(CancellablePlayerTrigger* trigger, bool yieldsToVisited) {
  const Ref<CancellablePlayerTrigger> previous(std::exchange(_next, trigger).Get());
  _doesNextYield = trigger && yieldsToVisited;
  _choiceTime = Time::UnscaledNow();
  if (previous) previous->_rxIsChosen = previous->_rxIsPlayerInZone.Get();
  if (_next) _next->_rxIsChosen = true;
}

void PlayerZoneSelector::StartVisit() {
  const Ref<CancellablePlayerTrigger> chosen(std::exchange(_next, nullptr).Get());
  const Ref<CancellablePlayerTrigger> previous(std::exchange(_stop.Visited, chosen).Get());
  _visitPlace = Owner().Position();
  _stop.HasStepped = _hasSeenWindow = false;
  _stop.HasOpenedWindow |= static_cast<bool>(chosen->_badge);
  if (previous) previous->EndVisit();
  if (_stop.Visited)
    chosen->StartVisit();
  else
    chosen->_rxIsChosen = false;  // a subscriber has just switched it off
}

bool PlayerZoneSelector::TurnToOtherWork(bool onlyWhereLed) {
  // While he waits for a price or window beside his work, other work may appear.
  const bool isWaitingForPriceOrWindow =
      _next && _doesNextYield && _next->_ignoresShortStops && _next.Get() != _stop.Visited.Get();
  if (!_isStanding || (_next && !isWaitingForPriceOrWindow)) return false;
  const PlayerIntent intent = Intent();
  // He waits for the next crop, and his hands would be full when it is ripe.
  const bool needsFreeHands = _stop.HasWorked && std::ranges::any_of(_touched, [&](const Touched& touched) {
                                return touched.Trigger && intent.MayHaveWorkSoon(*touched.Trigger);
                              });
  CancellablePlayerTrigger* other = nullptr;
  // Work comes before goods, and both before a price or window, whichever he touched first.
  const auto order = [](const CancellablePlayerTrigger& trigger) {
    return std::pair(trigger._ignoresShortStops, PlayerIntent::GivesGoods(trigger));
  };
  for (const Touched& touched : _touched) {
    CancellablePlayerTrigger* trigger = touched.Trigger.Get();
    if (!trigger || trigger == _stop.Visited.Get() || Figure().IsBehindWall(*trigger)) continue;
    if (IsWindowOfPurchase(touched)) continue;
    if (needsFreeHands && PlayerIntent::GivesGoods(*trigger) && !intent.IsMarkedByTutorial(*trigger)) continue;
    if (intent.MayTurnTo(*trigger, onlyWhereLed) && (!other || order(*trigger) < order(*other))) other = trigger;
  }
  if (!other || (isWaitingForPriceOrWindow && other->_ignoresShortStops)) return false;
  SetNext(other, !onlyWhereLed);
  return true;
}

void PlayerZoneSelector::VisitAgain(glm::vec3 place) {
  if (!_isStanding) return;
  const auto isShown = [&](const Touched& touched) {
    return touched.Trigger && PlayerIntent::IsAt(*touched.Trigger, place) && Intent().IsInReach(*touched.Trigger) &&
           !Figure().IsBehindWall(*touched.Trigger);
  };
  const auto shown = std::ranges::find_if(_touched, isShown);
  if (shown == _touched.end()) return;
  CancellablePlayerTrigger* trigger = shown->Trigger.Get();
  const bool isAtWork = trigger == _stop.Visited.Get() && !trigger->_ignoresShortStops && Intent().HasWorkAt(*trigger);
  if (!isAtWork) SetNext(trigger);
}

}  // namespace Tidewell
