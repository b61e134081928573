/*
 * Binds the map's two debug menu sources, one for player stats and one for stored resources.
 */
#include "game/app/installers/MapGameDebugInstaller.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceStorageDebug.h"
#include "game/economy/stats/PlayerStatsDebugSource.h"

namespace Tidewell {

void MapGameDebugInstaller::InstallBindings(Container& container) {
  container.Bind<PlayerStatsDebugSource>();
  container.Bind<ResourceStorageDebug>();
}

}  // namespace Tidewell
