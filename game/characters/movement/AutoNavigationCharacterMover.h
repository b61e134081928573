#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacter;
class Navigator;

// Walks somebody to a place, around everything that stands in the way. A new walk ends the one before.
class AutoNavigationCharacterMover : public Component {
 public:
  FIELDS(AutoNavigationCharacterMover);
  void Construct(Navigator& navigator) { _navigator = &navigator; }
  // For good.
  void Dispose() { _isDisposed = true; }

  // Ends on arrival, or, without an error, when the token is cancelled or the character is gone.
  Task<> RunAsync(glm::vec3 target, CancellationToken movingToken);
  // Looks for a new way to the same place, because something has been built or removed.
  void RecalculateRote();

 private:
  void PlanPath();
  // Towards the next corner. True: has arrived.
  bool Walk();

  Link<BaseCharacter> _baseCharacter;
  float _distanceToAcceptPathCorner = 0.1f;
  float _distanceToAcceptEndPath = 0.02f;

  Navigator* _navigator = nullptr;
  std::vector<glm::vec3> _currentPath;
  std::size_t _nextCorner = 0;
  std::optional<glm::vec3> _target;
  int _walkCount = 0;
  bool _isDisposed = false;
};

}  // namespace Tidewell
