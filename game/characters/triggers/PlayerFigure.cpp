/*
 * Tests triggers against the player's feet and against a line on the ground, which runs from his
 * feet away from the camera under what his figure hides. CoverGround() works this line out for
 * BrimHeight and stores it in the body; the tests scale it to the height they need. So it must run
 * before them, and again when the camera's view of him changes.
 */
#include "game/characters/triggers/PlayerFigure.h"

#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/view/Camera.h"
#include "engine/world/World.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {
namespace {

constexpr float BodyHeight = 0.7f, HatHeight = 1.5f;
// What is this high above his feet covers the same ground as the far side of the brim.
constexpr float BrimHeight = 2.1f;

glm::vec2 OnGround(glm::vec3 place) { return {place.x, place.z}; }

glm::vec2 MiddleOf(const CancellablePlayerTrigger& trigger) { return OnGround(trigger.TriggerCollider()->Center()); }

}  // namespace

void PlayerFigure::CoverGround(float radius, float reach) {
  const Camera* camera = Camera::Main();
  glm::vec2 covered(0);
  if (camera) {
    const glm::vec3 ray = _body->Owner().Position() + glm::vec3(0, BrimHeight, 0) - camera->Owner().Position();
    // The ray past the brim is continued to the ground. With a camera 12.6 above his feet and 10
    // away, ray.y is -10.5, so the line is 10 * 2.1 / 10.5 = 2 long. A camera no higher than the
    // brim gives no line.
    if (ray.y < 0) covered = OnGround(ray) * (BrimHeight / -ray.y);
  }
  _body->SetCoveredLine(covered, radius);
  _body->SetReach(reach);
}

glm::vec2 PlayerFigure::CoveredUpTo(float height) const { return _body->CoveredLine() * (height / BrimHeight); }

Footprint PlayerFigure::LineUpTo(float height) const {
  const Footprint feet = _body->GetFootprint();
  const glm::vec2 covered = CoveredUpTo(height);
  if (covered != glm::vec2(0)) return Footprint::Line(feet.Center, covered, feet.Bottom, feet.Top);
  // Without an offset a line has no direction, so only the middle of his feet is left.
  Footprint middle = feet;
  middle.Half = glm::vec2(0);
  return middle;
}

bool PlayerFigure::HasFeetOn(const CancellablePlayerTrigger& trigger) const {
  return trigger.TriggerCollider()->GetFootprint().Overlaps(_body->GetFootprint());
}

float PlayerFigure::DistanceToEdge(const CancellablePlayerTrigger& trigger) const {
  glm::vec2 away;
  return trigger.TriggerCollider()->GetFootprint().Distance(_body->GetFootprint().Center, away);
}

bool PlayerFigure::StandsOn(const CancellablePlayerTrigger& trigger) const {
  constexpr float Tolerance = 0.15f;  // what is solid keeps his feet off the trigger's edge
  return DistanceToEdge(trigger) <= Tolerance;
}

bool PlayerFigure::StandsWellWithin(const CancellablePlayerTrigger& trigger) const {
  constexpr float ShoeWidth = 0.2f;
  return DistanceToEdge(trigger) < -ShoeWidth;
}

bool PlayerFigure::Covers(const CancellablePlayerTrigger& trigger) const {
  return trigger.TriggerCollider()->GetFootprint().Overlaps(LineUpTo(HatHeight));
}

bool PlayerFigure::IsOn(const CancellablePlayerTrigger& trigger) const { return StandsOn(trigger) || Covers(trigger); }

bool PlayerFigure::Touches(const CancellablePlayerTrigger& trigger) const {
  if (HasFeetOn(trigger)) return true;
  // LineUpTo() would give a point here, and the width set below would stretch it along one axis
  // only.
  if (_body->CoveredLine() == glm::vec2(0)) return false;
  Footprint figure = LineUpTo(BrimHeight);
  figure.Half.y = HatRadius;
  return trigger.TriggerCollider()->GetFootprint().Overlaps(figure);
}

bool PlayerFigure::IsHiddenBy(const CancellablePlayerTrigger& trigger) const {
  constexpr float HeapHeight = 1.2f;
  // The negative height turns the line towards the camera: if 2 is covered at BrimHeight, it
  // reaches 2 * 1.2 / 2.1 = 1.14 that way.
  return trigger.TriggerCollider()->GetFootprint().Overlaps(LineUpTo(-HeapHeight));
}

bool PlayerFigure::IsBehindWall(const CancellablePlayerTrigger& trigger) const {
  constexpr float StepHeight = 0.3f;  // lower solids don't block him
  const Footprint feet = _body->GetFootprint();
  glm::vec2 away;
  const float distance = trigger.TriggerCollider()->GetFootprint().Distance(feet.Center, away);
  if (distance <= 0) return false;
  // `away` points from the trigger to him, so the negative distance leads from his feet to its
  // edge.
  const Footprint way = Footprint::Line(feet.Center, away * -distance, feet.Bottom + StepHeight, feet.Top);
  return std::ranges::any_of(World::Current().GetPhysics().SolidsAround(way.Center, distance / 2),
                             [&](const Footprint& solid) { return solid.Overlaps(way); });
}

float PlayerFigure::Miss(const CancellablePlayerTrigger& trigger) const {
  glm::vec2 away;
  return LineUpTo(HatHeight).Distance(MiddleOf(trigger), away);
}

float PlayerFigure::DistanceTo(const CancellablePlayerTrigger& trigger) const {
  constexpr float BodyWeight = 0.3f;
  const glm::vec2 body = OnGround(_body->Owner().Position()) + CoveredUpTo(BodyHeight);
  // If the line crosses the middles of two triggers, Miss() is 0 for both and his body decides:
  // 0.2 and 1 away from it give 0.06 and 0.3.
  return Miss(trigger) + BodyWeight * glm::distance(MiddleOf(trigger), body);
}

}  // namespace Tidewell
