#include "game/metamap/camera/DragGestureCameraMover.h"

#include "engine/input/PointerHandlers.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/metamap/camera/CameraControlsConfig.h"
#include "game/metamap/camera/CameraPositionController.h"
#include "game/metamap/camera/CameraZoomController.h"

namespace Tidewell {

namespace {

constexpr float StopDistance = 0.1f;

// One step of the exact solution of a critically damped spring, so the result does not depend on the frame rate.
glm::vec3 SmoothDamp(glm::vec3 position, glm::vec3 target, glm::vec3& velocity, float smoothTime, float deltaTime) {
  const float frequency = 2 / smoothTime;
  const float decay = std::exp(-frequency * deltaTime);
  const glm::vec3 offset = position - target;
  const glm::vec3 impulse = (velocity + frequency * offset) * deltaTime;
  velocity = (velocity - frequency * impulse) * decay;
  return target + (offset + impulse) * decay;
}

}  // namespace

void DragGestureCameraMover::Construct(CameraZoomController& zoomController,
                                       CameraPositionController& positionController,
                                       WorldToUIConverter& worldToUIConverter, const CameraControlsConfig& config) {
  _camZoomController = &zoomController;
  _camPositionController = &positionController;
  _worldToUIConverter = &worldToUIConverter;
  _dragSmoothTime = config.CameraDragSmoothTime;
}

bool DragGestureCameraMover::OnPress() {
  if (!_camTargetPos) return false;
  _camTargetPos.reset();
  _dragVelocity = glm::vec3(0);  // or the next drag would first move the camera on in the old direction
  return true;
}

void DragGestureCameraMover::OnDragStart(const PointerEvent& eventData) {
  if (++_activePointers > 1) {
    _camRawTargetPos = _camTargetPos = std::nullopt;
    return;
  }
  _previousDragPos = eventData.Position;
  _camRawTargetPos = _camTargetPos = _lastCameraPos = _camPositionController->CurrentPosition();
}

void DragGestureCameraMover::OnDrag(const PointerEvent& eventData) {
  if (!_camRawTargetPos) return;
  const glm::vec2 delta = eventData.Position - std::exchange(_previousDragPos, eventData.Position);
  const glm::vec2 offset = -_worldToUIConverter->ScreenToViewport(delta) * _camZoomController->CurrentFrustumSize();
  *_camRawTargetPos += _camPositionController->TransformVector({offset, 0});
  _camTargetPos = _camPositionController->GetClampedCameraPosition(*_camRawTargetPos);
}

void DragGestureCameraMover::OnDragEnd(const PointerEvent&) {
  --_activePointers;
  _camRawTargetPos.reset();
}

void DragGestureCameraMover::Tick() {
  if (!_camTargetPos) return;
  const glm::vec3 position = _camPositionController->CurrentPosition();
  // A focus that starts during the glide wins. Otherwise the camera would glide back when the focus ends.
  const bool wasMovedByFocus = position != _lastCameraPos;
  if (wasMovedByFocus || glm::distance(position, *_camTargetPos) < StopDistance) return _camTargetPos.reset();
  _camPositionController->UpdateCameraPositionClamped(
      SmoothDamp(position, *_camTargetPos, _dragVelocity, _dragSmoothTime, Time::Delta()));
  _lastCameraPos = _camPositionController->CurrentPosition();
}

}  // namespace Tidewell
