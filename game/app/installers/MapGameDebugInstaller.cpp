#include "game/app/installers/MapGameDebugInstaller.h"

#include "game/economy/stats/PlayerStatsDebugSource.h"

namespace Tidewell {

void MapGameDebugInstaller::InstallBindings(Container& container) {
  // ---- money and stats
  container.Bind<PlayerStatsDebugSource>();
}

}  // namespace Tidewell
