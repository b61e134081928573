#include "engine/physics/CharacterController.h"

#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "engine/world/World.h"

#include <numbers>

namespace Engine {

// The solid colliders and the ground edge that can block a circular body near its position.
class Surroundings {
 public:
  Surroundings(Physics& physics, const Footprint& body, float stepHeight, float reach)
      : _ground(physics.Ground()), _radius(body.Half.x), _solids(physics.SolidsAround(body.Center, _radius + reach)) {
    std::erase_if(_solids, [&](const Footprint& solid) {
      return solid.Top <= body.Bottom + stepHeight || solid.Bottom >= body.Top;
    });
  }

  bool IsFree(glm::vec2 place) const { return FindDeepestTouch(place).Depth <= Tolerance; }

  // Resolves overlaps iteratively, deepest penetration first. Returns false if they remain after the last iteration.
  bool PushOut(glm::vec2& place) const {
    for (int round = 0; round < 16; ++round) {
      const Touch touch = FindDeepestTouch(place);
      if (touch.Depth <= Tolerance) return true;
      place += touch.Away * touch.Depth;
    }
    return false;
  }

  // Moves by `step`, or past what is in the way. Returns false, and leaves `place` as it is, if there is no room.
  bool Advance(glm::vec2& place, glm::vec2 step) const {
    glm::vec2 next = place + step;
    const Touch touch = FindDeepestTouch(next);
    if (!PushOut(next)) return false;
    if (touch.Depth > Tolerance) Sidestep(place, step, touch, next);
    place = next;
    return true;
  }

  // Searches in rings for the nearest free position, for a character enclosed by a new building.
  bool FindFreePlace(glm::vec2& place, float reach) const {
    constexpr float Step = 0.2f;
    for (int ring = 1; static_cast<float>(ring) * Step < reach; ++ring) {
      const int count = ring * 6;
      for (int i = 0; i < count; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
        const glm::vec2 there = place + glm::vec2(std::cos(angle), std::sin(angle)) * (static_cast<float>(ring) * Step);
        if (!IsFree(there)) continue;
        place = there;
        return true;
      }
    }
    return false;
  }

 private:
  static constexpr float Tolerance = 1e-3f;

  struct Touch {
    float Depth = 0;
    glm::vec2 Away{0};
    const Footprint* Solid = nullptr;  // null for the edge of the ground
  };

  Touch FindDeepestTouch(glm::vec2 place) const {
    Touch deepest;
    auto touch = [&](float distance, glm::vec2 away, const Footprint* solid) {
      if (_radius - distance > deepest.Depth) deepest = {_radius - distance, away, solid};
    };
    glm::vec2 away;
    for (auto& solid : _solids) touch(solid.Distance(place, away), away, &solid);
    if (!_ground.IsEmpty()) touch(_ground.Distance(place, away), away, nullptr);
    return deepest;
  }

  // Pushing out alone would stop a character who walks nearly straight against a trunk or a corner. He passes it at a
  // fair speed instead; only a flat side holds him. `next` is where he would be without that.
  void Sidestep(glm::vec2 place, glm::vec2 step, const Touch& touch, glm::vec2& next) const {
    constexpr float LeastSpeed = 0.6f;  // share of the walking speed
    constexpr float Straight = 0.1f;    // sine of the angle up to which he walks straight against it
    if (touch.Solid && !IsRoundAt(*touch.Solid, place)) return;
    const float length = glm::length(step);
    glm::vec2 aside{-touch.Away.y, touch.Away.x};
    float share = glm::dot(step, aside) / length;
    if (std::abs(share) >= LeastSpeed) return;
    const bool isStraight = std::abs(share) < Straight;
    // Straight against a box: past the nearer corner.
    if (isStraight && touch.Solid && touch.Solid->Shape == ColliderShape::Box)
      share = OffsetAlongSide(*touch.Solid, place, aside);
    if (!touch.Solid) {
      const float corner = FindGroundCorner(next, touch.Away, aside);
      if (corner == 0 || (!isStraight && corner * share < 0)) return;
      share = corner;
    }
    if (share < 0) aside = -aside;
    glm::vec2 passing = place + aside * (LeastSpeed * length);
    // Not into a corner between two solids, where he would tremble.
    if (PushOut(passing) && glm::dot(passing - place, aside) > LeastSpeed * length / 2) next = passing;
  }

  // How far `place` is from the middle of the box's side that runs along `aside`. At a corner `aside` is slanted, so
  // that a projection onto it would also count half of the box's depth.
  static float OffsetAlongSide(const Footprint& box, glm::vec2 place, glm::vec2 aside) {
    glm::vec2 side = box.Right;
    if (std::abs(glm::dot(side, aside)) < 0.7f) side = {-side.y, side.x};
    return glm::dot(place - box.Center, side) * glm::sign(glm::dot(side, aside));
  }

  // Whether the outline next to `place` is curved or close to a corner.
  static bool IsRoundAt(const Footprint& solid, glm::vec2 place) {
    if (solid.Shape == ColliderShape::Circle) return true;
    const glm::vec2 offset = place - solid.Center;
    const glm::vec2 local{std::abs(glm::dot(offset, solid.Right)),
                          std::abs(glm::dot(offset, glm::vec2(-solid.Right.y, solid.Right.x)))};
    // A wall ends in a post that is thicker than the wall, and that he sees as round. Of a crate, only the middle holds him.
    const glm::vec2 cornerReach = glm::clamp(solid.Half * 0.6f, 0.2f, 0.5f);
    return glm::all(glm::greaterThan(local, solid.Half - cornerReach));
  }

  // The side, 1 or -1 along `aside`, on which the ground goes on beyond its edge close by; 0 if there is none.
  float FindGroundCorner(glm::vec2 place, glm::vec2 inward, glm::vec2 aside) const {
    // The ground ends a little before the fence that the player sees.
    constexpr float CornerReach = 0.5f, Beyond = 0.1f;
    for (const float side : {1.f, -1.f})
      if (IsFree(place + aside * (side * (CornerReach + _radius)) - inward * Beyond)) return side;
    return 0;
  }

  const GroundPlan& _ground;
  float _radius;
  std::vector<Footprint> _solids;
};

CharacterController::CharacterController() {
  _shape = ColliderShape::Circle;
  _center = {0, 0.9f, 0};
  _size = {0.6f, 1.8f, 0.6f};
  _isMoving = true;
}

Footprint CharacterController::ContactArea() const {
  const Footprint body = GetFootprint();
  if (_contactSize == glm::vec2(0)) return body;
  return {.Center = body.Center + _contactOffset, .Half = _contactSize / 2.0f, .Bottom = body.Bottom, .Top = body.Top};
}

void CharacterController::SimpleMove(glm::vec3 velocity) {
  if (!IsActiveAndEnabled()) return;
  constexpr float FarthestSearch = 40, SecondsBetweenFailedSearches = 10;
  Physics& physics = World::Current().GetPhysics();
  const Footprint body = GetFootprint();
  glm::vec2 way = glm::vec2(velocity.x, velocity.z) * Time::Delta();
  if (const float length = glm::length(way); length > FarthestSearch) way *= FarthestSearch / length;

  const Surroundings around(physics, body, _stepHeight, glm::length(way) + 1);
  glm::vec2 place = body.Center;
  if (!around.PushOut(place)) {
    place = body.Center;
    if (Time::Now() >= _nextSearchTime &&
        !Surroundings(physics, body, _stepHeight, FarthestSearch).FindFreePlace(place, FarthestSearch))
      _nextSearchTime = Time::Now() + SecondsBetweenFailedSearches;
  }
  // Sub-steps shorter than the body's radius prevent tunnelling through walls at low frame rates.
  const int steps = static_cast<int>(std::ceil(glm::length(way) / std::max(body.Half.x * 0.5f, 0.05f)));
  for (int i = 0; i < steps; ++i) {
    glm::vec2 step = way / static_cast<float>(steps);
    // At a gap slightly narrower than the body, a shorter step stops between the corners instead of entering it.
    for (int attempt = 0; attempt < 5 && !around.Advance(place, step); ++attempt) step *= 0.5f;
  }

  const glm::vec2 moved = place - body.Center;
  glm::vec3 position = Owner().Position() + glm::vec3(moved.x, 0, moved.y);
  if (auto height = physics.Ground().HeightAt(place)) position.y = *height;
  Owner().SetPosition(position);
}

}  // namespace Engine
