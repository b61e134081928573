#pragma once
#include "game/Game.h"

namespace Tidewell {

// The movement commands that a mover sends to a character.
struct ICharacterMover {
  virtual ~ICharacterMover() = default;
  virtual void StartMove() = 0;
  // Moves for one frame. `input` is a direction whose length, clamped to 1, scales the speed.
  virtual void Move(glm::vec3 input, float deltaTime) = 0;
  virtual void EndMove() = 0;
};

}  // namespace Tidewell
