#pragma once
#include "game/metamap/camera/DragGestureDetector.h"

namespace Engine {
struct PointerEvent;
}

namespace Tidewell {

struct CameraControlsConfig;
class CameraZoomController;

// Zooms the camera while exactly two fingers drag, and with the mouse wheel. Spreading the fingers zooms in.
class PinchGestureDetector : public Object, public IDragGestureListener {
 public:
  void Construct(CameraZoomController& zoomController, const CameraControlsConfig& config);

  void OnDragStart(const PointerEvent& eventData) override { _activePointers[eventData.Touch] = eventData.Position; }
  void OnDrag(const PointerEvent& eventData) override;
  void OnDragEnd(const PointerEvent& eventData) override { _activePointers.erase(eventData.Touch); }
  void OnScroll(float steps) override;

 private:
  float FingerDistance() const;

  CameraZoomController* _cameraZoomController = nullptr;
  const CameraControlsConfig* _config = nullptr;
  std::map<int, glm::vec2> _activePointers;  // screen position by touch id
};

}  // namespace Tidewell
