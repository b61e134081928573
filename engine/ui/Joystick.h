#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// A stick that appears under the thumb, anywhere in its rectangle, and follows where the thumb goes beyond its rim.
// Writes two of the input's axes. Arrow keys push it, too.
class Joystick : public Graphic, public IPressHandler, public IDragHandler {
 public:
  FIELDS(Joystick);

  void SetAxes(std::string horizontal, std::string vertical);
  // Off, it lets go at once, stays away and leaves the axes at zero.
  bool IsTracking() const { return _isTracking; }
  void SetTracking(bool isTracking);
  bool IsHeld() const { return _isHeld; }
  glm::vec2 Direction() const { return _direction; }
  // How many pixels the thumb has to go for the axes to reach 1.
  float RadiusOnScreen() const { return _radius * Owner().WorldScale().x; }

  void PointerDown(const PointerEvent& event) override;
  void PointerUp(const PointerEvent& event) override;
  void DragBegan(const PointerEvent&) override {}
  void Dragged(const PointerEvent&) override {}
  void DragEnded(const PointerEvent&) override {}
  void Update();
  void Disabled() override;
  void Paint(Painter& painter, const Rect& place) override;

 protected:
  bool TakesPointersByNature() const override { return _isTracking; }

 private:
  glm::vec2 ToRect(glm::vec2 screenPoint) const;
  void Push(glm::vec2 direction);
  void LetGo();

  std::string _horizontalAxis = "Horizontal", _verticalAxis = "Vertical";
  float _radius = 140, _knobRadius = 66, _deadZone = 0.05f;
  std::string _rimStyle = "joystick rim", _knobStyle = "joystick knob";

  bool _isTracking = true;
  bool _isHeld = false;
  int _touch = 0;
  glm::vec2 _center{0}, _thumb{0};  // in the rectangle
  glm::vec2 _direction{0};
};

}  // namespace Engine
