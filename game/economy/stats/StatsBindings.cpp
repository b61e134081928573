/*
 * Registers the upgrades source and the controller that sums the sources. A further contribution
 * to the stats needs its own binding as an IPlayerStatsSource to be counted.
 */
#include "game/economy/stats/StatsBindings.h"

#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/stats/PlayerStatsController.h"
#include "game/economy/stats/PlayerUpgradesStatsSource.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/ILevelProgress.h"

namespace Tidewell {

void InstallStats(Container& container) {
  container.Bind<PlayerUpgradesStatsSource>();
  container.Bind<PlayerStatsController>();
}

}  // namespace Tidewell
