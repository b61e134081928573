/*
 * Describes the camera's gesture and focus settings to the field system, with their ranges and
 * units.
 */
#include "game/metamap/camera/CameraControlsConfig.h"

namespace Tidewell {

void CameraControlsConfig::DescribeFields(FieldList<CameraControlsConfig>& f) {
  FIELD(_pinchReferenceResolution).Range(1, 10000).Tip("pixels");
  // At the defaults, 0.3 of the diagonal of 1080 by 1920, about 2203 pixels, gives a full pinch of
  // about 661 pixels.
  FIELD(_percentOfReferenceResolutionForFullPinchZoom).Range(0.01, 1).Tip("fraction of the reference diagonal");
  FIELD(_zoomPerWheelStep).Range(0, 1).Tip("fraction of the zoom range");
  FIELD(_cameraDragSmoothTime).Range(0.001, 5).Tip("seconds");
  FIELD(_focusTimeSeconds).Range(0, 10);
  FIELD(_focusMoveEase);
  FIELD(_focusZoomEase);
}

}  // namespace Tidewell
