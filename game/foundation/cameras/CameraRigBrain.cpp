#include "game/foundation/cameras/CameraRigBrain.h"

namespace Tidewell {

void CameraRigBrain::Created() {
  // A broken link would throw at every change of priority, also in the destructors that give a camera back.
  std::erase_if(_virtualCameras, [](const auto& camera) { return !camera; });
  for (auto& camera : _virtualCameras) _priorities += camera->PriorityChanged().Subscribe([this] { Choose(); });
  Choose();
}

void CameraRigBrain::Choose() {
  // A far flight is slower, so that the player sees where it leads and finds the way himself.
  constexpr float UsualDistance = 25, LongestFactor = 2;
  VirtualCamera* best = _live.Get();  // on equal priority the live camera stays
  for (auto& camera : _virtualCameras)
    if (!best || camera->Priority() > best->Priority()) best = camera.Get();
  if (best == _live.Get()) return;
  if (const Weak<VirtualCamera> before = std::exchange(_live, Weak<VirtualCamera>(best))) {
    // In the first frame of a level, the world camera has not been moved to the live one yet.
    const SceneObject& from = IsBlending() ? _worldCamera->Owner() : before->Owner();
    _fromPosition = from.Position();
    _fromRotation = from.Rotation();
    const float distance = glm::distance(_fromPosition, _live->Owner().Position());
    _blendLeft = _activeDuration = _blendDuration * std::clamp(distance / UsualDistance, 1.0f, LongestFactor);
  }
}

void CameraRigBrain::LateUpdate() {
  for (auto& camera : _virtualCameras) camera->Follow(Time::Delta());
  if (!_live) return;
  _blendLeft = std::max(0.0f, _blendLeft - Time::Delta());
  const float way = IsBlending() ? EaseFunction(_blendEase)(1 - _blendLeft / _activeDuration) : 1;
  SceneObject& shown = _worldCamera->Owner();
  shown.SetRotation(glm::slerp(_fromRotation, _live->Owner().Rotation(), way));
  shown.SetPosition(glm::mix(_fromPosition, _live->Owner().Position(), way));
}

}  // namespace Tidewell
