#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lays its object, a ring of radius 1, around the mark that is nearest to the parent. Without a mark there, it keeps its
// place and size.
class RingAroundMark : public Component {
 public:
  FIELDS(RingAroundMark) {}
  void Update();
};

}  // namespace Tidewell
