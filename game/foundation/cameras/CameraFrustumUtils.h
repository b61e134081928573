#pragma once
#include <cmath>

#include <glm/glm.hpp>

namespace Tidewell {

// Converts between camera settings and the visible width and height in world units. Angles are in degrees.
struct CameraFrustumUtils {
  // Width to height of the widest window for which the levels' cameras are set up. In a wider one they move closer.
  static constexpr float WidestAspect = 1.3f;

  static glm::vec2 GetOrthoFrustumSize(float orthographicSize, float cameraAspect) {
    return {2 * orthographicSize * cameraAspect, 2 * orthographicSize};
  }
  static float GetOrthoSizeByFrustum(float frustumHeight) { return frustumHeight / 2; }
  static glm::vec2 GetPerspectiveFrustumSize(float fieldOfView, float cameraAspect, float frustumDistance) {
    const float height = 2 * frustumDistance * std::tan(glm::radians(fieldOfView) / 2);
    return {height * cameraAspect, height};
  }
  static float GetFieldOfViewByFrustum(float frustumHeight, float frustumDistance) {
    return glm::degrees(2 * std::atan(frustumHeight / 2 / frustumDistance));
  }
};

}  // namespace Tidewell
