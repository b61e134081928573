#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Gesture and focus settings of the map's camera.
class CameraControlsConfig {
 public:
  FIELDS(CameraControlsConfig);
  // The change of distance between two fingers, in pixels, that sweeps the whole zoom range.
  float GetPixelAmountForFullPinchZoom() const {
    return _percentOfReferenceResolutionForFullPinchZoom * glm::length(glm::vec2(_pinchReferenceResolution));
  }
  float ZoomPerWheelStep() const { return _zoomPerWheelStep; }
  float CameraDragSmoothTime() const { return _cameraDragSmoothTime; }
  float FocusTimeSeconds() const { return _focusTimeSeconds; }
  Ease FocusMoveEase() const { return _focusMoveEase; }
  Ease FocusZoomEase() const { return _focusZoomEase; }

 private:
  glm::ivec2 _pinchReferenceResolution{1080, 1920};
  float _percentOfReferenceResolutionForFullPinchZoom = 0.3f;
  float _zoomPerWheelStep = 0.1f;
  float _cameraDragSmoothTime = 0.15f;
  float _focusTimeSeconds = 1;
  Ease _focusMoveEase = Ease::InOutSine;
  Ease _focusZoomEase = Ease::InOutSine;
};

}  // namespace Tidewell
