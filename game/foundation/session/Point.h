#pragma once
#include "engine/core/Color.h"
#include "game/Game.h"

namespace Tidewell {

// Authoring marker for a position in a scene. Has no runtime behaviour.
class Point : public Component {
 public:
  FIELDS(Point);

 private:
  Color _color{0xFFFFFF};
  float _radius = 0.5f;
};

}  // namespace Tidewell
