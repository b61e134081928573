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
  glm::quat Rotation{1, 0, 0, 0};  // flat ones face the camera and only turn about z
  glm::vec4 Color{1};              // multiplies the colours of a model, which have no opacity
};

// Many small things of one kind: coins, confetti, drops, sparks. Whoever makes them fly fills the list.
struct ParticleBatch {
  const Model* Shape = nullptr;  // without a model they are flat
  FlatShape::Kind Flat = FlatShape::Kind::Star;
  uint8_t Layer = 0;
  std::vector<Particle> Particles;
};

}  // namespace Engine
