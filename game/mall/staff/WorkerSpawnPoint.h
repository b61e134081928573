#pragma once
#include "game/Game.h"

namespace Tidewell {

// Marks the position and rotation at which a worker is created.
class WorkerSpawnPoint : public Component {
 public:
  glm::vec3 GetPosition() const { return Owner().Position(); }
  glm::quat GetRotation() const { return Owner().Rotation(); }
};

}  // namespace Tidewell
