#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

class Surroundings;

// The body of somebody who is steered: slides along what is solid and along the edge of the ground, and is reported by
// triggers. It is the object's collider, too. Walkers don't stop one another.
class CharacterController : public Collider {
 public:
  FIELDS(CharacterController);
  CharacterController();

  // Walks for one frame, in units per second; up and down don't count. To be called every frame, also when standing:
  // a building that appears on top of somebody pushes them out.
  void SimpleMove(glm::vec3 velocity);

 private:
  float _stepHeight = 0.3f;
};

}  // namespace Engine
