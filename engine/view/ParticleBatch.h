#pragma once
#include "engine/view/FlatShape.h"

#include <vector>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

class Model;

struct Particle {
  glm::vec3 Position{0};
  float Size = 1;
  glm::quat Rotation{1, 0, 0, 0};  // flat particles face the camera and use only the z rotation
  glm::vec4 Color{1};              // for a model, a tint whose alpha is ignored
};

// Particles of one kind, to be added to a DrawList. The caller simulates them.
struct ParticleBatch {
  const Model* Shape = nullptr;  // if null, the particles are flat shapes
  FlatShape::Kind Flat = FlatShape::Kind::Star;
  uint8_t Layer = 0;
  std::vector<Particle> Particles;
};

}  // namespace Engine
