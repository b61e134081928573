/*
 * Makes the saved tutorial progress available from the container that this installer is given.
 */
#include "game/tutorials/TutorialProfileInstaller.h"

#include "framework/core/app/ContainerExtensions.h"
#include "game/tutorials/StepsCompletedProfile.h"

namespace Tidewell {

void TutorialProfileInstaller::InstallBindings(Container& container) {
  BindProfileSection<StepsCompletedProfile>(container);
}

}  // namespace Tidewell
