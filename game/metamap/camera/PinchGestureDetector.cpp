#include "game/metamap/camera/PinchGestureDetector.h"

#include "engine/input/PointerHandlers.h"
#include "game/metamap/camera/CameraControlsConfig.h"
#include "game/metamap/camera/CameraZoomController.h"

namespace Tidewell {

void PinchGestureDetector::Construct(CameraZoomController& zoomController, const CameraControlsConfig& config) {
  _cameraZoomController = &zoomController;
  _config = &config;
}

float PinchGestureDetector::FingerDistance() const {
  return glm::distance(_activePointers.begin()->second, _activePointers.rbegin()->second);
}

void PinchGestureDetector::OnDrag(const PointerEvent& eventData) {
  const float previousDistance = FingerDistance();
  _activePointers[eventData.Touch] = eventData.Position;
  if (_activePointers.size() == 2)
    _cameraZoomController->ChangeZoom((previousDistance - FingerDistance()) /
                                      _config->GetPixelAmountForFullPinchZoom());
}

void PinchGestureDetector::OnScroll(float steps) {
  _cameraZoomController->ChangeZoom(-steps * _config->ZoomPerWheelStep);
}

}  // namespace Tidewell
