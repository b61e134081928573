#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

// The same as object.Position(), computed from the local transforms. It leaves the cached world matrices stale, so
// that the next move need not invalidate them all again: cheaper for objects that move in every frame.
inline glm::vec3 UncachedPosition(const SceneObject& object) {
  glm::vec3 position = object.LocalPosition();
  for (const SceneObject* parent = object.Parent(); parent; parent = parent->Parent()) {
    if (position != glm::vec3(0)) position = parent->LocalRotation() * (parent->LocalScale() * position);
    position += parent->LocalPosition();
  }
  return position;
}

}  // namespace Engine
