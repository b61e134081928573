#pragma once
#include "game/Game.h"

namespace Tidewell {

// A camera pose that CameraRigBrain can blend to; the one with the highest priority is live. It follows its target, if
// any, at a distance, keeping its own rotation and staying within the CameraBounds.
class VirtualCamera : public Component {
 public:
  FIELDS(VirtualCamera) {
    FIELD(_priority);
    FIELD(_distance).Range(0, 140).Tip("from the target");
    FIELD(_targetOffset).Tip("from the target's position to the point at the screen centre");
    FIELD(_damping).Range(0, 10).Tip("smoothing time constant in seconds; 0 disables smoothing");
  }

  int Priority() const { return _priority; }
  void SetPriority(int priority);
  const Signal& PriorityChanged() const { return _priorityChanged; }

  void SetTarget(SceneObject* target);
  float Distance() const { return _distance; }
  void SetDistance(float distance) { _distance = distance; }

  // Advances the smoothing towards the target. Call once per frame.
  void Follow(float seconds);
  // Moves immediately to look at `point`. A target overrides this on the next Follow().
  void LookAt(glm::vec3 point, float distance);

 private:
  void Snap();
  // `share` is how much of the way to the wanted pose is covered, from 0 to 1.
  void Approach(float share);

  int _priority = 0;
  float _distance = 40;
  glm::vec3 _targetOffset{0};
  float _damping = 0;
  Signal _priorityChanged;
  Weak<SceneObject> _target;
  glm::vec3 _focus{0};
  float _shownDistance = 40;
};

}  // namespace Tidewell
