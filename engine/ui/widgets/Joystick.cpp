#include "engine/ui/widgets/Joystick.h"

#include "engine/core/Time.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Styles.h"

namespace Engine {

void Joystick::DescribeFields(FieldList<Joystick>& f) {
  f.Base<Graphic>();
  FIELD(_horizontalAxis);
  FIELD(_verticalAxis);
  FIELD(_radius).Range(1, 1000).Tip("distance at which the axes reach 1");
  FIELD(_knobRadius).Range(1, 1000);
  FIELD(_deadZone).Range(0, 0.9).Tip("fraction of the radius within which the axes stay 0");
  FIELD(_rimStyle);
  FIELD(_knobStyle);
}

void Joystick::SetAxes(std::string horizontal, std::string vertical) {
  Push({0, 0});
  _horizontalAxis = std::move(horizontal);
  _verticalAxis = std::move(vertical);
}

void Joystick::SetTracking(bool isTracking) {
  _isTracking = isTracking;
  if (!isTracking) ReleaseStick();
}

void Joystick::Push(glm::vec2 direction) {
  _direction = direction;
  Input::SetAxis(_horizontalAxis, direction.x);
  Input::SetAxis(_verticalAxis, direction.y);
}

void Joystick::ReleaseStick() {
  _isHeld = false;
  Push({0, 0});
}

glm::vec2 Joystick::ToRect(glm::vec2 screenPoint) const { return GetRect().ToLocal(screenPoint).value_or(_thumb); }

std::optional<glm::vec2> Joystick::FindFreePoint() const {
  const EventSystem* events = EventSystem::Current();
  if (!events || !events->IsEnabled()) return std::nullopt;
  const auto corners = GetRect().WorldCorners();
  for (const float height : {0.35f, 0.3f, 0.4f, 0.25f, 0.5f, 0.6f}) {
    const glm::vec2 point = glm::mix(glm::vec2(corners[0]), glm::vec2(corners[2]), glm::vec2(0.5f, height));
    if (EventSystem::Raycast(point) == this) return point;
  }
  return std::nullopt;
}

void Joystick::PointerDown(const PointerEvent& event) {
  if (!_isTracking || _isHeld || !FindFreePoint()) return;
  // A thumb that has steered until a window covered the stick begins anew where it is.
  _center = _thumb = ToRect(event.Touch == _touch ? event.Position : event.PressedAt);
  _isHeld = true;
  _touch = event.Touch;
}

void Joystick::Dragged(const PointerEvent& event) {
  if (event.Touch != _touch) {
    // A finger that rests on the screen while another one steers drifts a little. It mustn't go on steering, nor keep the
    // stick if it was there first.
    const auto isPush = [&](glm::vec2 to) { return glm::distance(event.PressedAt, to) >= RadiusOnScreen() / 2; };
    if (!isPush(event.Position)) return;
    // Only as the push begins, because a thumb that turns round passes the centre, too.
    if (!isPush(event.Position - event.Delta) && glm::distance(_center, _thumb) < _radius / 2) _isHeld = false;
  }
  PointerDown(event);
}

void Joystick::PointerUp(const PointerEvent& event) {
  if (event.Touch != _touch) return;
  _touch.reset();
  ReleaseStick();
}

void Joystick::Update() {
  if (!_isTracking) return;
  const double now = Time::UnscaledNow();
  if (_isHeld ? now >= _nextCheck : Input::Keys() != glm::vec2(0)) {
    // Not in every frame of a walk, because a raycast takes long beside the rest of the game's logic.
    constexpr double SecondsBetweenChecks = 0.13;
    _nextCheck = now + SecondsBetweenChecks;
    if (!FindFreePoint()) return ReleaseStick();
  }
  const Touch* touch = _isHeld ? Input::Find(*_touch) : nullptr;
  if (!touch) return Push(Input::Keys());
  _lastHeld = now;
  _thumb = ToRect(touch->Position);
  glm::vec2 offset = _thumb - _center;
  const float length = glm::length(offset);
  if (length > _radius) {
    _center = _thumb - offset * (_radius / length);
    offset = _thumb - _center;
  }
  const float strength = std::clamp((length / _radius - _deadZone) / (1 - _deadZone), 0.0f, 1.0f);
  Push(length > 0 ? offset / glm::length(offset) * strength : glm::vec2(0));
}

void Joystick::Enabled() {
  // The touch would point elsewhere, since its pixel is now another place in the rectangle.
  _screenChanged = Screen::Changed().Subscribe([this] {
    if (_isHeld) ReleaseStick();
  });
}

void Joystick::Disabled() { ReleaseStick(); }

void Joystick::Paint(Painter& painter, const Rect&) {
  if (!_isHeld) return;
  painter.Circle({_center.x, -_center.y}, _radius, Styles::Box(_rimStyle));
  painter.Circle({_thumb.x, -_thumb.y}, _knobRadius, Styles::Box(_knobStyle));
}

}  // namespace Engine
