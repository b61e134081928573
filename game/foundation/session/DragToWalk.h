#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lets the player end what is shown to him while a PlayerInputLock is on: whoever drags, or presses a direction key,
// wants to walk. Pass Token() to what is shown. Once input is on again, the drag reaches the joystick by itself.
class DragToWalk {
 public:
  // Cancelling `parent` cancels Token() too.
  explicit DragToWalk(const CancellationToken& parent);
  DragToWalk(const DragToWalk&) = delete;

  CancellationToken Token() const { return _show; }
  bool HasBegun() const { return _hasBegun; }

 private:
  void Update();

  CancellationSource _show;
  std::vector<int> _earlierTouches;
  bool _hasBegun = false;
  Subscription _updates;
};

}  // namespace Tidewell
