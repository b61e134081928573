#pragma once
#include <string_view>

#include "engine/world/SceneObject.h"

namespace Engine {

struct FoundElement {
  SceneObject* Object = nullptr;
  glm::vec2 Center{0};       // in pixels of the screen, y up
  bool CanBeTapped = false;  // a tap there, now, would reach it

  explicit operator bool() const { return Object != nullptr; }
};

// The frontmost visible element of that name, for scripts. A path, "Helpers/Buy", names the last of its ancestors too.
// Of several, one that a tap would reach is preferred.
FoundElement FindElement(std::string_view nameOrPath);

}  // namespace Engine
