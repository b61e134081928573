#include "game/metamap/camera/PinchGestureDetector.h"

#include "engine/input/PointerHandlers.h"
#include "game/metamap/camera/CameraControlsConfig.h"
#include "game/metamap/camera/CameraZoomController.h"

namespace Tidewell {

void PinchGestureDetector::Construct(CameraZoomController& zoomController, const CameraControlsConfig& config) {
  _cameraZoomController = &zoomController;
  _config = &config;
}

void PinchGestureDetector::OnDragStart(const PointerEvent& eventData) {
  _activePointers[eventData.Touch] = {eventData.Position, eventData.Position};
}

void PinchGestureDetector::OnDrag(const PointerEvent& eventData) {
  _activePointers[eventData.Touch].Now = eventData.Position;
}

void PinchGestureDetector::OnScroll(float steps) {
  _cameraZoomController->ChangeZoom(-steps * _config->ZoomPerWheelStep);
}

void PinchGestureDetector::Tick() {
  if (_activePointers.size() == 2) {
    const Pointer &a = _activePointers.begin()->second, &b = _activePointers.rbegin()->second;
    const float change = glm::distance(a.LastFrame, b.LastFrame) - glm::distance(a.Now, b.Now);
    const int moved = (a.Now != a.LastFrame) + (b.Now != b.LastFrame);
    _cameraZoomController->ChangeZoom(static_cast<float>(moved) * change / _config->GetPixelAmountForFullPinchZoom());
  }
  for (auto& [touch, pointer] : _activePointers) pointer.LastFrame = pointer.Now;
}

}  // namespace Tidewell
