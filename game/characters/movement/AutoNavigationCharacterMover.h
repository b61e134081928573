#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacter;
class Navigator;

// Moves a character along a path found by the Navigator. A new RunAsync call ends the previous one.
class AutoNavigationCharacterMover : public Component {
 public:
  DECLARE_FIELDS(AutoNavigationCharacterMover);
  void Construct(Navigator& navigator) { _navigator = &navigator; }
  // Ends the current move and all later ones.
  void Dispose() { _isDisposed = true; }

  // Completes on arrival. Returns normally when the token is cancelled or the character is destroyed.
  Task<> RunAsync(glm::vec3 target, CancellationToken movingToken);
  // Plans a new path to the current target. Call after an obstacle was added or removed.
  void RecalculateRote();

 private:
  void PlanPath();
  void HeadFor(std::size_t corner);
  // Moves `character` one step towards the next corner. Returns true on arrival.
  bool Walk(BaseCharacter& character);

  // The members that a walk reads in every frame come first and side by side, to need few cache lines a character.
  int _walkCount = 0;
  bool _isDisposed = false;
  float _distanceToAcceptPathCorner = 0.1f;
  float _distanceToAcceptEndPath = 0.02f;
  glm::vec3 _corner{0};  // a copy of the next corner
  std::size_t _nextCorner = 0;
  std::vector<glm::vec3> _currentPath;

  Link<BaseCharacter> _baseCharacter;
  std::optional<glm::vec3> _target;
  Navigator* _navigator = nullptr;
};

}  // namespace Tidewell
