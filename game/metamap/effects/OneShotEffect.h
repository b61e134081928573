#pragma once
#include "game/Game.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

// Deactivates its object when all Particles on it and below it have finished, so that the effect can be reused.
class OneShotEffect : public Component {
 public:
  void Created() override;
  void Update();

 private:
  std::vector<Particles*> _particles;
};

}  // namespace Tidewell
