#include "game/metamap/camera/DragGestureDetector.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

Subscription DragGestureDetector::DisableGestureDetection() {
  CoreLogger::Log("DragGestureDetector", "Disable gesture detection");
  ++_counterDisableGestureDetection;
  while (!_activePointers.empty()) DragEnded(PointerEvent(_activePointers.begin()->second));
  return Subscription([detector = Weak<DragGestureDetector>(this)] {
    if (detector && --detector->_counterDisableGestureDetection == 0)
      CoreLogger::Log("DragGestureDetector", "Enable gesture detection");
  });
}

bool DragGestureDetector::DragMayBegin(const PointerEvent&) {
  bool stopsMovement = false;
  for (IDragGestureListener* listener : _dragListeners) stopsMovement |= listener->OnPress();
  return stopsMovement;
}

void DragGestureDetector::DragBegan(const PointerEvent& event) {
  if (_counterDisableGestureDetection > 0 || !_activePointers.emplace(event.Touch, event).second) return;
  for (IDragGestureListener* listener : _dragListeners) listener->OnDragStart(event);
}

void DragGestureDetector::Dragged(const PointerEvent& event) {
  const auto pointer = _activePointers.find(event.Touch);
  if (pointer == _activePointers.end()) return;
  pointer->second = event;
  for (IDragGestureListener* listener : _dragListeners) listener->OnDrag(event);
}

void DragGestureDetector::DragEnded(const PointerEvent& event) {
  if (_activePointers.erase(event.Touch) == 0) return;
  for (IDragGestureListener* listener : _dragListeners) listener->OnDragEnd(event);
}

void DragGestureDetector::Scrolled(const PointerEvent&, float steps) {
  if (_counterDisableGestureDetection > 0) return;
  for (IDragGestureListener* listener : _dragListeners) listener->OnScroll(steps);
}

}  // namespace Tidewell
