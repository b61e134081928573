#pragma once
#include <string_view>

#include "engine/world/SceneObject.h"

namespace Engine {

struct FoundElement {
  SceneObject* Object = nullptr;
  glm::vec2 Center{0};       // in screen pixels, y up
  bool CanBeTapped = false;  // a tap at `center` would reach it now

  explicit operator bool() const { return Object != nullptr; }
};

// Finds a visible UI element for scripts, by name or by a path with some of its ancestors ("Helpers/Buy"). Of several
// matches it returns the frontmost tappable one, or else the frontmost.
FoundElement FindElement(std::string_view nameOrPath);

}  // namespace Engine
