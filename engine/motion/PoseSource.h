#pragma once
#include "engine/view/Pose.h"

#include <cstdint>

namespace Engine {

// Moves the nodes of the model beside it. Asked only when somebody looks.
struct IPoseSource {
  virtual ~IPoseSource() = default;
  virtual void Show(const Model& model, Pose& pose) = 0;
  // Stays the same as long as the pose does.
  virtual std::uint32_t PoseVersion() const = 0;
};

}  // namespace Engine
