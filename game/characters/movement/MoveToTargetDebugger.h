#pragma once
#include "game/Game.h"

namespace Tidewell {

class AutoNavigationCharacterMover;

// Debugging aid: sends a character to a target object to test navigation.
class MoveToTargetDebugger : public Component {
 public:
  DECLARE_FIELDS(MoveToTargetDebugger);
  void Run();

 private:
  Link<AutoNavigationCharacterMover> _autoNavigationCharacterMover;
  Link<SceneObject> _target;
  CancellationSource _cts;
};

}  // namespace Tidewell
