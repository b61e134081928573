#pragma once

namespace Engine {
class Camera;
}

namespace Tidewell {

// Read access to the current module's world camera.
struct ICameraStateProvider {
  virtual ~ICameraStateProvider() = default;
  virtual Engine::Camera& WorldCamera() const = 0;
  // True while the camera moves between two views.
  virtual bool IsBlending() const = 0;
};

}  // namespace Tidewell
