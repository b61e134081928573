#pragma once
#include "game/Game.h"

namespace Tidewell {

// What somebody who steers a character can tell it.
struct ICharacterMover {
  virtual ~ICharacterMover() = default;
  virtual void StartMove() = 0;
  // One step. The input is a direction; up to a length of 1 it also says how quickly.
  virtual void Move(glm::vec3 input, float deltaTime) = 0;
  virtual void EndMove() = 0;
};

}  // namespace Tidewell
