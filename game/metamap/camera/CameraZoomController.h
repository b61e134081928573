#pragma once
#include "engine/motion/Easing.h"
#include "game/foundation/util/Bounds.h"
#include "game/metamap/camera/Plane.h"

namespace Engine {
class Camera;
}

namespace Tidewell {

class CameraLookZone;

// Sets how wide a strip of the map the camera shows, in world units on the look plane. It changes the field of view or
// the orthographic size, never the camera's position. The limits grow with a window wider than a phone, so that it shows
// as much of the map from top to bottom as a phone does: while a lesson waits, the map can't be dragged.
class CameraZoomController : public Component {
 public:
  DECLARE_FIELDS(CameraZoomController);
  // Clamps the camera's authored width to the allowed range.
  void Initialize(const CameraLookZone& lookZone);

  // Width and height.
  glm::vec2 CurrentFrustumSize() const;
  float GetClampedFrustumWidthByObjectBounds(const Bounds& bounds) const;

  void UpdateCameraZoom(float clampedFrustumWidth);
  // A delta of 1 is the whole range; positive values zoom out.
  void ChangeZoom(float normalizedZoomDelta);
  void ZoomToObject(const Bounds& objectBounds);
  Task<> ZoomToObjectAsync(Bounds objectBounds, float timeSeconds, Ease zoomEase);

 private:
  float ClampWidth(float width) const;
  float DistanceFromLookPlane() const;

  Link<Camera> _zoomCamera;
  std::vector<Link<Camera>> _syncCameras;
  float _minFrustumWidth = 5;
  float _maxFrustumWidth = 15;
  float _zoomToObjectSizeOffset = 0;
  Plane _lookBoundsPlane;
};

}  // namespace Tidewell
