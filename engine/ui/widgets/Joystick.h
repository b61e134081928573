#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// A floating virtual joystick: it appears where its rectangle is touched, and its centre follows a touch that moves
// beyond the radius. Writes two Input axes; without a touch it passes on Input::Keys(). While it is covered, as by a
// window, the axes are zero. A touch that is still down afterwards takes it again, where it moves next; so does one that
// held it while the screen's size changed.
class Joystick : public Graphic, public IPressHandler, public IDragHandler {
 public:
  DECLARE_FIELDS(Joystick);

  void SetAxes(std::string horizontal, std::string vertical);
  // Turning tracking off releases the stick, hides it and sets the axes to zero.
  bool IsTracking() const { return _isTracking; }
  void SetTracking(bool isTracking);
  glm::vec2 Direction() const { return _direction; }
  // When a touch last held the stick, in unscaled seconds.
  double LastHeld() const { return _lastHeld; }
  // The distance in screen pixels at which the axes reach 1.
  float RadiusOnScreen() const { return _radius * Owner().WorldScale().x; }

  // A screen point at which a touch would reach the stick; nullopt while it is covered or input is blocked.
  std::optional<glm::vec2> FindFreePoint() const;

  void PointerDown(const PointerEvent& event) override;
  void PointerUp(const PointerEvent& event) override;
  void DragBegan(const PointerEvent&) override {}
  // Takes the stick if it is free: it was covered before, or held by another touch, or this one has come from a button.
  // Another touch than the last that steered takes it only once it has been pushed by half the radius, and at that moment
  // also from one that isn't.
  void Dragged(const PointerEvent& event) override;
  void DragEnded(const PointerEvent& event) override { PointerUp(event); }
  void Update();
  void Enabled() override;
  void Disabled() override;
  void Paint(Painter& painter, const Rect& place) override;

 protected:
  bool TakesPointersByDefault() const override { return _isTracking; }

 private:
  glm::vec2 ToRect(glm::vec2 screenPoint) const;
  void Push(glm::vec2 direction);
  void ReleaseStick();

  std::string _horizontalAxis = "Horizontal", _verticalAxis = "Vertical";
  float _radius = 140, _knobRadius = 66, _deadZone = 0.05f;
  std::string _rimStyle = "joystick rim", _knobStyle = "joystick knob";

  bool _isTracking = true;
  bool _isHeld = false;
  double _lastHeld = 0, _nextCheck = 0;  // unscaled
  std::optional<int> _touch;             // which steers, or did so until a window covered the stick
  glm::vec2 _center{0}, _thumb{0};       // in the rectangle's local space
  glm::vec2 _direction{0};
  Subscription _screenChanged;
};

}  // namespace Engine
