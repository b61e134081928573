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
    // Between two solids, being pushed out of both may throw him back. He would return in the next frame, and so on.
    if (glm::dot(next - place, step) < 0) next = place;
    if (touch.Depth > Tolerance) Sidestep(place, step, touch.Away, next);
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
  };

  Touch FindDeepestTouch(glm::vec2 place) const {
    Touch deepest;
    auto touch = [&](float distance, glm::vec2 away) {
      if (_radius - distance > deepest.Depth) deepest = {_radius - distance, away};
    };
    glm::vec2 away;
    for (auto& solid : _solids) touch(solid.Distance(place, away), away);
    if (!_ground.IsEmpty()) touch(_ground.Distance(place, away), away);
    return deepest;
  }

  // Pushing out alone would stop a character who walks nearly straight against a post or a corner. If the way ahead is
  // free close beside him, he passes there at a fair speed instead. `next` is where he would be without that: beside
  // the obstacle, which `place` may be a long step away from.
  void Sidestep(glm::vec2 place, glm::vec2 step, glm::vec2 away, glm::vec2& next) const {
    constexpr float LeastSpeed = 0.6f;              // share of the walking speed
    constexpr float Straight = 0.1f;                // sine of the angle up to which he may pass on either side
    constexpr float Farthest = 0.42f, Step = 0.1f;  // how far beside his body the way may be
    constexpr float Ahead = 0.1f;
    const float length = glm::length(step);
    const glm::vec2 right(-away.y, away.x);
    const float sideways = glm::dot(step, right) / length;
    if (std::abs(sideways) >= LeastSpeed) return;
    for (float aside = 0; aside <= _radius + Farthest; aside += Step)
      for (const float side : {1.f, -1.f}) {
        // Never back against his own direction.
        if (side * sideways < -Straight || !IsFree(next + right * (side * aside) - away * Ahead)) continue;
        glm::vec2 passing = place + right * (side * LeastSpeed * length);
        if (PushOut(passing)) next = passing;
        return;
      }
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
