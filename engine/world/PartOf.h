#pragma once
#include <stdexcept>

#include "engine/world/SceneObject.h"

namespace Engine {

// Returns the component T of the descendant at `path`. Throws std::runtime_error if either is missing.
template <class T>
T& PartOf(SceneObject& object, std::string_view path) {
  SceneObject* part = object.Find(path);
  if (T* found = part ? part->Get<T>() : nullptr) return *found;
  throw std::runtime_error(object.Name() + " has no " + std::string(path) + " with a " + TypeName<T>());
}

}  // namespace Engine
