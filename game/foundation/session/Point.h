#pragma once
#include "engine/core/Color.h"
#include "game/Game.h"

namespace Tidewell {

// Marks a place in a scene for whoever edits it. Does nothing in the game.
class Point : public Component {
 public:
  FIELDS(Point);

 private:
  Color _color{0xFFFFFF};
  float _radius = 0.5f;
};

}  // namespace Tidewell
