#include "game/foundation/GameDebugInstaller.h"

namespace Tidewell {

void GameDebugInstaller::InstallBindings(Container&) {
  // ---- money
}

}  // namespace Tidewell
