#pragma once

namespace Tidewell {

class CameraRigController;
class LookAtCamera;

// Access to the level's camera rig.
struct ICamerasSpecification {
  virtual ~ICamerasSpecification() = default;
  virtual CameraRigController& CameraController() const = 0;
  // Listeners get the camera's rotation every frame. They are not owned and must remove themselves.
  virtual void AddLookAtCameraListener(LookAtCamera& listener) = 0;
  virtual void RemoveLookAtCameraListener(LookAtCamera& listener) = 0;
};

}  // namespace Tidewell
