#pragma once
#include "game/Game.h"

namespace Tidewell {

// Where a worker begins.
class WorkerSpawnPoint : public Component {
 public:
  glm::vec3 GetPosition() const { return Owner().Position(); }
  glm::quat GetRotation() const { return Owner().Rotation(); }
};

}  // namespace Tidewell
