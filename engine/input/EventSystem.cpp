#include "engine/input/EventSystem.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Screen.h"
#include "engine/world/Callback.h"

namespace Engine {
namespace {

EventSystem* current = nullptr;

// The first object, going up, with a component that listens.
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
  const auto components = object->Components();  // listeners may destroy the object
  for (auto& component : components) {
    if (!component->IsActiveAndEnabled()) continue;
    auto* handler = dynamic_cast<Handler*>(component.Get());
    if (!handler) continue;
    CallBack(*component, [&](Component&) { call(*handler); });
  }
}

// `point` as the parent sees it.
Graphic* TouchTree(RectTransform& rect, glm::vec2 point, glm::vec2 screenPoint) {
  SceneObject& object = rect.Owner();
  if (!object.IsActive()) return nullptr;
  const auto& parts = rect.GetParts();
  if (parts.group && parts.group->IsEnabled() && !parts.group->BlocksPointers()) return nullptr;
  if (!parts.canvas) {
    const glm::vec3 scale = object.LocalScale();
    if (std::abs(scale.x) < 1e-5f || std::abs(scale.y) < 1e-5f) return nullptr;
    const glm::vec3 back =
        glm::inverse(object.LocalRotation()) * glm::vec3(point - glm::vec2(object.LocalPosition()), 0);
    point = glm::vec2(back) / glm::vec2(scale);
  }
  const bool isInside = rect.Contains(point);
  if (isInside || !parts.mask || !parts.mask->IsEnabled()) {
    const auto& children = rect.ChildRects();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
      if (Graphic* touched = TouchTree(**child, point, screenPoint)) return touched;
  }
  if (!isInside) return nullptr;
  for (auto graphic = parts.graphics.rbegin(); graphic != parts.graphics.rend(); ++graphic)
    if ((*graphic)->IsEnabled() && (*graphic)->TakesPointers() && (*graphic)->AcceptsPointer(screenPoint))
      return *graphic;
  return nullptr;
}

// Fingers tremble. In pixels.
float DragThreshold() { return 0.015f * std::min(Screen::Size().x, Screen::Size().y); }

}  // namespace

EventSystem::EventSystem() : _before(std::exchange(current, this)) {}
EventSystem::~EventSystem() {
  if (current == this) current = _before;
}
EventSystem* EventSystem::Current() { return current; }

Graphic* EventSystem::Raycast(glm::vec2 screenPoint) {
  Layout::Update();
  const auto canvases = Canvas::InOrder();
  for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
    if (!(*canvas)->GetRaycaster().IsEnabled()) continue;
    const auto point = (*canvas)->ToLocal(screenPoint);
    if (!point) continue;
    if (Graphic* touched = TouchTree((*canvas)->GetRect(), *point, screenPoint)) return touched;
  }
  return nullptr;
}

SceneObject* EventSystem::ClickedBy(SceneObject* touched) { return Listener<IClickHandler>(touched); }

void EventSystem::SetEnabled(bool isEnabled) {
  if (_isEnabled == isEnabled) return;
  _isEnabled = isEnabled;
  if (isEnabled) return;
  for (auto& pointer : std::exchange(_pointers, {})) End(pointer, true);
}

void EventSystem::Process(const Touch& touch) {
  if (!_isEnabled) return;
  Ref<EventSystem> keep(this);
  auto pointer =
      std::find_if(_pointers.begin(), _pointers.end(), [&](auto& one) { return one.event.touch == touch.id; });
  if (touch.phase == TouchPhase::Began) {
    if (pointer != _pointers.end()) {
      Pointer lost = *pointer;
      _pointers.erase(pointer);
      End(lost, true);
    }
    return Begin(touch);
  }
  if (pointer == _pointers.end()) return;
  pointer->event.delta = touch.position - pointer->event.position;
  pointer->event.position = touch.position;
  if (touch.phase == TouchPhase::Moved) {
    // Listeners may switch the event system off, which empties the list.
    Pointer moved = *pointer;
    Move(moved);
    for (auto& one : _pointers)
      if (one.event.touch == touch.id) one = moved;
    return;
  }
  Pointer ended = *pointer;
  _pointers.erase(pointer);
  End(ended, touch.phase == TouchPhase::Cancelled);
}

void EventSystem::Begin(const Touch& touch) {
  Graphic* touched = Raycast(touch.position);
  if (!touched) return;
  Pointer pointer;
  pointer.target = touched->Owner();
  pointer.event = {touch.id, touch.position, touch.position, {0, 0}, &touched->Owner()};
  pointer.pressed = Listener<IPressHandler>(&touched->Owner());
  pointer.clicked = Listener<IClickHandler>(&touched->Owner());
  pointer.dragged = Listener<IDragHandler>(&touched->Owner());
  _pointers.push_back(pointer);
  Tell<IDragHandler>(pointer.dragged, [&](auto& handler) { handler.DragMayBegin(pointer.event); });
  Tell<IPressHandler>(pointer.pressed, [&](auto& handler) { handler.PointerDown(pointer.event); });
}

void EventSystem::Release(Pointer& pointer) {
  const auto pressed = std::exchange(pointer.pressed, {});
  Tell<IPressHandler>(pressed, [&](auto& handler) { handler.PointerUp(pointer.event); });
}

void EventSystem::Move(Pointer& pointer) {
  pointer.event.target = pointer.target.Get();
  const glm::vec2 way = pointer.event.position - pointer.event.pressedAt;
  if (!pointer.isDragging && pointer.dragged && glm::length(way) > DragThreshold()) {
    pointer.isDragging = true;
    // A list under a button takes the finger over; the button was only where it began.
    if (pointer.pressed != pointer.dragged) {
      Release(pointer);
      pointer.clicked = nullptr;
    }
    // It begins where the finger left the threshold: nothing jumps, and no part of a fast movement is lost.
    PointerEvent begin = pointer.event;
    begin.position = begin.pressedAt + way / glm::length(way) * DragThreshold();
    Tell<IDragHandler>(pointer.dragged, [&](auto& handler) { handler.DragBegan(begin); });
  }
  if (pointer.isDragging) Tell<IDragHandler>(pointer.dragged, [&](auto& handler) { handler.Dragged(pointer.event); });
  if (!pointer.pressed) return;
  Graphic* touched = Raycast(pointer.event.position);
  const bool isInside = touched && touched->Owner().IsUnder(*pointer.pressed);
  if (isInside == pointer.isInside) return;
  pointer.isInside = isInside;
  Tell<IPressHandler>(pointer.pressed, [&](auto& handler) {
    isInside ? handler.PointerEntered(pointer.event) : handler.PointerLeft(pointer.event);
  });
}

void EventSystem::End(Pointer pointer, bool isCancelled) {
  pointer.event.target = pointer.target.Get();
  if (pointer.isDragging) Tell<IDragHandler>(pointer.dragged, [&](auto& handler) { handler.DragEnded(pointer.event); });
  // Who is under the finger now, before the release changes anything.
  Graphic* touched = isCancelled || !pointer.clicked ? nullptr : Raycast(pointer.event.position);
  const bool isClick = touched && Listener<IClickHandler>(&touched->Owner()) == pointer.clicked.Get();
  Release(pointer);
  if (isClick) Tell<IClickHandler>(pointer.clicked, [&](auto& handler) { handler.PointerClicked(pointer.event); });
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
