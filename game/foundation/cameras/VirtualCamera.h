#pragma once
#include "game/Game.h"

namespace Tidewell {

// A view that the real camera can take. The one with the highest priority is live. With a target it looks at that from
// a distance along its own direction, which never changes; otherwise it stays where it is put.
class VirtualCamera : public Component {
 public:
  FIELDS(VirtualCamera);

  int Priority() const { return _priority; }
  void SetPriority(int priority);
  const Signal& PriorityChanged() const { return _priorityChanged; }

  void SetTarget(SceneObject* target);
  float Distance() const { return _distance; }
  void SetDistance(float distance) { _distance = distance; }

  // Once a frame.
  void Follow(float seconds);
  // Looks at a point at once, and stays there unless it has a target.
  void LookAt(glm::vec3 point, float distance);

 private:
  void Snap();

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
