#pragma once
#include "engine/core/Color.h"
#include "engine/navigation/Navigation.h"
#include "game/Game.h"

namespace Tidewell {

class BaseCharacter;
class Navigator;

// Walks somebody to a place, around everything that stands in the way. One walk at a time: whoever starts another one
// cancels the first.
class AutoNavigationCharacterMover : public Component {
 public:
  FIELDS(AutoNavigationCharacterMover);
  void Construct(Navigator& navigator);
  // For good.
  void Dispose();

  // Ends on arrival, or, without an error, when the token is cancelled or the character is gone.
  Task<> RunAsync(glm::vec3 target, CancellationToken movingToken);
  // Looks for a new way to the same place, because something has been built or removed.
  void RecalculateRote();

 private:
  Task<> WalkCorners(NavigationPath path, CancellationToken token);

  Link<BaseCharacter> _baseCharacter;
  float _distanceToAcceptPathCorner = 0.15f;
  float _distanceToAcceptEndPath = 0.05f;

  Navigator* _navigator = nullptr;
  std::optional<glm::vec3> _target;
  Completion<bool> _moveTask;  // true: has arrived
  CancellationSource _innerCts;
  CancellationToken _outerToken;
  CancellationSource _disposedObjectCts;
};

}  // namespace Tidewell
