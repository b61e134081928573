#include "engine/ui/widgets/ScrollView.h"

#include "engine/core/Time.h"
#include "engine/ui/Layout.h"

namespace Engine {
namespace {
constexpr float Braking = 7000;   // canvas units per second squared
constexpr float ReturnRate = 14;  // exponential rate, per second
constexpr float WheelStep = 120;  // canvas units
// Rubber-band effect for dragging past the end.
float RubberBand(float beyond, float room) { return beyond * room / (std::abs(beyond) * 1.8f + room); }
}  // namespace

RectTransform& ScrollView::Viewport() const { return _viewport ? *_viewport : GetRect(); }

float ScrollView::OverscrollCorrection(int axis) const {
  const float lower = _content->Owner().LocalPosition()[axis] + _content->LowerLeft()[axis];
  const float upper = lower + _content->Size()[axis];
  const float first = Viewport().LowerLeft()[axis], last = first + Viewport().Size()[axis];
  // Content smaller than the viewport is aligned to the top or the left.
  if (upper - lower <= last - first) return axis == 0 ? first - lower : last - upper;
  return lower > first ? first - lower : upper < last ? last - upper : 0;
}

float ScrollView::Position(int axis) const {
  if (!_content) return axis == 0 ? 0 : 1;
  const float lower = _content->Owner().LocalPosition()[axis] + _content->LowerLeft()[axis];
  const float hidden = _content->Size()[axis] - Viewport().Size()[axis];
  return hidden > 0 ? (Viewport().LowerLeft()[axis] - lower) / hidden : axis == 0 ? 0 : 1;
}

void ScrollView::SetPosition(int axis, float position) {
  if (!_content) return;
  Layout::Update();
  const float hidden = std::max(0.0f, _content->Size()[axis] - Viewport().Size()[axis]);
  _speed[axis] = 0;
  Shift(axis, (Position(axis) - std::clamp(position, 0.0f, 1.0f)) * hidden);
  Shift(axis, OverscrollCorrection(axis));
}

void ScrollView::Shift(int axis, float by) {
  if (by == 0) return;
  glm::vec2 position = _content->AnchoredPosition();
  position[axis] += by;
  _content->SetAnchoredPosition(position);
}

float ScrollView::PreferredSize(int axis) { return _content ? Layout::PreferredSize(*_content, axis) : 0; }

void ScrollView::ShowItem(RectTransform& item) {
  if (!_content) return;
  Layout::Update();
  const auto corners = item.WorldCorners();
  const glm::vec2 a = Viewport().Owner().ToLocal(corners[0]), b = Viewport().Owner().ToLocal(corners[2]);
  for (int axis = 0; axis < 2; ++axis) {
    if (!Moves(axis)) continue;
    const float first = Viewport().LowerLeft()[axis], last = first + Viewport().Size()[axis];
    _speed[axis] = 0;
    // If the item is larger than the viewport, show its top or left edge.
    const float toFirst = std::max(0.0f, first - a[axis]), toLast = std::min(0.0f, last - b[axis]);
    const bool isLarger = b[axis] - a[axis] > last - first;
    Shift(axis, isLarger ? (axis == 0 ? first - a[axis] : last - b[axis]) : toFirst + toLast);
    Shift(axis, OverscrollCorrection(axis));
  }
}

bool ScrollView::DragMayBegin(const PointerEvent&) {
  constexpr float AtRest = 50;  // canvas units per second; a finger that holds the content trembles
  if (_isDragged) return glm::length(_speed) > AtRest;
  return std::exchange(_speed, {0, 0}) != glm::vec2(0);
}

void ScrollView::DragBegan(const PointerEvent& event) {
  const auto grip = Viewport().ToLocal(event.Position);
  if (!grip || !_content) return;
  _isDragged = true;
  _touch = event.Touch;
  _grip = *grip;
  _start = _before = _content->AnchoredPosition();
}

void ScrollView::Dragged(const PointerEvent& event) {
  // Another touch has dragged and ended meanwhile. What it has left gliding glides on, since this one may only tremble.
  if (!_isDragged && _speed == glm::vec2(0)) DragBegan(event);
  if (event.Touch != _touch) return;
  const auto finger = Viewport().ToLocal(event.Position);
  if (!_isDragged || !finger || !_content) return;
  for (int axis = 0; axis < 2; ++axis) {
    if (!Moves(axis)) continue;
    Shift(axis, _start[axis] + (*finger)[axis] - _grip[axis] - _content->AnchoredPosition()[axis]);
    const float back = OverscrollCorrection(axis);
    Shift(axis, back - RubberBand(back, Viewport().Size()[axis]));
  }
}

void ScrollView::DragEnded(const PointerEvent& event) {
  if (event.Touch != _touch) return;
  // On a slow machine a whole flick can lie between two updates.
  if (_isDragged && _content) {
    const glm::vec2 seen = SpeedOfDrag();
    for (int axis = 0; axis < 2; ++axis)
      if (std::abs(seen[axis]) > std::abs(_speed[axis])) _speed[axis] = seen[axis];
  }
  _isDragged = false;
}

// Smoothed, because a finger moves unevenly.
glm::vec2 ScrollView::SpeedOfDrag() const {
  const float seconds = Time::UnscaledDelta();
  if (seconds <= 0) return _speed;
  return glm::mix(_speed, (_content->AnchoredPosition() - _before) / seconds, std::min(1.0f, seconds * 20));
}

void ScrollView::Disabled() {
  _isDragged = false;
  _speed = {0, 0};
}

void ScrollView::Scrolled(const PointerEvent&, float steps) {
  if (!_content) return;
  const int axis = _vertical ? 1 : 0;
  _speed = {0, 0};
  Shift(axis, -steps * WheelStep);
  Shift(axis, OverscrollCorrection(axis));
}

void ScrollView::Update() {
  const float seconds = Time::UnscaledDelta();
  if (!_content || seconds <= 0) return;
  if (_isDragged) {
    _speed = SpeedOfDrag();
    _before = _content->AnchoredPosition();
    return;
  }
  for (int axis = 0; axis < 2; ++axis) {
    if (!Moves(axis)) continue;
    if (const float back = OverscrollCorrection(axis); back != 0) {
      const float way = std::abs(back) < 2 ? back : back * (1 - std::exp(-ReturnRate * seconds));
      Shift(axis, way);
      _speed[axis] = way == back ? 0 : way / seconds;
    } else if (_speed[axis] != 0) {
      Shift(axis, _speed[axis] * seconds);
      _speed[axis] -= std::clamp(_speed[axis], -Braking * seconds, Braking * seconds);
    }
  }
}

}  // namespace Engine
