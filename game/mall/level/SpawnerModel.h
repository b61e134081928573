#pragma once
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Maps shop zones of a mall to the VisitorsSpawner that supplies their visitors.
struct SpawnerModel {
  FIELDS(SpawnerModel) {
    CONFIG_FIELD(PossibleId);
    CONFIG_FIELD(Spawner);
  }
  std::vector<BuyShopZoneId> PossibleId;
  Link<VisitorsSpawner> Spawner;

  bool IsShopIdPresented(BuyShopZoneId shopZoneId) const {
    return std::find(PossibleId.begin(), PossibleId.end(), shopZoneId) != PossibleId.end();
  }
};

}  // namespace Tidewell
