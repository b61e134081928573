#pragma once
#include "engine/motion/Animator.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Walks from place to place for ever, around whatever stands in the way.
class Stroller : public Component {
 public:
  FIELDS(Stroller);
  void Started() override {
    if (!_places.empty()) Stroll(DestroyToken()).Forget();
  }

 private:
  Task<> Stroll(CancellationToken token);
  // One frame on the way. True: is there.
  bool StepTowards(glm::vec3 goal);

  std::vector<Link<SceneObject>> _places;
  Link<Animator> _animator;
  float _speed = 2;

  std::vector<glm::vec3> _way;
  int _plannedOn = -1;  // how often the ground had been built by then
};

}  // namespace Engine
