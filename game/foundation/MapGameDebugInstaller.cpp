/*
 * Binds PlayerStatsDebugSource for the map module; this is the installer's one binding.
 */
#include "game/foundation/MapGameDebugInstaller.h"

#include "game/economy/PlayerStatsDebugSource.h"

namespace Tidewell {

void MapGameDebugInstaller::InstallBindings(Container& container) {
  // ---- money and stats
  container.Bind<PlayerStatsDebugSource>();
}

}  // namespace Tidewell
