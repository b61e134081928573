#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lets the player end what is shown to him while a PlayerInputLock is on: whoever drags, or presses a direction key,
// wants to walk, and whoever taps has seen enough. Pass Token() to what is shown. Once input is on again, the drag
// reaches the joystick by itself.
class DragToWalk {
 public:
  // Cancelling `parent` cancels Token() too.
  explicit DragToWalk(const CancellationToken& parent);
  DragToWalk(const DragToWalk&) = delete;

  CancellationToken Token() const { return _show; }
  bool HasEndedShow() const { return _hasEndedShow; }
  // Where he has tapped, if that has ended it.
  std::optional<glm::vec2> Tap() const { return _tap; }

 private:
  void Update();

  CancellationSource _show;
  std::vector<int> _earlierTouches;
  bool _hasEndedShow = false;
  std::optional<glm::vec2> _tap;
  Subscription _updates;
};

}  // namespace Tidewell
