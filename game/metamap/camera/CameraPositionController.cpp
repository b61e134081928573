/*
 * Converts between camera positions and the points they look at, using two planes fixed by
 * Initialize(). Limits are set on the look point, not on the camera: the point is clamped to the
 * look box and then traced back against the view direction to the movement plane. Both the
 * immediate and the eased moves get their destination this way. Initialize() must come first, with
 * the camera already in its starting place and rotation.
 */
#include "game/metamap/camera/CameraPositionController.h"

#include "engine/motion/Tween.h"
#include "engine/view/Camera.h"
#include "game/metamap/camera/CameraLookZone.h"

namespace Tidewell {

void CameraPositionController::DescribeFields(FieldList<CameraPositionController>& f) {
  FIELD(_targetCamera).Required();
  FIELD(_cameraMovementPlaneNormal).Range(-1, 1);
  FIELD(_cameraMovementPlaneNormalSpace);
}

void CameraPositionController::Initialize(const CameraLookZone& lookZone) {
  _lookBounds = lookZone.GetLookBounds();
  _lookBoundsPlane = lookZone.LookPlane();
  const bool isLocal = _cameraMovementPlaneNormalSpace == Space::Self;
  // The movement plane passes through the camera's present position. A normal in Self space is
  // turned with the camera, while one in World space is taken as it stands.
  _cameraMovementPlane = {CurrentPosition(), isLocal ? CameraTransform().Rotation() * _cameraMovementPlaneNormal
                                                     : _cameraMovementPlaneNormal};
}

SceneObject& CameraPositionController::CameraTransform() const { return _targetCamera->Owner(); }

glm::vec3 CameraPositionController::CurrentPosition() const { return CameraTransform().Position(); }

glm::vec3 CameraPositionController::TransformVector(glm::vec3 localVector) const {
  // The zero as fourth component leaves out the camera's translation, so this suits directions and
  // offsets but not points.
  return CameraTransform().WorldMatrix() * glm::vec4(localVector, 0);
}

glm::vec3 CameraPositionController::GetClampedCameraPositionByLookPoint(glm::vec3 desiredLookPoint) const {
  // Each axis is clamped separately: with a box from -10 to 10 in x, a point at x = 14 moves to 10
  // and keeps its other coordinates if they are inside.
  const glm::vec3 lookPoint = glm::clamp(desiredLookPoint, _lookBounds.Min(), _lookBounds.Max());
  // For a camera looking straight down from a plane at height 20, the look point (3, 0, 4) gives
  // the position (3, 20, 4). The view direction must not run parallel to the plane.
  return _cameraMovementPlane.Intersect(lookPoint, -CameraTransform().Forward());
}

glm::vec3 CameraPositionController::GetClampedCameraPosition(glm::vec3 desiredCameraPosition) const {
  // A position on the movement plane whose look point is inside the box comes back unchanged. One
  // off the plane is slid onto it along the view direction.
  return GetClampedCameraPositionByLookPoint(
      _lookBoundsPlane.Intersect(desiredCameraPosition, CameraTransform().Forward()));
}

void CameraPositionController::UpdateCameraPositionToLookAt(glm::vec3 desiredLookPoint) {
  UpdateCameraPositionUnclamped(GetClampedCameraPositionByLookPoint(desiredLookPoint));
}

Task<> CameraPositionController::UpdateCameraPositionToLookAtAsync(glm::vec3 desiredLookPoint, float timeSeconds,
                                                                   Ease moveEase) {
  // The destination is clamped once, before the tween starts; the steps on the way are not.
  co_await Tween::Move(CameraTransform(), GetClampedCameraPositionByLookPoint(desiredLookPoint), timeSeconds)
      .SetEase(moveEase);
}

void CameraPositionController::UpdateCameraPositionClamped(glm::vec3 desiredCameraPosition) {
  UpdateCameraPositionUnclamped(GetClampedCameraPosition(desiredCameraPosition));
}

void CameraPositionController::UpdateCameraPositionUnclamped(glm::vec3 cameraPosition) {
  // Applies no limits, so callers that need them must clamp first, as the two methods above do.
  CameraTransform().SetPosition(cameraPosition);
}

}  // namespace Tidewell
