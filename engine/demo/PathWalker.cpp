/*
 * Walk picks the goals and rests between them, while StepTowards advances one frame along _way and
 * plans a new path whenever the navigation build count differs from _plannedOn.
 */
#include "engine/demo/PathWalker.h"

#include "engine/core/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/world/World.h"

namespace Engine {

Task<> PathWalker::Walk(CancellationToken token) {
  for (std::size_t next = 0;; next = (next + 1) % _places.size()) {
    // Forces a new plan, since _way still belongs to the previous goal.
    _plannedOn = -1;
    _animator->SetFloat("moveSpeed", 1);
    while (!StepTowards(_places[next]->Position())) co_await NextFrame(token);
    _animator->SetFloat("moveSpeed", -1);
    co_await Seconds(Random::Range(0.3f, 1.2f), token);
  }
}

bool PathWalker::StepTowards(glm::vec3 goal) {
  constexpr float DegreesPerSecond = 540;
  auto& navigation = World::Current().GetNavigation();
  if (_plannedOn != navigation.BuildCount()) {
    // The navigation data was rebuilt, so the path may be blocked.
    _way = navigation.FindPath(Owner().Position(), goal).Corners;
    _plannedOn = navigation.BuildCount();
  }
  float left = _speed * Time::Delta();
  // Movement left over at a corner goes into the next stretch: with 0.2 units for this frame and a
  // corner 0.05 away, 0.15 remain.
  while (!_way.empty()) {
    const glm::vec3 toCorner = _way.front() - Owner().Position();
    const float distance = glm::length(toCorner);
    if (distance > left) {
      Owner().SetPosition(Owner().Position() + toCorner / distance * left);
      Owner().SetRotation(RotateTowards(Owner().Rotation(), LookRotation(toCorner), DegreesPerSecond * Time::Delta()));
      return false;
    }
    Owner().SetPosition(_way.front());
    left -= distance;
    _way.erase(_way.begin());
  }
  return true;
}

}  // namespace Engine
