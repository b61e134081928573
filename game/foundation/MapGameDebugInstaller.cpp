#include "game/foundation/MapGameDebugInstaller.h"

namespace Tidewell {

void MapGameDebugInstaller::InstallBindings(Container&) {
  // ---- money and stats
}

}  // namespace Tidewell
