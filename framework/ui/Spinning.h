#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Rotates the owner continuously in unscaled time; used for busy indicators.
class Spinning : public Component {
 public:
  FIELDS(Spinning) { FIELD(_degreesPerSecond); }
  void Update() {
    const float angle = glm::radians(_degreesPerSecond * Time::UnscaledDelta());
    Owner().SetLocalRotation(Owner().LocalRotation() * glm::angleAxis(angle, glm::vec3(0, 0, 1)));
  }

 private:
  float _degreesPerSecond = -140;  // clockwise
};

}  // namespace Zolt::Core
