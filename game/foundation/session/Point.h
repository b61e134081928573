#pragma once
#include "engine/core/Color.h"
#include "game/Game.h"

namespace Tidewell {

// Authoring marker for a position in a scene. Has no runtime behaviour.
class Point : public Component {
 public:
  FIELDS(Point) {
    FIELD(_color).Name("color");
    FIELD(_radius).Name("radius").Range(0, 100);
  }

 private:
  Color _color{0xFFFFFF};
  float _radius = 0.5f;
};

}  // namespace Tidewell
