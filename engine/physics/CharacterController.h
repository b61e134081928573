#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

class Surroundings;

// A kinematic character body. It slides along solid colliders and the edge of the ground, and is the object's moving
// collider, so triggers report it. Characters don't block one another.
class CharacterController : public Collider {
 public:
  FIELDS(CharacterController) {
    f.Base<Collider>();
    FIELD(_stepHeight).Tip("solids lower than this don't block the character");
    FIELD(_contactSize).Tip("width and depth of the area in which triggers find the character; default: its body");
    FIELD(_contactOffset).Tip("from the character to the middle of that area, in world x and z");
  }
  CharacterController();

  // Moves for one frame; `velocity` is in units per second and its y is ignored. Call it every frame, also with zero
  // velocity, because it pushes the character out of solids that appear on top of it.
  void SimpleMove(glm::vec3 velocity);
  Footprint ContactArea() const override;

 private:
  float _stepHeight = 0.3f;
  glm::vec2 _contactSize{0};
  glm::vec2 _contactOffset{0};
  double _nextSearchTime = 0;  // a search for a free place that failed is too slow to repeat every frame
};

}  // namespace Engine
