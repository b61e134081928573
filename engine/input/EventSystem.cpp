#include "engine/input/EventSystem.h"

#include "engine/core/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Screen.h"
#include "engine/ui/widgets/Joystick.h"
#include "engine/world/Callback.h"

namespace Engine {
namespace {

EventSystem* current = nullptr;

// The nearest object, from `from` upwards, with an enabled component that implements Handler.
template <class Handler>
SceneObject* Listener(SceneObject* from) {
  for (SceneObject* object = from; object; object = object->Parent())
    for (auto& component : object->Components())
      if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component.Get())) return object;
  return nullptr;
}

template <class Handler, class Call>
void Tell(const Weak<SceneObject>& object, Call call) {
  if (!object) return;
  const auto components = object->Components();  // a copy, because a handler may destroy the object
  for (auto& component : components) {
    if (!component->IsActiveAndEnabled()) continue;
    auto* handler = dynamic_cast<Handler*>(component.Get());
    if (!handler) continue;
    CallBack(*component, [&](Component&) { call(*handler); });
  }
}

// Hit test, front to back. `point` is in the parent's local space.
Graphic* TouchTree(RectTransform& rect, glm::vec2 point, glm::vec2 screenPoint) {
  SceneObject& object = rect.Owner();
  if (!object.IsActive()) return nullptr;
  const auto& parts = rect.GetParts();
  if (parts.Group && parts.Group->IsEnabled() && !parts.Group->BlocksPointers()) return nullptr;
  if (!parts.Canvas) {
    const glm::vec3 scale = object.LocalScale();
    if (std::abs(scale.x) < 1e-5f || std::abs(scale.y) < 1e-5f) return nullptr;
    const glm::vec3 back =
        glm::inverse(object.LocalRotation()) * glm::vec3(point - glm::vec2(object.LocalPosition()), 0);
    point = glm::vec2(back) / glm::vec2(scale);
  }
  const bool isInside = rect.Contains(point);
  if (isInside || !parts.Mask || !parts.Mask->IsEnabled()) {
    const auto& children = rect.ChildRects();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
      if (Graphic* touched = TouchTree(**child, point, screenPoint)) return touched;
  }
  if (!isInside) return nullptr;
  for (auto graphic = parts.Graphics.rbegin(); graphic != parts.Graphics.rend(); ++graphic)
    if ((*graphic)->IsEnabled() && (*graphic)->TakesPointers() && (*graphic)->AcceptsPointer(screenPoint))
      return *graphic;
  return nullptr;
}

// In pixels. Smaller movements don't begin a drag.
float DragThreshold() { return 0.015f * std::min(Screen::Size().x, Screen::Size().y); }

// For a shaky finger, and for the two halves of a double tap.
bool IsSamePlace(glm::vec2 a, glm::vec2 b) { return glm::distance(a, b) < 6 * DragThreshold(); }

// The object that a tap there would click; null if there is none.
SceneObject* ClickableAt(glm::vec2 screenPoint) {
  Graphic* touched = EventSystem::Raycast(screenPoint);
  return touched ? EventSystem::ClickedBy(&touched->Owner()) : nullptr;
}

}  // namespace

EventSystem::EventSystem() : _before(std::exchange(current, this)) {
  if (_before) _lastClick = _before->_lastClick;
}
EventSystem::~EventSystem() {
  if (current != this) return;
  current = _before;
  if (current) current->_lastClick = _lastClick;
}
EventSystem* EventSystem::Current() { return current; }

Graphic* EventSystem::Raycast(glm::vec2 screenPoint) {
  Layout::Update();
  const auto canvases = Canvas::InOrder();
  // A joystick covers the whole screen, so it gives way to anything clickable behind it, such as a button in the world.
  Graphic* joystick = nullptr;
  for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
    if (!(*canvas)->GetRaycaster().IsEnabled()) continue;
    const auto point = (*canvas)->ToLocal(screenPoint);
    if (!point) continue;
    Graphic* touched = TouchTree((*canvas)->GetRect(), *point, screenPoint);
    if (!touched || (joystick && !ClickedBy(&touched->Owner()))) continue;
    if (!dynamic_cast<Joystick*>(touched)) return touched;
    joystick = touched;
  }
  return joystick;
}

SceneObject* EventSystem::ClickedBy(SceneObject* touched) { return Listener<IClickHandler>(touched); }

bool EventSystem::IsDrag(glm::vec2 from, glm::vec2 to) { return glm::distance(from, to) > DragThreshold(); }

void EventSystem::SetEnabled(bool isEnabled) {
  if (_isEnabled == isEnabled) return;
  _isEnabled = isEnabled;
  if (isEnabled) return;
  for (auto& pointer : std::exchange(_pointers, {})) End(pointer, true);
}

void EventSystem::Process(const Touch& touch) {
  if (!_isEnabled) return;
  Ref<EventSystem> keep(this);
  const auto pointer = std::ranges::find_if(_pointers, [&](auto& one) { return one.Event.Touch == touch.Id; });
  if (touch.Phase == TouchPhase::Began) {
    if (pointer != _pointers.end()) {
      Pointer lost = *pointer;
      _pointers.erase(pointer);
      End(lost, true);
    }
    return Begin(touch);
  }
  if (pointer == _pointers.end()) return;
  pointer->Event.Delta = touch.Position - pointer->Event.Position;
  pointer->Event.Position = touch.Position;
  if (touch.Phase == TouchPhase::Moved) {
    // Work on a copy: a handler may disable the event system, which clears _pointers.
    Pointer moved = *pointer;
    Move(moved);
    for (auto& one : _pointers)
      if (one.Event.Touch == touch.Id) one = moved;
    return PinchWithRestingTouch(moved);
  }
  Pointer ended = *pointer;
  _pointers.erase(pointer);
  if (ended.Event.Delta != glm::vec2(0)) Move(ended);
  End(ended, touch.Phase == TouchPhase::Cancelled);
}

void EventSystem::ResumeDrag(const Touch& touch, glm::vec2 start) {
  if (!_isEnabled || touch.Phase != TouchPhase::Moved || !IsDrag(start, touch.Position)) return;
  const auto old = std::ranges::find_if(_pointers, [&](auto& one) { return one.Event.Touch == touch.Id; });
  if (old != _pointers.end() && old->Target && old->Target->IsActiveInHierarchy()) return;
  const Graphic* touched = Raycast(start);
  if (!touched || !Listener<IDragHandler>(&touched->Owner())) return;
  Process({touch.Id, start, TouchPhase::Began});
  Process(touch);
}

void EventSystem::Begin(const Touch& touch) {
  Graphic* touched = Raycast(touch.Position);
  if (!touched) return;
  Pointer pointer;
  pointer.Target = touched->Owner();
  pointer.Event = {touch.Id, touch.Position, touch.Position, {0, 0}, &touched->Owner()};
  pointer.Pressed = Listener<IPressHandler>(&touched->Owner());
  pointer.Clicked = Listener<IClickHandler>(&touched->Owner());
  pointer.Dragged = Listener<IDragHandler>(&touched->Owner());
  bool stopsContent = false;
  Tell<IDragHandler>(pointer.Dragged, [&](auto& handler) { stopsContent |= handler.DragMayBegin(pointer.Event); });
  if (stopsContent || CanvasGroup::IsAppearingAt(*pointer.Target)) pointer.Pressed = pointer.Clicked = nullptr;
  _pointers.push_back(pointer);
  for (Pointer& one : _pointers) one.AtLatestTouch = one.Event.Position;
  Tell<IPressHandler>(pointer.Pressed, [&](auto& handler) { handler.PointerDown(pointer.Event); });
}

void EventSystem::Release(Pointer& pointer) {
  const auto pressed = std::exchange(pointer.Pressed, {});
  Tell<IPressHandler>(pressed, [&](auto& handler) { handler.PointerUp(pointer.Event); });
}

void EventSystem::PinchWithRestingTouch(const Pointer& moved) {
  // A finger that has dragged and rests now still trembles, and lets another one tap.
  if (_pointers.size() < 2 || !moved.IsDragging || !IsDrag(moved.AtLatestTouch, moved.Event.Position)) return;
  bool isPinchable = false;
  Tell<IDragHandler>(moved.Dragged, [&](auto& handler) { isPinchable |= handler.IsPinchable(); });
  if (!isPinchable) return;
  Pointer* resting = nullptr;
  bool isPinched = false;
  for (Pointer& other : _pointers) {
    if (other.Event.Touch == moved.Event.Touch || other.Dragged != moved.Dragged) continue;
    other.Clicked = nullptr;
    if (other.IsDragging)
      isPinched = true;
    else
      resting = &other;
  }
  if (!resting || isPinched) return;
  resting->PinchesAtRest = true;
  Process({resting->Event.Touch, resting->Event.Position, TouchPhase::Moved});
}

void EventSystem::EndPinchAtRest(const Weak<SceneObject>& object) {
  const auto resting =
      std::ranges::find_if(_pointers, [&](auto& one) { return one.PinchesAtRest && one.Dragged == object; });
  if (resting == _pointers.end()) return;
  resting->PinchesAtRest = resting->IsDragging = false;
  const PointerEvent event = resting->Event;
  Tell<IDragHandler>(object, [&](auto& handler) { handler.DragEnded(event); });
}

void EventSystem::Move(Pointer& pointer) {
  const glm::vec2 way = pointer.Event.Position - pointer.Event.PressedAt;
  const bool hasMoved = IsDrag(pointer.Event.PressedAt, pointer.Event.Position);
  if (hasMoved) pointer.PinchesAtRest = false;
  const bool isDrag = hasMoved || pointer.PinchesAtRest;
  if (isDrag && !pointer.Dragged)
    if (Joystick* stick = FindPushedStick(pointer.Event.Position)) pointer.Target = pointer.Dragged = stick->Owner();
  pointer.Event.Target = pointer.Target.Get();
  if (isDrag && pointer.Dragged && !pointer.IsDragging) {
    pointer.IsDragging = true;
    pointer.Clicked = nullptr;
    // When an ancestor (a scroll view) or a joystick takes over the drag, the pressed button is released.
    if (pointer.Pressed != pointer.Dragged) Release(pointer);
    if (hasMoved) EndPinchAtRest(pointer.Dragged);
    // Start the drag at the threshold, so that the content neither jumps nor loses part of a fast movement.
    PointerEvent begin = pointer.Event;
    begin.Position = begin.PressedAt + way * std::min(1.0f, DragThreshold() / glm::length(way));
    Tell<IDragHandler>(pointer.Dragged, [&](auto& handler) { handler.DragBegan(begin); });
  }
  if (pointer.IsDragging) Tell<IDragHandler>(pointer.Dragged, [&](auto& handler) { handler.Dragged(pointer.Event); });
  // A dragged object gets no PointerLeft or PointerEntered, which saves a raycast per frame.
  if (!pointer.Pressed || pointer.IsDragging) return;
  Graphic* touched = Raycast(pointer.Event.Position);
  const bool isInside = touched && touched->Owner().IsUnder(*pointer.Pressed);
  if (isInside == pointer.IsInside) return;
  pointer.IsInside = isInside;
  Tell<IPressHandler>(pointer.Pressed, [&](auto& handler) {
    isInside ? handler.PointerEntered(pointer.Event) : handler.PointerLeft(pointer.Event);
  });
}

Joystick* EventSystem::FindPushedStick(glm::vec2 finger) const {
  // Whoever steers in short pushes goes on with them until he notices that a window has covered the stick. After that time,
  // a finger whose taps slip has to get through.
  constexpr double SecondsBetweenPushes = 0.85, SecondsUntilNoticed = 2.5;
  const double now = Time::UnscaledNow();
  if (_lastStick && now < _lastPushEnd + SecondsBetweenPushes && now < _lastStick->LastHeld() + SecondsUntilNoticed &&
      !_lastStick->FindFreePoint())
    return _lastStick.Get();
  // Whoever pulls from something else until the finger reaches the free stick wants to walk off.
  return dynamic_cast<Joystick*>(Raycast(finger));
}

void EventSystem::End(Pointer pointer, bool isCancelled) {
  pointer.Event.Target = pointer.Target.Get();
  if (pointer.IsDragging) Tell<IDragHandler>(pointer.Dragged, [&](auto& handler) { handler.DragEnded(pointer.Event); });
  if (auto* stick = pointer.IsDragging && pointer.Dragged ? pointer.Dragged->Get<Joystick>() : nullptr) {
    _lastStick = stick;
    _lastPushEnd = Time::UnscaledNow();
  }
  if (isCancelled) pointer.Clicked = nullptr;
  const bool isClick = IsClick(pointer);  // before PointerUp, whose handlers may change the UI
  Release(pointer);
  if (isClick) Tell<IClickHandler>(pointer.Clicked, [&](auto& handler) { handler.PointerClicked(pointer.Event); });
}

bool EventSystem::IsClick(const Pointer& pointer) {
  // This comes first, because it also takes note of taps that click nothing.
  if (IsStrayTap(pointer) || !pointer.Clicked) return false;
  // The finger has slipped off, or pulled.
  if (ClickableAt(pointer.Event.Position) != pointer.Clicked.Get()) return false;
  if (!IsSamePlace(pointer.Event.PressedAt, pointer.Event.Position)) return false;
  // The window that a click opens may take a frame to load, and until then it shields nothing.
  if (Time::Frame() < _lastClick.Frame + 2) return false;
  _lastClick = {Time::Frame(), Time::UnscaledNow(), pointer.Event.Position, pointer.Clicked, pointer.Dragged};
  return true;
}

bool EventSystem::IsStrayTap(const Pointer& pointer) {
  constexpr double DoubleTapSeconds = 0.5;
  const double now = Time::UnscaledNow();
  if (now > _lastClick.Time + DoubleTapSeconds || !IsSamePlace(_lastClick.Position, pointer.Event.Position))
    return false;
  // Whoever aims at a neighbour still finds the first object in its place.
  if (_lastClick.Clicked)
    return pointer.Clicked != _lastClick.Clicked && ClickableAt(_lastClick.Position) != _lastClick.Clicked.Get();
  // A row of a list is gone after its click. The next one has taken its place, and is meant as well.
  if (_lastClick.Dragged) return pointer.Dragged != _lastClick.Dragged;
  // A window has closed. All taps are meant for it until they pause.
  _lastClick.Time = now;
  return true;
}

void EventSystem::Scroll(glm::vec2 screenPoint, float steps) {
  if (!_isEnabled) return;
  Graphic* touched = Raycast(screenPoint);
  if (!touched) return;
  const PointerEvent event{-1, screenPoint, screenPoint, {0, 0}, &touched->Owner()};
  Tell<IScrollHandler>(Weak<SceneObject>(Listener<IScrollHandler>(&touched->Owner())),
                       [&](auto& handler) { handler.Scrolled(event, steps); });
}

}  // namespace Engine
