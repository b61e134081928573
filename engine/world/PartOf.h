#pragma once
#include <stdexcept>

#include "engine/world/SceneObject.h"

namespace Engine {

// The component of an object somewhere below, for code that fills in what a template has made. Throws if it isn't there.
template <class T>
T& PartOf(SceneObject& object, std::string_view path) {
  SceneObject* part = object.Find(path);
  if (T* found = part ? part->Get<T>() : nullptr) return *found;
  throw std::runtime_error(object.Name() + " has no " + std::string(path) + " with a " + TypeName<T>());
}

}  // namespace Engine
