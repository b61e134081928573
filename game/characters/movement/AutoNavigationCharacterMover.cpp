#include "game/characters/movement/AutoNavigationCharacterMover.h"

#include "engine/world/UncachedPosition.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/BaseCharacter.h"
#include "game/foundation/session/Navigator.h"

namespace Tidewell {

void AutoNavigationCharacterMover::DescribeFields(FieldList<AutoNavigationCharacterMover>& f) {
  FIELD(_baseCharacter).Name("baseCharacter").Required();
  FIELD(_distanceToAcceptPathCorner).Name("distanceToAcceptPathCorner").Range(0.001, 10);
  FIELD(_distanceToAcceptEndPath).Name("distanceToAcceptEndPath").Range(0.001, 10);
}

Task<> AutoNavigationCharacterMover::RunAsync(glm::vec3 target, CancellationToken movingToken) {
  const int walk = ++_walkCount;
  _target = target;
  PlanPath();
  // Checking the link in every frame would cost a cache miss a character.
  const Ref<BaseCharacter> character = &*_baseCharacter;
  character->StartMove();
  if (_currentPath.empty()) {
    CoreLogger::LogError("AutoNavigationCharacterMover", "There is no way for " + Owner().Name());
    co_await NextFrame();  // or a caller that retries in a loop would never yield
  }
  // An interrupted move does not call EndMove, because another move usually follows at once.
  const auto isStopped = [&] {
    return movingToken.IsCancelled() || _isDisposed || !IsAlive() || !character->IsAlive() || walk != _walkCount;
  };
  // Polling a condition is cheaper than resuming this task in every frame.
  const auto hasEnded = [&] { return isStopped() || Walk(*character); };
  co_await WaitUntil(std::ref(hasEnded));
  if (walk != _walkCount) co_return;
  _target.reset();
  if (!isStopped()) character->EndMove();
}

void AutoNavigationCharacterMover::RecalculateRote() {
  if (_target) PlanPath();
}

void AutoNavigationCharacterMover::PlanPath() {
  _currentPath = _navigator->PreparePath(Owner().Position(), *_target).Corners;
  HeadFor(0);
}

void AutoNavigationCharacterMover::HeadFor(std::size_t corner) {
  _nextCorner = corner;
  if (corner < _currentPath.size()) _corner = _currentPath[corner];
}

bool AutoNavigationCharacterMover::Walk(BaseCharacter& character) {
  const glm::vec3 position = UncachedPosition(Owner());
  for (; _nextCorner < _currentPath.size(); HeadFor(_nextCorner + 1)) {
    glm::vec3 way = _corner - position;
    way.y = 0;
    const float distance = glm::length(way);
    const bool isLast = _nextCorner + 1 == _currentPath.size();
    if (distance < (isLast ? _distanceToAcceptEndPath : _distanceToAcceptPathCorner)) continue;
    // Limit the step to the remaining distance, or long frames would oscillate around the corner.
    const float step = character.SpeedMovement() * Time::Delta();
    character.Move(way / std::max(distance, step), Time::Delta());
    return false;
  }
  return true;
}

}  // namespace Tidewell
