#pragma once
#include <glm/glm.hpp>

namespace Engine {

// Lighting parameters of a scene. Light colours are linear; Background, Edges, Glow and Mist are sRGB with alpha.
struct SceneLight {
  glm::vec3 SunDirection{0.45f, -0.65f, 0.61f};  // the direction in which the light travels
  glm::vec3 SunColor{0.98f, 0.88f, 0.74f};
  glm::vec3 ShadeAbove{0.3f, 0.33f, 0.33f};   // ambient light from above
  glm::vec3 ShadeBelow{0.56f, 0.55f, 0.41f};  // ambient light from below
  float TallestThing = 6;                     // height covered by the shadow map

  glm::vec4 Background{0.404f, 0.682f, 0.259f, 1};
  glm::vec4 Edges{0.086f, 0.275f, 0.196f, 0.24f};  // vignette
  glm::vec4 Glow{1, 0.94f, 0.75f, 0.1f};           // warms the middle of the screen
  glm::vec4 Mist{0.886f, 0.933f, 0.988f, 0};       // covers the top of the screen ...
  float MistEnd = 0.33f;                           // ... down to this fraction of its height
};

}  // namespace Engine
