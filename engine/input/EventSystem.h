#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/input/Touch.h"
#include "engine/world/SceneObject.h"

namespace Engine {

class Graphic;
class Joystick;

// Dispatches touches to the UI's pointer handlers (PointerHandlers.h). The most recently constructed one is Current().
// A touch clicks the object on which it began, unless it drags or stops something, or began on a panel that was still
// appearing. IsClick() has the other exceptions.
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
    Weak<SceneObject> Target, Pressed, Dragged;
    Weak<SceneObject> Clicked;  // null if the touch can click nothing any more
    bool IsInside = true;
    bool IsDragging = false;
    bool PinchesAtRest = false;  // drags although it rests, because another touch drags the same object
    glm::vec2 AtLatestTouch{0};  // its position when the latest touch began
  };
  struct Click {
    std::int64_t Frame = -2;
    double Time = -1;  // unscaled
    glm::vec2 Position{0};
    Weak<SceneObject> Clicked, Dragged;
  };
  void Begin(const Touch& touch);
  void Move(Pointer& pointer);
  void End(Pointer pointer, bool isCancelled);
  static void Release(Pointer& pointer);
  // If `moved` drags a pinchable object, touches that rest there click nothing, and one of them takes part unless another
  // one already does. Any further touch just holds the device.
  void PinchWithRestingTouch(const Pointer& moved);
  // Call it when a touch that has moved begins to drag `object`, and so replaces one that takes part at rest.
  void EndPinchAtRest(const Weak<SceneObject>& object);
  // The joystick that takes over a touch that has begun on something else and drags nothing; null if none does.
  Joystick* FindPushedStick(glm::vec2 finger) const;
  // Whether a touch that ends now clicks `pointer.Clicked`. Call it once for each.
  bool IsClick(const Pointer& pointer);
  // Whether it repeats the last click, but meets something else, because a window has closed or opened there.
  bool IsStrayTap(const Pointer& pointer);

  std::vector<Pointer> _pointers;
  bool _isEnabled = true;
  Click _lastClick;
  Weak<Joystick> _lastStick;
  double _lastPushEnd = 0;  // unscaled
  EventSystem* _before;
};

}  // namespace Engine
