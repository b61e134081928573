#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Gesture and focus settings of the map's camera.
struct CameraControlsConfig {
  FIELDS(CameraControlsConfig) {
    CONFIG_FIELD(PinchReferenceResolution).Range(1, 10000).Tip("pixels");
    CONFIG_FIELD(PercentOfReferenceResolutionForFullPinchZoom).Range(0.01, 1).Tip("fraction of the reference diagonal");
    CONFIG_FIELD(ZoomPerWheelStep).Range(0, 1).Tip("fraction of the zoom range");
    CONFIG_FIELD(CameraDragSmoothTime).Range(0.001, 5).Tip("seconds");
    CONFIG_FIELD(FocusTimeSeconds).Range(0, 10);
    CONFIG_FIELD(FocusMoveEase);
    CONFIG_FIELD(FocusZoomEase);
  }
  glm::ivec2 PinchReferenceResolution{1080, 1920};
  float PercentOfReferenceResolutionForFullPinchZoom = 0.3f;
  float ZoomPerWheelStep = 0.1f;
  float CameraDragSmoothTime = 0.15f;
  float FocusTimeSeconds = 1;
  Ease FocusMoveEase = Ease::InOutSine;
  Ease FocusZoomEase = Ease::InOutSine;

  // The change of distance between two fingers, in pixels, that sweeps the whole zoom range if only one of them moves.
  // If both move, half of it does.
  float GetPixelAmountForFullPinchZoom() const {
    return PercentOfReferenceResolutionForFullPinchZoom * glm::length(glm::vec2(PinchReferenceResolution));
  }
};

}  // namespace Tidewell
