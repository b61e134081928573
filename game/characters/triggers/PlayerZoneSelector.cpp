#include "game/characters/triggers/PlayerZoneSelector.h"

#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/view/Camera.h"
#include "engine/world/World.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/IPlayerPayment.h"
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
  if (!_isStanding || !wasStanding) Owner().Get<CharacterController>()->SetCoveredLine(FindCoveredLine(), HatRadius);
  if (!_isStanding) {
    constexpr float Step = 0.3f;
    _hasStepped |= glm::distance(Owner().Position(), _visitPlace) > Step;
    SetNext(nullptr);
    return;
  }
  if (!wasStanding || (!_selected && !_next)) Choose(!wasStanding);
  // What he has just paid for may be at his feet.
  if (_selected && _selected->_ignoresShortStops && _tutorial->MarkedPlace && _tutorial->MarkedPlace != _markedAtStop)
    TurnToOtherWork(
        [this](const auto& object) { return object.CanInteractWithWorker(*Owner().Get<PlayerCharacter>()); }, true);
  if (_next && Time::UnscaledNow() - _choiceTime >= SecondsUntilVisit(*_next)) StartVisit();
}

double PlayerZoneSelector::SecondsUntilVisit(const CancellablePlayerTrigger& trigger) const {
  const bool isLedElsewhere = _tutorial->MarkedPlace && !IsMarkedByTutorial(trigger);
  if (!trigger._ignoresShortStops) return isLedElsewhere && GivesGoods(trigger) ? 0.5 : 0;
  if (IsHardlyMeant(trigger)) return 1.5;
  const bool isPayment = trigger.Owner().GetInParents<IPlayerPayment>() != nullptr;
  // Who stops a step short of the place that he is led to must not lose his money beside it.
  if (IsWantedElsewhere(trigger)) return isPayment && IsNearMarkedPlace() ? 3 : 1.5;
  return trigger._needsLongStop || IsWindowInPassing(trigger) || !IsUnderFigure(trigger) ? 1 : 0.5;
}

bool PlayerZoneSelector::IsWantedElsewhere(const CancellablePlayerTrigger& trigger) const {
  if (IsMarkedByTutorial(trigger)) return false;
  if (_tutorial->MarkedPlace) return true;
  const auto* payment = trigger.Owner().GetInParents<IPlayerPayment>();
  return payment && payment->WouldTakeOnlyPart();
}

bool PlayerZoneSelector::IsNearMarkedPlace() const {
  constexpr float Near = 2.5f;
  const auto& mark = _tutorial->MarkedPlace;
  return mark &&
         glm::distance(glm::vec2(mark->x, mark->z), glm::vec2(Owner().Position().x, Owner().Position().z)) < Near;
}

bool PlayerZoneSelector::IsMarkedByTutorial(const CancellablePlayerTrigger& trigger) const {
  const auto& mark = _tutorial->MarkedPlace;
  glm::vec2 away;
  return mark && trigger.TriggerCollider()->GetFootprint().Distance(glm::vec2(mark->x, mark->z), away) <= 0;
}

void PlayerZoneSelector::Choose(bool isNewStop) {
  if (isNewStop) {
    _markedAtStop = _tutorial->MarkedPlace;
    _hasTakenGoods = false;
    for (Touched& touched : _touched) touched.HasLost = false;
  }
  CancellablePlayerTrigger* nearest = FindNearest(isNewStop);
  if (isNewStop)
    for (Touched& touched : _touched) touched.HasLost = touched.Trigger.Get() != nearest;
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

bool PlayerZoneSelector::IsHardlyMeant(const CancellablePlayerTrigger& trigger) const {
  return IsWindowInPassing(trigger) && !StandsOn(trigger) && DistanceToMiddle(trigger) > LargestMiss;
}

float PlayerZoneSelector::DistanceToMiddle(const CancellablePlayerTrigger& trigger) const {
  const Footprint feet = Owner().Get<CharacterController>()->GetFootprint();
  const glm::vec3 center = trigger.TriggerCollider()->Center();
  const glm::vec2 middle(center.x, center.z), covered = CoveredUpTo(HatHeight);
  glm::vec2 away;
  return covered == glm::vec2(0) ? glm::distance(feet.Center, middle)
                                 : Footprint::Line(feet.Center, covered, feet.Bottom, feet.Top).Distance(middle, away);
}

bool PlayerZoneSelector::GivesGoods(const CancellablePlayerTrigger& trigger) {
  const auto* object = trigger.Owner().GetInParents<IPlayerInteractObject>();
  return object && !object->GivenProductId().empty();
}

bool PlayerZoneSelector::HasNothingToDoAt(const CancellablePlayerTrigger& trigger) const {
  if (trigger._ignoresShortStops) return false;  // a price or a window, which may belong to an object with other work
  const auto* object = trigger.Owner().GetInParents<IPlayerInteractObject>();
  const auto& player = *Owner().Get<PlayerCharacter>();
  return object && !object->CanInteractWithWorker(player) && !player.IsWorkingAt(*object);
}

bool PlayerZoneSelector::TurnToOtherWork(const std::function<bool(const IPlayerInteractObject&)>& canWorkAt,
                                         bool onlyWhereLed) {
  if (!_isStanding || _next) return false;
  for (const Touched& touched : _touched) {
    CancellablePlayerTrigger* trigger = touched.Trigger.Get();
    if (!trigger || trigger == _selected.Get() || trigger->_ignoresShortStops) continue;
    const auto* object = trigger->Owner().GetInParents<IPlayerInteractObject>();
    if (!object || !canWorkAt(*object) || RankOf(*trigger) != Meant || IsBehindWall(*trigger)) continue;
    // Only once in a stop, or he would go on for ever between a crate and its shelf. A tutorial may need his hands empty.
    const bool isAsked = IsMarkedByTutorial(*trigger);
    if (!isAsked && (onlyWhereLed || (GivesGoods(*trigger) && (_hasTakenGoods || _tutorial->MarkedPlace)))) continue;
    SetNext(trigger);
    _choiceTime = Time::UnscaledNow();
    return true;
  }
  return false;
}

PlayerZoneSelector::Rank PlayerZoneSelector::RankOf(const CancellablePlayerTrigger& trigger) const {
  if (IsHardlyMeant(trigger)) return IsUnderFigure(trigger) && !_tutorial->IsTutorialPlaying ? HardlyMeant : Ignored;
  if (HasNothingToDoAt(trigger)) return trigger._isUnmarked ? Ignored : IsUnderFigure(trigger) ? Idle : Grazed;
  if (IsMarkedByTutorial(trigger)) return Meant;
  const bool isTouched = IsUnderFeet(trigger) || IsUnderFigure(trigger);
  const bool isAimedAt = DistanceToMiddle(trigger) <= LargestMiss;
  if (trigger._ignoresShortStops) {
    // He has seen this window already.
    if (trigger._badge && _selected.Get() == &trigger) return Idle;
    if (isAimedAt) return Meant;
    // The last step of his work may have ended on it.
    if (Owner().Get<PlayerCharacter>()->HasJustWorkedHere()) return Grazed;
    const bool isPrice = !trigger._badge && !trigger._needsLongStop;
    if (isPrice && !isTouched) return HardlyMeant;
    return isPrice || IsUnderFigure(trigger) ? Likely : isTouched ? Idle : Grazed;
  }
  const bool isObject = trigger.Owner().GetInParents<IPlayerInteractObject>() != nullptr;
  if (isObject && !GivesGoods(trigger)) return Meant;
  if (!isTouched) return Grazed;
  if (isAimedAt) return Meant;
  if (!isObject) return StandsOn(trigger) ? Likely : Idle;  // it can't say whether there is work
  // Goods fill his hands, which he may need for other work.
  if (StandsOn(trigger)) return Meant;
  if (_tutorial->MarkedPlace && !IsUnderFeet(trigger)) return Ignored;
  return Owner().Get<PlayerCharacter>()->HasJustWorkedHere() ? Idle : Meant;
}

float PlayerZoneSelector::DistanceTo(const CancellablePlayerTrigger& trigger) const {
  constexpr float Asked = 0.8f, BodyWeight = 0.3f;
  const glm::vec3 feet = Owner().Position(), center = trigger.TriggerCollider()->Center();
  const glm::vec2 body = glm::vec2(feet.x, feet.z) + CoveredUpTo(BodyHeight);
  const float distance = DistanceToMiddle(trigger) + BodyWeight * glm::distance(glm::vec2(center.x, center.z), body);
  return IsMarkedByTutorial(trigger) ? distance - Asked : distance;
}

CancellablePlayerTrigger* PlayerZoneSelector::FindNearest(bool isNewStop) const {
  CancellablePlayerTrigger* nearest = nullptr;
  std::pair least(Ignored, 0.0f);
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
