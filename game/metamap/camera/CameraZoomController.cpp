/*
 * Expresses zoom as the width of the view on the look plane, whichever projection the camera uses.
 * Requests are turned into a width and clamped, and UpdateCameraZoom() converts that width into an
 * orthographic size or a field of view. The synchronised cameras receive the same value as the
 * main one. Initialize() must come first, because it supplies the plane from which perspective
 * distances are measured.
 */
#include "game/metamap/camera/CameraZoomController.h"

#include "engine/motion/Tween.h"
#include "engine/view/Camera.h"
#include "game/foundation/cameras/CameraFrustumUtils.h"
#include "game/metamap/camera/CameraLookZone.h"

#include <limits>

namespace Tidewell {
namespace {

// By how much the limits grow.
float Widening() {
  constexpr float PhoneAspect = 9.0f / 16;
  // An aspect of 3:4 gives 0.75 / 0.5625, about 1.33, while 9:16 and anything narrower give 1.
  return std::max(1.0f, Camera::Aspect() / PhoneAspect);
}

}  // namespace

void CameraZoomController::DescribeFields(FieldList<CameraZoomController>& f) {
  FIELD(_zoomCamera).Required();
  FIELD(_syncCameras);
  FIELD(_minFrustumWidth).Range(0.1, 1000);
  FIELD(_maxFrustumWidth).Range(0.1, 1000);
  FIELD(_zoomToObjectSizeOffset).Range(-0.5, 0.5).Tip("relative margin when zooming to fit a box");
}

void CameraZoomController::Initialize(const CameraLookZone& lookZone) {
  // Stored before the width is read, since a perspective camera's width depends on the distance to
  // this plane.
  _lookBoundsPlane = lookZone.LookPlane();
  const float width = CurrentFrustumSize().x;
  if (ClampWidth(width) != width) UpdateCameraZoom(ClampWidth(width));
}

float CameraZoomController::ClampWidth(float width) const {
  // Both limits grow together: at a factor of 1.33, limits of 6 and 12 become about 8 and 16.
  return glm::clamp(width, _minFrustumWidth * Widening(), _maxFrustumWidth * Widening());
}

float CameraZoomController::DistanceFromLookPlane() const {
  const SceneObject& camera = _zoomCamera->Owner();
  return _lookBoundsPlane.DistanceAlong(camera.Position(), camera.Forward());
}

// Measured on every call, because the window's aspect can change.
glm::vec2 CameraZoomController::CurrentFrustumSize() const {
  // A positive orthographic size is what marks the camera as orthographic.
  if (_zoomCamera->OrthographicSize() > 0)
    return CameraFrustumUtils::GetOrthoFrustumSize(_zoomCamera->OrthographicSize(), Camera::Aspect());
  return CameraFrustumUtils::GetPerspectiveFrustumSize(_zoomCamera->FieldOfView(), Camera::Aspect(),
                                                       DistanceFromLookPlane());
}

float CameraZoomController::GetClampedFrustumWidthByObjectBounds(const Bounds& bounds) const {
  const glm::vec3 right = _zoomCamera->Owner().Right(), forward = _zoomCamera->Owner().Forward();
  glm::vec3 across(0);
  // Collects the box's size along those world axes that the camera's right vector touches; the
  // epsilon ignores rounding noise. Looking straight down with right along x, a box of (4, 1, 6)
  // gives (4, 0, 0). With right turned diagonally between x and z it gives (4, 0, 6), a length of
  // about 7.2.
  for (int axis = 0; axis < 3; ++axis)
    if (std::abs(right[axis]) > std::numeric_limits<float>::epsilon()) across[axis] = bounds.size[axis];
  // Removes the part that points into the depth of the view, which adds nothing to the width on
  // screen.
  across -= forward * glm::dot(across, forward);
  // A length of 4 with an offset of 0.1 asks for 4.4 at 9:16. On wider screens the factor cancels
  // the aspect in the later division, so the visible height stays the same until a limit applies.
  return ClampWidth(glm::length(across) * (1 + _zoomToObjectSizeOffset) * Widening());
}

void CameraZoomController::UpdateCameraZoom(float clampedFrustumWidth) {
  const float height = clampedFrustumWidth / Camera::Aspect();
  // Mode and distance come from the main camera, also for the synchronised ones, so they all get
  // the same setting.
  const bool isOrthographic = _zoomCamera->OrthographicSize() > 0;
  const auto apply = [&](Camera& camera) {
    if (isOrthographic)
      camera.SetOrthographicSize(CameraFrustumUtils::GetOrthoSizeByFrustum(height));
    else
      camera.SetFieldOfView(CameraFrustumUtils::GetFieldOfViewByFrustum(height, DistanceFromLookPlane()));
  };
  apply(*_zoomCamera);
  for (const auto& camera : _syncCameras) apply(*camera);
}

void CameraZoomController::ChangeZoom(float normalizedZoomDelta) {
  const float range = (_maxFrustumWidth - _minFrustumWidth) * Widening();
  // A positive delta widens the view. With limits of 6 and 12 and no widening, a delta of 0.1 adds
  // 0.6.
  UpdateCameraZoom(ClampWidth(CurrentFrustumSize().x + normalizedZoomDelta * range));
}

void CameraZoomController::ZoomToObject(const Bounds& objectBounds) {
  UpdateCameraZoom(GetClampedFrustumWidthByObjectBounds(objectBounds));
}

Task<> CameraZoomController::ZoomToObjectAsync(Bounds objectBounds, float timeSeconds, Ease zoomEase) {
  const float target = GetClampedFrustumWidthByObjectBounds(objectBounds);
  // The tween runs over the width, and each step converts it using the distance at that moment, so
  // it stays right while the camera is moving too.
  co_await Tween::Value<float>(*this, CurrentFrustumSize().x, target, timeSeconds, [this](float width) {
    UpdateCameraZoom(width);
  }).SetEase(zoomEase);
}

}  // namespace Tidewell
