#include "game/characters/triggers/PlayerZoneSelector.h"

#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/view/Camera.h"
#include "engine/world/World.h"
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
  _touched.push_back({Weak(&trigger)});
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
    Owner().Get<CharacterController>()->SetCoveredLine(FindCoveredLine(),
                                                       _tutorial->MarkedPlace ? RadiusAtMarkedPlace : HatRadius);
  if (!_isStanding) {
    constexpr float Step = 0.3f;
    _hasStepped |= glm::distance(Owner().Position(), _visitPlace) > Step;
    SetNext(nullptr);
    return;
  }
  if (!wasStanding || (!_selected && !_next)) Choose(!wasStanding);
  _hasWorked |= Owner().Get<PlayerCharacter>()->HasJustWorkedHere();
  // What he has just paid for may be at his feet.
  if (_selected && _selected->_ignoresShortStops && _tutorial->MarkedPlace && _tutorial->MarkedPlace != _markedAtStop)
    TurnToOtherWork(true);
  // He doesn't mean a mark while he looks at a window, which covers the stick.
  if (_next && _next->_ignoresShortStops && _joystick && !_joystick->FindFreePoint()) _choiceTime = Time::UnscaledNow();
  if (_next && Time::UnscaledNow() - _choiceTime >= SecondsUntilVisit(*_next)) StartVisit();
}

double PlayerZoneSelector::SecondsUntilVisit(const CancellablePlayerTrigger& trigger) const {
  if (!trigger._ignoresShortStops) {
    if (IsUnwantedByTutorial(trigger)) return IsUnderFeet(trigger) ? 1 : 2;
    // On his way past, he may only be taking a new grip on the stick.
    if (!GivesGoods(trigger) || IsMarkedByTutorial(trigger)) return 0;
    if (StandsOn(trigger) || IsAimedAt(trigger)) return 0.25;
    return IsUnderFeet(trigger) || IsUnderFigure(trigger) ? 0.5 : 1.5;
  }
  // He may be on his way to another place, be saving for something else, or stand there for another reason.
  const IPlayerPayment* payment = FindPayment(trigger);
  const bool isAsked = IsMarkedByTutorial(trigger);
  if ((payment && payment->WouldTakeOnlyPart()) || (!isAsked && _tutorial->MarkedPlace)) return 1.5;
  if (!isAsked && !IsAimedAt(trigger)) return StandsOn(trigger) ? 1 : 1.5;
  return trigger._needsLongStop || IsWindowInPassing(trigger) ? 1 : 0.5;
}

bool PlayerZoneSelector::IsUnwantedByTutorial(const CancellablePlayerTrigger& trigger) const {
  return GivesGoods(trigger) && _tutorial->OnlyProductInHands &&
         _tutorial->OnlyProductInHands != trigger._workplace->GivenProductId();
}

bool PlayerZoneSelector::IsMarkedByTutorial(const CancellablePlayerTrigger& trigger) const {
  const auto& mark = _tutorial->MarkedPlace;
  glm::vec2 away;
  return mark && trigger.TriggerCollider()->GetFootprint().Distance(glm::vec2(mark->x, mark->z), away) <= 0;
}

bool PlayerZoneSelector::IsNearMarkedPlace() const {
  constexpr float Near = 3.5f;
  const auto& mark = _tutorial->MarkedPlace;
  const glm::vec3 feet = Owner().Position();
  return mark && glm::distance(glm::vec2(mark->x, mark->z), glm::vec2(feet.x, feet.z)) < Near;
}

void PlayerZoneSelector::Choose(bool isNewStop) {
  if (isNewStop) {
    _markedAtStop = _tutorial->MarkedPlace;
    _hasTakenGoods = _hasWorked = false;
    for (Touched& touched : _touched) touched.HasLost = false;
    if (_selected && !IsInReach(*_selected)) {
      const Ref<CancellablePlayerTrigger> left(std::exchange(_selected, nullptr).Get());
      left->EndVisit();
    }
  }
  CancellablePlayerTrigger* nearest = FindNearest(isNewStop);
  if (isNewStop)
    for (Touched& touched : _touched) touched.HasLost = nearest && touched.Trigger.Get() != nearest;
  const bool isVisitedAgain =
      isNewStop && _hasStepped && nearest && nearest->_ignoresShortStops && !IsWindowInPassing(*nearest);
  if (nearest == _selected.Get() && !isVisitedAgain) return;
  SetNext(nearest);
  _choiceTime = Time::UnscaledNow();
}

void PlayerZoneSelector::SetNext(CancellablePlayerTrigger* trigger) {
  const Ref<CancellablePlayerTrigger> previous(std::exchange(_next, trigger).Get());
  if (previous) previous->_rxIsChosen = previous->_rxIsPlayerInZone.Get();
  if (_next) _next->_rxIsChosen = true;
}

void PlayerZoneSelector::StartVisit() {
  const Ref<CancellablePlayerTrigger> chosen(std::exchange(_next, nullptr).Get());
  const Ref<CancellablePlayerTrigger> previous(std::exchange(_selected, chosen).Get());
  _visitPlace = Owner().Position();
  _hasStepped = false;
  _hasTakenGoods |= chosen && GivesGoods(*chosen);
  if (previous) previous->EndVisit();
  if (_selected) chosen->StartVisit();  // unless a subscriber has just switched it off
}

glm::vec2 PlayerZoneSelector::FindCoveredLine() const {
  const Camera* camera = Camera::Main();
  if (!camera) return glm::vec2(0);
  const glm::vec3 ray = Owner().Position() + glm::vec3(0, BrimHeight, 0) - camera->Owner().Position();
  return ray.y < 0 ? glm::vec2(ray.x, ray.z) * (BrimHeight / -ray.y) : glm::vec2(0);
}

glm::vec2 PlayerZoneSelector::CoveredUpTo(float height) const {
  return Owner().Get<CharacterController>()->CoveredLine() * (height / BrimHeight);
}

bool PlayerZoneSelector::IsUnderFeet(const CancellablePlayerTrigger& trigger) const {
  return trigger.TriggerCollider()->GetFootprint().Overlaps(Owner().Get<CharacterController>()->GetFootprint());
}

bool PlayerZoneSelector::StandsOn(const CancellablePlayerTrigger& trigger) const {
  constexpr float Tolerance = 0.15f;  // what is solid keeps his feet off the trigger's edge
  glm::vec2 away;
  const glm::vec2 feet = Owner().Get<CharacterController>()->GetFootprint().Center;
  return trigger.TriggerCollider()->GetFootprint().Distance(feet, away) <= Tolerance;
}

bool PlayerZoneSelector::IsUnderFigure(const CancellablePlayerTrigger& trigger) const {
  if (StandsOn(trigger)) return true;
  const glm::vec2 covered = CoveredUpTo(HatHeight);
  const Footprint feet = Owner().Get<CharacterController>()->GetFootprint();
  return covered != glm::vec2(0) && trigger.TriggerCollider()->GetFootprint().Overlaps(
                                        Footprint::Line(feet.Center, covered, feet.Bottom, feet.Top));
}

bool PlayerZoneSelector::IsUnderHat(const CancellablePlayerTrigger& trigger) const {
  const Footprint feet = Owner().Get<CharacterController>()->GetFootprint();
  const glm::vec2 covered = CoveredUpTo(BrimHeight);
  if (covered == glm::vec2(0)) return false;
  Footprint figure = Footprint::Line(feet.Center, covered, feet.Bottom, feet.Top);
  figure.Half.y = HatRadius;
  return trigger.TriggerCollider()->GetFootprint().Overlaps(figure);
}

bool PlayerZoneSelector::IsInReach(const CancellablePlayerTrigger& trigger) const {
  return IsUnderFeet(trigger) || IsUnderHat(trigger) || (!trigger._ignoresShortStops && IsMarkedByTutorial(trigger));
}

bool PlayerZoneSelector::IsBehindWall(const CancellablePlayerTrigger& trigger) const {
  constexpr float StepHeight = 0.3f;  // lower solids don't block him
  const Footprint feet = Owner().Get<CharacterController>()->GetFootprint();
  glm::vec2 away;
  const float distance = trigger.TriggerCollider()->GetFootprint().Distance(feet.Center, away);
  if (distance <= 0) return false;
  const Footprint way = Footprint::Line(feet.Center, away * -distance, feet.Bottom + StepHeight, feet.Top);
  return std::ranges::any_of(World::Current().GetPhysics().SolidsAround(way.Center, distance / 2),
                             [&](const Footprint& solid) { return solid.Overlaps(way); });
}

bool PlayerZoneSelector::IsWindowInPassing(const CancellablePlayerTrigger& trigger) const {
  const bool isCarrying = Owner().Get<PlayerCharacter>()->ProductsHolder().ProductsCount() > 0;
  return trigger._badge && (isCarrying || !trigger._badge->IsActive()) && !IsMarkedByTutorial(trigger);
}

float PlayerZoneSelector::DistanceToMiddle(const CancellablePlayerTrigger& trigger) const {
  const Footprint feet = Owner().Get<CharacterController>()->GetFootprint();
  const glm::vec3 center = trigger.TriggerCollider()->Center();
  const glm::vec2 middle(center.x, center.z), covered = CoveredUpTo(HatHeight);
  glm::vec2 away;
  return covered == glm::vec2(0) ? glm::distance(feet.Center, middle)
                                 : Footprint::Line(feet.Center, covered, feet.Bottom, feet.Top).Distance(middle, away);
}

bool PlayerZoneSelector::HasFeetOnMiddle(const CancellablePlayerTrigger& trigger) const {
  const glm::vec3 way = trigger.TriggerCollider()->Center() - Owner().Position();
  return glm::length(glm::vec2(way.x, way.z)) <= LargestMiss;
}

bool PlayerZoneSelector::IsAimedAt(const CancellablePlayerTrigger& trigger) const {
  // Once his feet are past the middle, he means what his hat covers.
  constexpr float LargestMissInDoubt = 0.2f;
  const glm::vec3 way = trigger.TriggerCollider()->Center() - Owner().Position();
  const bool isBehind = glm::dot(glm::vec2(way.x, way.z), CoveredUpTo(HatHeight)) < 0;
  const bool isLedPast = _tutorial->MarkedPlace && IsWindowInPassing(trigger);
  return DistanceToMiddle(trigger) <= (isBehind || isLedPast ? LargestMissInDoubt : LargestMiss);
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
  if (!_isStanding || _next) return false;
  for (const Touched& touched : _touched) {
    CancellablePlayerTrigger* trigger = touched.Trigger.Get();
    if (!trigger || trigger == _selected.Get() || IsBehindWall(*trigger)) continue;
    const bool canBuy = FindPayment(*trigger) || (trigger->_badge && trigger->_badge->IsActive() && !_hasWorked);
    const bool isShopAtFeet = canBuy && StandsOn(*trigger) && !_tutorial->MarkedPlace;
    if (trigger->_ignoresShortStops ? !isShopAtFeet : !trigger->_workplace || RankOf(*trigger) > AskedBeside) continue;
    // Goods only once in a stop, or he would go on for ever between a crate and its shelf. Not right after a harvest.
    const bool hasHadGoods = _hasTakenGoods || Owner().Get<PlayerCharacter>()->HasJustWorkedHere();
    const bool isDoubtful = onlyWhereLed || (GivesGoods(*trigger) && hasHadGoods) || IsUnwantedByTutorial(*trigger);
    if (isDoubtful && !IsMarkedByTutorial(*trigger)) continue;
    SetNext(trigger);
    _choiceTime = Time::UnscaledNow();
    return true;
  }
  return false;
}

PlayerZoneSelector::Rank PlayerZoneSelector::RankOf(const CancellablePlayerTrigger& trigger) const {
  if (!IsInReach(trigger)) return Ignored;
  if (!HasWorkAt(trigger)) {
    if (trigger._isUnmarked || trigger._isOnlyForWork) return Ignored;
    if (!IsUnderFigure(trigger)) return Grazed;
    return trigger._workplace->Refuses(*Owner().Get<PlayerCharacter>()) ? Refusing : Idle;
  }
  if (IsMarkedByTutorial(trigger)) return IsUnderFeet(trigger) || IsUnderHat(trigger) ? Asked : AskedBeside;
  if (trigger._badge && _selected.Get() == &trigger) return Idle;

  // His last step may have ended at the edge of something else.
  const bool hasJustWorked = Owner().Get<PlayerCharacter>()->HasJustWorkedHere();
  if (trigger._ignoresShortStops) {
    // Who stops a step short of the place that he is led to must not lose his money beside it.
    const bool isBesideMark = IsNearMarkedPlace();
    if (isBesideMark && FindPayment(trigger)) return HasFeetOnMiddle(trigger) ? PriceBeside : Ignored;
    if (IsAimedAt(trigger)) return Meant;
    const bool isPassed = IsWindowInPassing(trigger);
    constexpr float LargestMissInPassing = 0.75f;  // his hat covers almost half of a circle
    const bool isMissed = !IsUnderFigure(trigger) && DistanceToMiddle(trigger) > LargestMissInPassing;
    if (isPassed && (_tutorial->MarkedPlace || isMissed)) return Ignored;
    if (isBesideMark) return Ignored;
    const bool isOn = IsUnderFigure(trigger) || IsUnderFeet(trigger);
    return isOn && !isPassed && !hasJustWorked ? Likely : Grazed;
  }
  if (!GivesGoods(trigger)) return Meant;
  // Goods fill his hands, which he may need for other work.
  if (IsUnwantedByTutorial(trigger) && !IsUnderFeet(trigger)) return Grazed;
  if (StandsOn(trigger) || IsAimedAt(trigger)) return Meant;
  if (!IsUnderFeet(trigger) && !IsUnderFigure(trigger)) return Grazed;
  return hasJustWorked ? Idle : Meant;
}

float PlayerZoneSelector::DistanceTo(const CancellablePlayerTrigger& trigger) const {
  constexpr float BodyWeight = 0.3f;
  const glm::vec3 feet = Owner().Position(), center = trigger.TriggerCollider()->Center();
  const glm::vec2 body = glm::vec2(feet.x, feet.z) + CoveredUpTo(BodyHeight);
  return DistanceToMiddle(trigger) + BodyWeight * glm::distance(glm::vec2(center.x, center.z), body);
}

CancellablePlayerTrigger* PlayerZoneSelector::FindNearest(bool isNewStop) const {
  CancellablePlayerTrigger* nearest = nullptr;
  std::pair least(Ignored, std::numeric_limits<float>::lowest());
  for (const Touched& touched : _touched) {
    if (!touched.Trigger || IsBehindWall(*touched.Trigger)) continue;
    const CancellablePlayerTrigger& trigger = *touched.Trigger;
    if (touched.HasLost && !IsMarkedByTutorial(trigger)) continue;
    const std::pair distance(RankOf(trigger), DistanceTo(trigger));
    if (distance.first >= Grazed && !isNewStop) continue;  // it has appeared there, and he didn't ask for it
    if (distance < least) least = distance, nearest = touched.Trigger.Get();
  }
  return nearest;
}

}  // namespace Tidewell
