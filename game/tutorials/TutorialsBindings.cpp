#include "game/tutorials/TutorialsBindings.h"

#include "game/tutorials/TutorialPlayStateProxy.h"
#include "game/tutorials/TutorialProfileInstaller.h"

namespace Tidewell {

void AddTutorialsComponents() { ComponentRegister::Add<TutorialProfileInstaller>(); }

void InstallTutorials(Container& container) { container.Bind<TutorialPlayStateProxy>(); }

}  // namespace Tidewell
