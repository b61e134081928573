#pragma once
#include "game/Game.h"

namespace Tidewell {

// A view that the real camera can take. Of all that are switched on, the one with the highest priority is live.
// With a target it looks at that from a fixed distance along its own direction; otherwise it stays where it is put.
class VirtualCamera : public Component {
 public:
  FIELDS(VirtualCamera) {
    FIELD(_priority);
    FIELD(_distance).Range(0, 1000).Tip("from the target");
    FIELD(_targetOffset).Tip("from the target's feet to the point in the middle of the picture");
    FIELD(_damping).Range(0, 10).Tip("seconds in which it catches up with a target that moves on");
  }

  int Priority() const { return _priority; }
  void SetPriority(int priority);
  void SetTarget(SceneObject* target);
  float Distance() const { return _distance; }
  void SetDistance(float distance) { _distance = distance; }

  // Follows the target; the brain asks for it once a frame.
  void Follow(float seconds);
  // Back at once to where the target is, however far that may be.
  void Snap();

 private:
  int _priority = 0;
  float _distance = 40;
  glm::vec3 _targetOffset{0};
  float _damping = 0;
  Weak<SceneObject> _target;
  glm::vec3 _focus{0};
  float _shownDistance = 40;
};

}  // namespace Tidewell
