#pragma once
#include <glm/vec2.hpp>

namespace Engine {

enum class TouchPhase { Began, Moved, Ended, Cancelled };

// A finger, or the pressed mouse.
struct Touch {
  int id = 0;
  glm::vec2 position{0};  // in pixels from the lower left corner of the screen
  TouchPhase phase = TouchPhase::Began;
};

}  // namespace Engine
