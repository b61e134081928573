#pragma once
#include "engine/model/Pose.h"

#include <cstdint>

namespace Engine {

// Supplies the pose for the ModelView on the same object. Show() is called only when the pose is needed.
struct IPoseSource {
  virtual ~IPoseSource() = default;
  virtual void Show(const Model& model, Pose& pose) = 0;
  // Must change whenever the pose changes; ModelView caches the pose by it.
  virtual std::uint32_t PoseVersion() const = 0;
};

}  // namespace Engine
