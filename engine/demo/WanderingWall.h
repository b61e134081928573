#pragma once
#include "engine/navigation/NavigationObstacle.h"

namespace Engine {

// A wall that stands somewhere else every few seconds. Whoever walks has to find another way.
class WanderingWall : public Component {
 public:
  FIELDS(WanderingWall) {
    FIELD(_obstacle).Required();
    FIELD(_places).Required().Tip("seen from the parent");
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
