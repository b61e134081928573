#include "game/foundation/cameras/VirtualCamera.h"

#include "engine/view/Camera.h"
#include "game/foundation/cameras/CameraBounds.h"
#include "game/foundation/cameras/CameraFrustumUtils.h"

namespace Tidewell {

void VirtualCamera::SetPriority(int priority) {
  if (_priority == priority) return;
  _priority = priority;
  _priorityChanged.Send();
}

void VirtualCamera::SetTarget(SceneObject* target) {
  _target = target;
  Snap();
}

void VirtualCamera::Snap() { Approach(1); }

void VirtualCamera::Follow(float seconds) {
  // Exponential smoothing, so that the result does not depend on the frame rate.
  Approach(_damping > 0 ? 1 - std::exp(-seconds / _damping) : 1);
}

void VirtualCamera::Approach(float share) {
  if (!_target) return;
  // In a wider window the camera moves closer, so that it does not show ever more land beside the level.
  const float distance = _distance * std::min(1.0f, CameraFrustumUtils::WidestAspect / Camera::Aspect());
  glm::vec3 focus = _target->Position() + _targetOffset;
  if (const CameraBounds* bounds = CameraBounds::Current(); bounds && Camera::Main()) {
    CameraView view = Camera::Main()->View();
    view.Rotation = Owner().Rotation();
    view.Position = focus - Owner().Forward() * distance;
    focus += bounds->Correction(view, Camera::Aspect(), _target->Position());
  }
  _focus = glm::mix(_focus, focus, share);
  _shownDistance = glm::mix(_shownDistance, distance, share);
  LookAt(_focus, _shownDistance);
}

void VirtualCamera::LookAt(glm::vec3 point, float distance) {
  Owner().SetPosition(point - Owner().Forward() * distance);
}

}  // namespace Tidewell
