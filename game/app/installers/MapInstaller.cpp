#include "game/app/installers/MapInstaller.h"

#include "game/ads/AdsBindings.h"
#include "game/conditions/ConditionsBindings.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/stats/IPlayerStatsSource.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/metamap/MetaMapBindings.h"
#include "game/tutorials/TutorialsBindings.h"

namespace Tidewell {

void MapInstaller::InstallBindings(Container& container) {
  InstallConditions(container);
  InstallAds(container);
  container.Bind<MonoPoolsManager>();
  InstallMetaMap(container);
  InstallTutorials(container);
}

}  // namespace Tidewell
