#pragma once
#include <glm/vec2.hpp>

namespace Engine {

class SceneObject;

// What a finger does to the interface. Places are pixels of the screen, y up.
struct PointerEvent {
  int Touch = 0;
  glm::vec2 Position{0};
  glm::vec2 PressedAt{0};
  glm::vec2 Delta{0};             // since the last event of this touch
  SceneObject* Target = nullptr;  // the frontmost object under the finger when it came down
};

// A touch goes to the frontmost object under it that takes pointers, and from there up to the first one with a component
// that listens. All such components of that object hear of it.
struct IPressHandler {
  virtual ~IPressHandler() = default;
  virtual void PointerDown(const PointerEvent& event) = 0;
  // Also when the touch was cancelled, or became a drag of something further up.
  virtual void PointerUp(const PointerEvent& event) = 0;
  // The finger, still down, has slid off the object, or back onto it.
  virtual void PointerLeft(const PointerEvent& /*event*/) {}
  virtual void PointerEntered(const PointerEvent& /*event*/) {}
};

struct IClickHandler {
  virtual ~IClickHandler() = default;
  virtual void PointerClicked(const PointerEvent& event) = 0;
};

struct IDragHandler {
  virtual ~IDragHandler() = default;
  // The finger has come down, here or on something further down the tree.
  virtual void DragMayBegin(const PointerEvent& /*event*/) {}
  virtual void DragBegan(const PointerEvent& event) = 0;
  virtual void Dragged(const PointerEvent& event) = 0;
  virtual void DragEnded(const PointerEvent& event) = 0;
};

struct IScrollHandler {
  virtual ~IScrollHandler() = default;
  // Steps of a mouse wheel, away from the person positive.
  virtual void Scrolled(const PointerEvent& event, float steps) = 0;
};

}  // namespace Engine
