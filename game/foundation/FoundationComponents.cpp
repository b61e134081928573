#include "game/foundation/FoundationComponents.h"

#include "game/foundation/DisableAnimationObject.h"
#include "game/foundation/ICamerasSpecification.h"
#include "game/foundation/LocalBoundsObject.h"
#include "game/foundation/LookAtCamera.h"
#include "game/foundation/LookAtCameraOnStart.h"
#include "game/foundation/SetupJoystickInputByConfig.h"
#include "game/foundation/TextLabelSimplePool.h"

namespace Tidewell {

void AddFoundationComponents() {
  ComponentRegister::Add<DisableAnimationObject, LocalBoundsObject, LookAtCamera, LookAtCameraOnStart,
                         SetupJoystickInputByConfig, TextLabelSimplePool>();
}

}  // namespace Tidewell
