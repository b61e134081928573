#pragma once
#include <optional>

#include "engine/draw/Rect.h"

namespace Engine {

// Turns the first touch into the mouse that Dear ImGui expects. The press is held back until the touch has turned out
// to be a tap or a sideways drag, so that scrolling across a slider or a text field does not edit it.
// Positions are screen pixels, y down.
class GuiPointer {
 public:
  // Call once a frame. A touch is followed only if it begins while `acceptsTouches`. A vertical drag of more than
  // `threshold` that begins inside `scrollArea` scrolls.
  void Update(bool acceptsTouches, const Rect& scrollArea, float threshold);

  std::optional<glm::vec2> Position() const;
  bool IsDown() const { return _phase == Phase::Tapping || _phase == Phase::Dragging; }
  // How far a scrolling touch has moved in this frame.
  float ScrollDelta() const { return _scrollDelta; }

 private:
  enum class Phase { None, Undecided, Scrolling, Dragging, Tapping, Released };
  void Follow(const Rect& scrollArea, float threshold);

  Phase _phase = Phase::None;
  int _touch = 0;
  bool _wasTouched = false;
  glm::vec2 _start{0}, _position{0};
  float _scrollDelta = 0;
};

}  // namespace Engine
