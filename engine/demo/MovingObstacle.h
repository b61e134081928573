#pragma once
#include "engine/navigation/NavigationObstacle.h"

namespace Engine {

// A navigation obstacle that moves every few seconds, forcing walkers to replan.
class MovingObstacle : public Component {
 public:
  FIELDS(MovingObstacle) {
    FIELD(_obstacle).Required();
    FIELD(_places).Required().Tip("local positions");
    FIELD(_rest).Range(0.1, 1000).Tip("seconds in each place");
  }
  void Started() override { Wander(DestroyToken()).Forget(); }

 private:
  Task<> Wander(CancellationToken token);

  Link<NavigationObstacle> _obstacle;
  std::vector<glm::vec3> _places;
  float _rest = 3;
};

}  // namespace Engine
