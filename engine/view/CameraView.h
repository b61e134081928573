#pragma once
#include <cstdint>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

// From where one camera looks at the world, and what it shows.
struct CameraView {
  glm::vec3 Position{0};
  glm::quat Rotation{1, 0, 0, 0};  // without it the camera looks along z
  float FieldOfView = 30;          // degrees, from the lower to the upper edge
  float OrthographicSize = 0;      // half the visible height; 0: perspective
  float Near = 1, Far = 150;
  glm::vec4 Viewport{0, 0, 1, 1};  // x, y, width, height in parts of the screen, from its lower left corner
  bool ClearDepth = true;          // an overlay that doesn't is hidden by what already stands there
  uint32_t Layers = ~0u;

  // Looks down at a point, as the farm is seen: degrees above the ground, degrees around it.
  static CameraView LookingAt(glm::vec3 target, float distance, float above, float around = 0);

  glm::mat4 ViewMatrix() const;
  glm::mat4 ProjectionMatrix(float aspect) const;

  // Places in the viewport run from (0, 0) in the lower left corner to (1, 1); z is the distance along the line of
  // sight, negative behind the camera. `aspect` is the viewport's width by its height.
  glm::vec3 WorldToViewport(glm::vec3 point, float aspect) const;
  glm::vec3 ViewportToWorld(glm::vec3 place, float aspect) const;
};

}  // namespace Engine
