#pragma once
#include <cstdint>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

// A camera's pose and projection as plain data.
struct CameraView {
  glm::vec3 Position{0};
  glm::quat Rotation{1, 0, 0, 0};  // the identity looks along +z
  float FieldOfView = 30;          // vertical, in degrees
  float OrthographicSize = 0;      // half the visible height; 0: perspective
  float Near = 1, Far = 150;
  glm::vec4 Viewport{0, 0, 1, 1};  // x, y, width, height as fractions of the screen, from the lower left
  bool ClearDepth = true;          // if false, an overlay is depth-tested against the earlier cameras
  uint32_t Layers = ~0u;

  // A camera aimed at `target`. `above` is the pitch and `around` the yaw, in degrees.
  static CameraView LookingAt(glm::vec3 target, float distance, float above, float around = 0);

  glm::mat4 ViewMatrix() const;
  glm::mat4 ProjectionMatrix(float aspect) const;

  // Viewport coordinates run from (0, 0) at the lower left to (1, 1); z is the distance along the view direction,
  // negative behind the camera. `aspect` is the viewport's width divided by its height.
  glm::vec3 WorldToViewport(glm::vec3 point, float aspect) const;
  glm::vec3 ViewportToWorld(glm::vec3 place, float aspect) const;
  // Where the ray through `place` meets the plane y = `height`; its end on the far plane if it does not get there.
  glm::vec3 ViewportToPlane(glm::vec2 place, float height, float aspect) const;
};

}  // namespace Engine
