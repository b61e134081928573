/*
 * Follows one touch through a state machine: Update() picks it up, and Follow() turns it into a
 * tap, a scroll or a drag, which Position() and IsDown() present as a mouse.
 */
#include "engine/gui/GuiPointer.h"

#include "engine/input/Input.h"
#include "engine/ui/Screen.h"

namespace Engine {
namespace {

glm::vec2 ToYDown(glm::vec2 point) { return {point.x, Screen::Size().y - point.y}; }
bool HasEnded(const Touch& touch) { return touch.Phase == TouchPhase::Ended || touch.Phase == TouchPhase::Cancelled; }

}  // namespace

void GuiPointer::Update(bool acceptsTouches, const Rect& scrollArea, float threshold) {
  _scrollDelta = 0;
  const auto& touches = Input::Touches();
  const bool isNewTouch = !touches.empty() && !_wasTouched;
  _wasTouched = !std::all_of(touches.begin(), touches.end(), HasEnded);

  if (_phase == Phase::Released) _phase = Phase::None;
  // A tap is pressed for one frame and released in place for the next, so Dear ImGui sees both.
  if (_phase == Phase::Tapping) {
    _phase = Phase::Released;
    _wasTouched = false;  // so that a touch that begins in this frame is picked up in the next
    return;
  }
  if (_phase == Phase::None && isNewTouch && acceptsTouches) {
    _phase = Phase::Undecided;
    _touch = touches.front().Id;
    _start = _position = ToYDown(Input::StartOf(touches.front()));
  }
  if (_phase != Phase::None) Follow(scrollArea, threshold);
}

void GuiPointer::Follow(const Rect& scrollArea, float threshold) {
  const Touch* touch = Input::Find(_touch);
  if (!touch || touch->Phase == TouchPhase::Cancelled) {
    _phase = Phase::None;
    return;
  }
  const glm::vec2 position = ToYDown(touch->Position);
  if (_phase == Phase::Undecided) {
    const glm::vec2 moved = glm::abs(position - _start);
    if (glm::length(moved) <= threshold) {
      if (HasEnded(*touch)) _phase = Phase::Tapping;
      return;
    }
    // With a threshold of 8, a move of (3, 12) that began in the scroll area scrolls, and (12, 3)
    // drags.
    _phase = moved.y > moved.x && scrollArea.Contains(_start) ? Phase::Scrolling : Phase::Dragging;
    if (_phase == Phase::Dragging) return;  // the press goes to where the touch began
  }
  // The first delta covers the whole way from the start, as _position is still there.
  if (_phase == Phase::Scrolling) _scrollDelta = position.y - _position.y;
  _position = position;
  if (HasEnded(*touch)) _phase = _phase == Phase::Scrolling ? Phase::None : Phase::Released;
}

// There is no position while scrolling, so nothing under the finger reacts.
std::optional<glm::vec2> GuiPointer::Position() const {
  if (_phase == Phase::None || _phase == Phase::Scrolling) return {};
  return _position;
}

}  // namespace Engine
