#pragma once
#include <glm/vec2.hpp>

namespace Engine {

class SceneObject;

// A touch or mouse event on the UI. Positions are in screen pixels, y up.
struct PointerEvent {
  int Touch = 0;
  glm::vec2 Position{0};
  glm::vec2 PressedAt{0};
  glm::vec2 Delta{0};             // since the last event of this touch
  SceneObject* Target = nullptr;  // the object that was hit when the touch began
};

// An event starts at the frontmost Graphic that takes pointers and bubbles up to the first object with an enabled
// component implementing the handler interface. All such components of that object are called.
struct IPressHandler {
  virtual ~IPressHandler() = default;
  virtual void PointerDown(const PointerEvent& event) = 0;
  // Also called when the touch is cancelled, or an ancestor or a joystick takes it over as a drag.
  virtual void PointerUp(const PointerEvent& event) = 0;
  // The pointer, still pressed, has left or re-entered the object.
  virtual void PointerLeft(const PointerEvent& /*event*/) {}
  virtual void PointerEntered(const PointerEvent& /*event*/) {}
};

struct IClickHandler {
  virtual ~IClickHandler() = default;
  virtual void PointerClicked(const PointerEvent& event) = 0;
};

struct IDragHandler {
  virtual ~IDragHandler() = default;
  // A touch has begun on this object or a descendant. Returns whether it stops a movement; then it is no click.
  virtual bool DragMayBegin(const PointerEvent& /*event*/) { return false; }
  // Whether two touches can drag this object together. Then one that rests on it begins to drag as soon as another does.
  virtual bool IsPinchable() const { return false; }
  virtual void DragBegan(const PointerEvent& event) = 0;
  virtual void Dragged(const PointerEvent& event) = 0;
  virtual void DragEnded(const PointerEvent& event) = 0;
};

struct IScrollHandler {
  virtual ~IScrollHandler() = default;
  // `steps` of the mouse wheel; positive is away from the user.
  virtual void Scrolled(const PointerEvent& event, float steps) = 0;
};

}  // namespace Engine
