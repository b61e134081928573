/*
 * Combines the position and zoom controllers into one focus movement, either at once or eased over
 * the configured time. The overload for a box delegates the move to the overload for a point and
 * adds the zoom. That inner call also holds the input block.
 */
#include "game/metamap/camera/CameraFocusController.h"

#include "framework/core/util/InputUtility.h"
#include "game/metamap/camera/CameraControlsConfig.h"
#include "game/metamap/camera/CameraPositionController.h"
#include "game/metamap/camera/CameraZoomController.h"

namespace Tidewell {

void CameraFocusController::Construct(CameraZoomController& zoomController,
                                      CameraPositionController& positionController,
                                      const CameraControlsConfig& config) {
  _camZoomController = &zoomController;
  _camPositionController = &positionController;
  _config = &config;
}

float CameraFocusController::FocusTimeSeconds() const { return _config->FocusTimeSeconds; }

Task<> CameraFocusController::FocusToObjectAsync(Bounds bounds, bool isImmediate) {
  // Started before the zoom and awaited after it, so both run over the same time. In the immediate
  // case the camera has already moved, and a perspective zoom measures its distance from the new
  // place.
  Task<> move = FocusToObjectAsync(bounds.center, isImmediate);
  if (isImmediate)
    _camZoomController->ZoomToObject(bounds);
  else
    co_await _camZoomController->ZoomToObjectAsync(bounds, FocusTimeSeconds(), _config->FocusZoomEase);
  co_await std::move(move);
}

Task<> CameraFocusController::FocusToObjectAsync(glm::vec3 lookPoint, bool isImmediate) {
  // Held by the coroutine itself, so input returns when it ends in any way, including by an
  // exception.
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  if (isImmediate)
    _camPositionController->UpdateCameraPositionToLookAt(lookPoint);
  else
    co_await _camPositionController->UpdateCameraPositionToLookAtAsync(lookPoint, FocusTimeSeconds(),
                                                                       _config->FocusMoveEase);
}

}  // namespace Tidewell
