#pragma once
#include "game/foundation/util/Bounds.h"

namespace Tidewell {

struct CameraControlsConfig;
class CameraPositionController;
class CameraZoomController;

// Moves the map's camera to a point or a box. All input is blocked until the task ends, also when the module's closing
// cancels it. With `isImmediate` the task completes synchronously.
class CameraFocusController : public Object {
 public:
  void Construct(CameraZoomController& zoomController, CameraPositionController& positionController,
                 const CameraControlsConfig& config);

  float FocusTimeSeconds() const;
  // Also zooms to fit the box.
  Task<> FocusToObjectAsync(Bounds bounds, bool isImmediate);
  // Keeps the zoom.
  Task<> FocusToObjectAsync(glm::vec3 lookPoint, bool isImmediate);

 private:
  CameraZoomController* _camZoomController = nullptr;
  CameraPositionController* _camPositionController = nullptr;
  const CameraControlsConfig* _config = nullptr;
};

}  // namespace Tidewell
