#pragma once
#include "engine/input/PointerHandlers.h"
#include "game/Game.h"

namespace Tidewell {

// Receives the map's gestures. Every pointer that gets OnDragStart also gets OnDragEnd, and no OnDrag outside the two.
struct IDragGestureListener {
  virtual ~IDragGestureListener() = default;
  // A touch has begun. Returns whether it stops a movement; then it is no click.
  virtual bool OnPress() { return false; }
  virtual void OnDragStart(const PointerEvent& eventData) = 0;
  virtual void OnDrag(const PointerEvent& eventData) = 0;
  virtual void OnDragEnd(const PointerEvent& eventData) = 0;
  // Mouse wheel; positive steps are away from the user.
  virtual void OnScroll(float /*steps*/) {}
};

// Forwards drags and wheel steps anywhere below its object to the module's IDragGestureListeners, in binding order.
class DragGestureDetector : public Component, public IDragHandler, public IScrollHandler {
 public:
  void Construct(All<IDragGestureListener> dragListeners) { _dragListeners = std::move(dragListeners); }

  // Ends the drags in progress and drops all gestures until the last returned subscription is disposed. The
  // subscription may outlive the detector.
  [[nodiscard]] Subscription DisableGestureDetection();

  bool DragMayBegin(const PointerEvent& event) override;
  bool IsPinchable() const override { return true; }
  void DragBegan(const PointerEvent& event) override;
  void Dragged(const PointerEvent& event) override;
  void DragEnded(const PointerEvent& event) override;
  void Scrolled(const PointerEvent& event, float steps) override;

 private:
  std::vector<IDragGestureListener*> _dragListeners;
  std::map<int, PointerEvent> _activePointers;  // the last event of each touch id
  int _counterDisableGestureDetection = 0;
};

}  // namespace Tidewell
