#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorCharacter;

// Takes control of newly spawned visitors.
struct IVisitorManipulator {
  virtual ~IVisitorManipulator() = default;
  // Starts the visit as a background task and returns.
  virtual void ManipulateVisitor(VisitorCharacter& visitorCharacter) = 0;
};

}  // namespace Tidewell
