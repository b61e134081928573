#pragma once
#include "engine/motion/Animator.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Walks through _places in a loop, along navigation paths.
class PathWalker : public Component {
 public:
  FIELDS(PathWalker) {
    FIELD(_places).Required();
    FIELD(_animator).Required();
    FIELD(_speed).Range(0, 100).Tip("units a second");
  }
  void Started() override {
    if (!_places.empty()) Walk(DestroyToken()).Forget();
  }

 private:
  Task<> Walk(CancellationToken token);
  // Moves for one frame. Returns true on arrival.
  bool StepTowards(glm::vec3 goal);

  std::vector<Link<SceneObject>> _places;
  Link<Animator> _animator;
  float _speed = 2;

  std::vector<glm::vec3> _way;
  int _plannedOn = -1;  // Navigation::BuildCount() when _way was computed
};

}  // namespace Engine
