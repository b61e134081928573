#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorCharacter;

// Looks after visitors, from the moment they come.
struct IVisitorManipulator {
  virtual ~IVisitorManipulator() = default;
  // Returns at once: the visit goes on by itself.
  virtual void ManipulateVisitor(VisitorCharacter& visitorCharacter) = 0;
};

}  // namespace Tidewell
