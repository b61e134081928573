#include "game/characters/triggers/PlayerZoneSelector.h"

#include "engine/physics/CharacterController.h"
#include "engine/view/Camera.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

void PlayerZoneSelector::Add(CancellablePlayerTrigger& trigger) {
  Remove(trigger);
  _touched.push_back({Weak(&trigger)});
}

void PlayerZoneSelector::Remove(const CancellablePlayerTrigger& trigger) {
  std::erase_if(_touched,
                [&](const Touched& touched) { return !touched.Trigger || touched.Trigger.Get() == &trigger; });
  if (_selected.Get() == &trigger) _selected = nullptr;
}

void PlayerZoneSelector::LateUpdate() {
  const bool wasStanding = std::exchange(_isStanding, !Owner().Get<SimpleInputCharacterMover>()->IsMoving());
  // Not while he stands, when the camera may fly elsewhere.
  if (!_isStanding || !wasStanding) Owner().Get<CharacterController>()->SetCoveredLine(FindCoveredLine());
  if (!_isStanding || (wasStanding && _selected)) return;

  if (!wasStanding)
    for (Touched& touched : _touched) touched.HasLost = false;
  const Ref<CancellablePlayerTrigger> nearest(FindNearest());
  if (!wasStanding)
    for (Touched& touched : _touched) touched.HasLost = touched.Trigger.Get() != nearest.Get();
  if (!nearest || nearest.Get() == _selected.Get()) return;

  const Ref<CancellablePlayerTrigger> previous(std::exchange(_selected, nearest).Get());
  if (previous) previous->EndVisit();
  if (_selected) nearest->StartVisit();  // unless a subscriber has just switched it off
}

glm::vec2 PlayerZoneSelector::FindCoveredLine() const {
  const Camera* camera = Camera::Main();
  if (!camera) return glm::vec2(0);
  const glm::vec3 ray = Owner().Position() + glm::vec3(0, HatHeight, 0) - camera->Owner().Position();
  return ray.y < 0 ? glm::vec2(ray.x, ray.z) * (HatHeight / -ray.y) : glm::vec2(0);
}

bool PlayerZoneSelector::IsUnderFeet(const CancellablePlayerTrigger& trigger) const {
  return trigger.TriggerCollider()->GetFootprint().Overlaps(Owner().Get<CharacterController>()->GetFootprint());
}

bool PlayerZoneSelector::StandsAtGoods() const {
  const auto& player = *Owner().Get<PlayerCharacter>();
  return std::ranges::any_of(_touched, [&](const Touched& touched) {
    if (!touched.Trigger || touched.HasLost || !IsUnderFeet(*touched.Trigger)) return false;
    const auto* object = touched.Trigger->Owner().GetInParents<IPlayerInteractObject>();
    return object && !object->GivenProductId().empty() && object->CanInteractWithWorker(player);
  });
}

bool PlayerZoneSelector::HasNothingToDoAt(const CancellablePlayerTrigger& trigger) const {
  const auto* object = trigger.Owner().GetInParents<IPlayerInteractObject>();
  return object && !object->CanInteractWithWorker(*Owner().Get<PlayerCharacter>());
}

CancellablePlayerTrigger* PlayerZoneSelector::FindNearest() const {
  const bool standsAtGoods = StandsAtGoods();
  const glm::vec3 feet = Owner().Position();
  const glm::vec2 covered = Owner().Get<CharacterController>()->CoveredLine() * (BodyHeight / HatHeight);
  const glm::vec2 middle = glm::vec2(feet.x, feet.z) + covered;
  CancellablePlayerTrigger* nearest = nullptr;
  float least = std::numeric_limits<float>::max();
  for (const Touched& touched : _touched) {
    if (!touched.Trigger || touched.HasLost) continue;
    if (standsAtGoods && !IsUnderFeet(*touched.Trigger) && HasNothingToDoAt(*touched.Trigger)) continue;
    const glm::vec3 center = touched.Trigger->TriggerCollider()->Center();
    const float distance = glm::distance(glm::vec2(center.x, center.z), middle);
    if (distance < least) least = distance, nearest = touched.Trigger.Get();
  }
  return nearest;
}

}  // namespace Tidewell
