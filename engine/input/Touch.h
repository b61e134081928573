#pragma once
#include <glm/vec2.hpp>

namespace Engine {

enum class TouchPhase { Began, Moved, Ended, Cancelled };

// A finger on the screen, or the mouse while its button is down.
struct Touch {
  int Id = 0;
  glm::vec2 Position{0};  // in pixels from the lower left corner of the screen
  TouchPhase Phase = TouchPhase::Began;
};

}  // namespace Engine
