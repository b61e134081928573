/*
 * Keeps the list of billboards and gives each the world camera's rotation in LateUpdate().
 * LookAtCamera adds and removes itself as it is enabled and disabled.
 */
#include "game/foundation/cameras/CamerasDistributor.h"

#include "game/foundation/cameras/LookAtCamera.h"

namespace Tidewell {

void CamerasDistributor::AddLookAtCameraListener(LookAtCamera& listener) {
  _lookAtCameraListeners.push_back(&listener);
}

void CamerasDistributor::RemoveLookAtCameraListener(LookAtCamera& listener) {
  const auto at = std::find(_lookAtCameraListeners.begin(), _lookAtCameraListeners.end(), &listener);
  // Removing a listener that isn't in the list does nothing.
  if (at != _lookAtCameraListeners.end()) _lookAtCameraListeners.erase(at);
}

void CamerasDistributor::LateUpdate() {
  const glm::quat rotation = _worldCamera->Owner().Rotation();
  for (std::size_t i = 0; i < _lookAtCameraListeners.size(); ++i)
    _lookAtCameraListeners[i]->Owner().SetRotation(rotation);
}

}  // namespace Tidewell
