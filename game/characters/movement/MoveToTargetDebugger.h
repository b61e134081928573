#pragma once
#include "game/Game.h"

namespace Tidewell {

class AutoNavigationCharacterMover;

// Sends somebody to a marker, to try out a way.
class MoveToTargetDebugger : public Component {
 public:
  FIELDS(MoveToTargetDebugger);
  void Run();

 private:
  Link<AutoNavigationCharacterMover> _autoNavigationCharacterMover;
  Link<SceneObject> _target;
  CancellationSource _cts;
};

}  // namespace Tidewell
