#pragma once
#include "engine/navigation/NavigationObstacle.h"

namespace Engine {

// A wall that stands somewhere else every few seconds. Whoever walks has to find another way.
class WanderingWall : public Component {
 public:
  FIELDS(WanderingWall);
  void Started() override { Wander(DestroyToken()).Forget(); }

 private:
  Task<> Wander(CancellationToken token);

  Link<NavigationObstacle> _obstacle;
  std::vector<glm::vec3> _places;
  float _rest = 3;
};

}  // namespace Engine
