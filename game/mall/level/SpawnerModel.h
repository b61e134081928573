#pragma once
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Maps shop zones of a mall to the VisitorsSpawner that supplies their visitors.
class SpawnerModel {
 public:
  FIELDS(SpawnerModel) {
    FIELD(_possibleId);
    FIELD(_spawner);
  }
  VisitorsSpawner* Spawner() const { return _spawner.Get(); }
  bool IsShopIdPresented(BuyShopZoneId shopZoneId) const {
    return std::find(_possibleId.begin(), _possibleId.end(), shopZoneId) != _possibleId.end();
  }

 private:
  std::vector<BuyShopZoneId> _possibleId;
  Link<VisitorsSpawner> _spawner;
};

}  // namespace Tidewell
