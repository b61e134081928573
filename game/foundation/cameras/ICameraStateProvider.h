#pragma once

namespace Engine {
class Camera;
}

namespace Tidewell {

// How a module's world is seen at the moment.
struct ICameraStateProvider {
  virtual ~ICameraStateProvider() = default;
  virtual Engine::Camera& WorldCamera() const = 0;
  // On its way from one view to another.
  virtual bool IsBlending() const = 0;
};

}  // namespace Tidewell
