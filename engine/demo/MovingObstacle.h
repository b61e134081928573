#pragma once
#include "engine/navigation/NavigationObstacle.h"

namespace Engine {

// A navigation obstacle that moves every few seconds, forcing walkers to replan.
class MovingObstacle : public Component {
 public:
  FIELDS(MovingObstacle);
  void Started() override { Wander(DestroyToken()).Forget(); }

 private:
  Task<> Wander(CancellationToken token);

  Link<NavigationObstacle> _obstacle;
  std::vector<glm::vec3> _places;
  float _rest = 3;
};

}  // namespace Engine
