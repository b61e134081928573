#pragma once
#include "engine/motion/Easing.h"
#include "engine/world/World.h"
#include "game/foundation/util/Bounds.h"
#include "game/metamap/camera/Plane.h"

namespace Engine {
class Camera;
}

namespace Tidewell {

class CameraLookZone;

// Moves the map's camera on a fixed plane without rotating it, keeping its look point inside the look zone.
class CameraPositionController : public Component {
 public:
  enum class Space { Self, World };

  DECLARE_FIELDS(CameraPositionController);
  // The planes and bounds are taken once, here.
  void Initialize(const CameraLookZone& lookZone);

  glm::vec3 CurrentPosition() const;
  glm::vec3 TransformVector(glm::vec3 localVector) const;
  glm::vec3 GetClampedCameraPositionByLookPoint(glm::vec3 desiredLookPoint) const;
  glm::vec3 GetClampedCameraPosition(glm::vec3 desiredCameraPosition) const;

  void UpdateCameraPositionToLookAt(glm::vec3 desiredLookPoint);
  Task<> UpdateCameraPositionToLookAtAsync(glm::vec3 desiredLookPoint, float timeSeconds, Ease moveEase);
  void UpdateCameraPositionClamped(glm::vec3 desiredCameraPosition);
  void UpdateCameraPositionUnclamped(glm::vec3 cameraPosition);

 private:
  SceneObject& CameraTransform() const;

  Link<Camera> _targetCamera;
  glm::vec3 _cameraMovementPlaneNormal{0, 0, 1};
  Space _cameraMovementPlaneNormalSpace = Space::Self;

  Plane _cameraMovementPlane;
  Bounds _lookBounds;
  Plane _lookBoundsPlane;
};
ENUM_NAMES(CameraPositionController::Space, Self, World)

}  // namespace Tidewell
