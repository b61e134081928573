#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/input/Touch.h"
#include "engine/world/SceneObject.h"

namespace Engine {

class Graphic;

// Dispatches touches to the UI's pointer handlers (PointerHandlers.h). The most recently constructed one is Current().
// A touch clicks an object if it begins and ends there, near the same point, except
// - in the frame of a click, or in the next: the window that the first one opens may take a frame to load, and until then
//   it shields nothing;
// - as the second half of a double tap, if something else lies there by then, because the first has closed or opened a
//   window;
// - if it has stopped a movement (IDragHandler).
// A touch that moves from a button onto a joystick steers from then on, as if it had begun on the joystick.
class EventSystem : public Object {
 public:
  EventSystem();
  ~EventSystem() override;
  static EventSystem* Current();

  // Disabling cancels all active touches and ignores new ones.
  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);

  // The frontmost Graphic that takes pointers at that point; null if there is none.
  static Graphic* Raycast(glm::vec2 screenPoint);
  // The object whose IClickHandler a tap on `touched` would reach; null if there is none.
  static SceneObject* ClickedBy(SceneObject* touched);
  // Whether a touch that has moved so far, in screen pixels, is a drag and no tap.
  static bool IsDrag(glm::vec2 from, glm::vec2 to);

  void Process(const Touch& touch);
  // Call once a frame for every touch. A drag that nothing receives any more, because the window on which it began has
  // closed or input was blocked, goes on at what can be dragged there now. `start` is where the touch began.
  void ResumeDrag(const Touch& touch, glm::vec2 start);
  void Scroll(glm::vec2 screenPoint, float steps);

 private:
  struct Pointer {
    PointerEvent Event;
    Weak<SceneObject> Target, Pressed, Clicked, Dragged;
    bool IsInside = true;
    bool IsDragging = false;
  };
  struct Click {
    double Time = -1;  // unscaled
    glm::vec2 Position{0};
    Weak<SceneObject> Clicked, Dragged;
  };
  void Begin(const Touch& touch);
  void Move(Pointer& pointer);
  // Lets the joystick receive the rest of a touch that began on a button.
  void PullStick(Pointer& pointer, SceneObject& joystick);
  // Whether the touch that ends now is the second half of a double tap, and something else took the first.
  bool IsStrayTap(const Pointer& pointer);
  void End(Pointer pointer, bool isCancelled);
  static void Release(Pointer& pointer);

  std::vector<Pointer> _pointers;
  bool _isEnabled = true;
  std::int64_t _nextClickFrame = 0;
  Click _lastClick;
  EventSystem* _before;
};

}  // namespace Engine
