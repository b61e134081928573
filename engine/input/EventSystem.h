#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/input/Touch.h"
#include "engine/world/SceneObject.h"

namespace Engine {

class Graphic;

// Brings touches to the interface. The newest one made is the current one.
class EventSystem : public Object {
 public:
  EventSystem();
  ~EventSystem() override;
  static EventSystem* Current();

  // Switched off, it lets go of everything and tells nobody of touches.
  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);

  // What a finger would touch there; null where it would reach the world.
  static Graphic* Raycast(glm::vec2 screenPoint);
  // The object a tap on this one would click; null if nothing there listens.
  static SceneObject* ClickedBy(SceneObject* touched);

  void Process(const Touch& touch);
  void Scroll(glm::vec2 screenPoint, float steps);

 private:
  struct Pointer {
    PointerEvent Event;
    Weak<SceneObject> Target, Pressed, Clicked, Dragged;
    bool IsInside = true;
    bool IsDragging = false;
  };
  void Begin(const Touch& touch);
  void Move(Pointer& pointer);
  void End(Pointer pointer, bool isCancelled);
  static void Release(Pointer& pointer);

  std::vector<Pointer> _pointers;
  bool _isEnabled = true;
  EventSystem* _before;
};

}  // namespace Engine
