/*
 * Registers the installer of the saved tutorial progress as a component.
 */
#include "game/tutorials/TutorialsComponents.h"

#include "game/tutorials/TutorialProfileInstaller.h"

namespace Tidewell {

void AddTutorialsComponents() { ComponentRegister::Add<TutorialProfileInstaller>(); }

}  // namespace Tidewell
