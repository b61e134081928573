#include "game/foundation/cameras/VirtualCamera.h"

namespace Tidewell {

void VirtualCamera::DescribeFields(FieldList<VirtualCamera>& f) {
  FIELD(_priority);
  FIELD(_distance).Range(0, 140).Tip("from the target");
  FIELD(_targetOffset).Tip("from the target's position to the point at the screen centre");
  FIELD(_damping).Range(0, 10).Tip("smoothing time constant in seconds; 0 disables smoothing");
}

void VirtualCamera::SetPriority(int priority) {
  if (_priority == priority) return;
  _priority = priority;
  _priorityChanged.Send();
}

void VirtualCamera::SetTarget(SceneObject* target) {
  _target = target;
  Snap();
}

void VirtualCamera::Snap() {
  if (!_target) return;
  _focus = _target->Position() + _targetOffset;
  _shownDistance = _distance;
  LookAt(_focus, _shownDistance);
}

void VirtualCamera::Follow(float seconds) {
  if (!_target) return;
  // Exponential smoothing, so that the result does not depend on the frame rate.
  const float way = _damping > 0 ? 1 - std::exp(-seconds / _damping) : 1;
  _focus = glm::mix(_focus, _target->Position() + _targetOffset, way);
  _shownDistance = glm::mix(_shownDistance, _distance, way);
  LookAt(_focus, _shownDistance);
}

void VirtualCamera::LookAt(glm::vec3 point, float distance) {
  Owner().SetPosition(point - Owner().Forward() * distance);
}

}  // namespace Tidewell
