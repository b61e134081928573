#pragma once
#include "game/Game.h"

namespace Tidewell {

// An object that visitors walk to and use.
struct IVisitorInteractObject {
  virtual ~IVisitorInteractObject() = default;
  // Position and facing of a visitor that uses the object.
  virtual Transform& GetVisitorInteractionPoint() const = 0;
};

}  // namespace Tidewell
