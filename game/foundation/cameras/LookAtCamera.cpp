/*
 * Registers the component for camera rotation while it is enabled, whichever of injection and
 * enabling comes first.
 */
#include "game/foundation/cameras/LookAtCamera.h"

#include "game/foundation/cameras/ICamerasSpecification.h"

namespace Tidewell {

void LookAtCamera::Construct(ICamerasSpecification& camerasSpecification) {
  _camerasSpecification = &camerasSpecification;
  if (IsActiveAndEnabled()) Enabled();  // added to an active object: Enabled() ran before injection
}

void LookAtCamera::Enabled() {
  // Before injection this returns without setting the flag, so that the call from Construct() can
  // still register.
  if (!_camerasSpecification || std::exchange(_isAddedToListeners, true)) return;
  _camerasSpecification->AddLookAtCameraListener(*this);
}

void LookAtCamera::Disabled() {
  if (std::exchange(_isAddedToListeners, false)) _camerasSpecification->RemoveLookAtCameraListener(*this);
}

}  // namespace Tidewell
