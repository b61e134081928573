#include "game/app/installers/GameDebugInstaller.h"

namespace Tidewell {

void GameDebugInstaller::InstallBindings(Container&) {
  // ---- money
}

}  // namespace Tidewell
