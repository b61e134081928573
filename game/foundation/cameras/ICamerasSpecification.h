#pragma once

namespace Tidewell {

class CameraRigController;
class LookAtCamera;

// The cameras of the farm.
struct ICamerasSpecification {
  virtual ~ICamerasSpecification() = default;
  virtual CameraRigController& CameraController() const = 0;
  // They are turned like the camera, every frame.
  virtual void AddLookAtCameraListener(LookAtCamera& listener) = 0;
  virtual void RemoveLookAtCameraListener(LookAtCamera& listener) = 0;
};

}  // namespace Tidewell
