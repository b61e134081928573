#pragma once
#include "game/metamap/camera/DragGestureDetector.h"

namespace Engine {
struct PointerEvent;
}

namespace Tidewell {

struct CameraControlsConfig;
class CameraZoomController;

// Zooms the camera while exactly two fingers drag, and with the mouse wheel. Spreading the fingers zooms in. Each finger
// that moves in a frame applies that frame's whole change of distance, so it counts twice if both do.
class PinchGestureDetector : public Object, public IDragGestureListener, public ITickable {
 public:
  void Construct(CameraZoomController& zoomController, const CameraControlsConfig& config);

  void OnDragStart(const PointerEvent& eventData) override;
  void OnDrag(const PointerEvent& eventData) override;
  void OnDragEnd(const PointerEvent& eventData) override { _activePointers.erase(eventData.Touch); }
  void OnScroll(float steps) override;
  void Tick() override;

 private:
  // Screen positions.
  struct Pointer {
    glm::vec2 LastFrame, Now;
  };

  CameraZoomController* _cameraZoomController = nullptr;
  const CameraControlsConfig* _config = nullptr;
  std::map<int, Pointer> _activePointers;  // by touch id
};

}  // namespace Tidewell
