#pragma once
#include "game/Game.h"

namespace Tidewell {

// How many upgrades of each kind the player has bought.
struct PlayerUpgradesSaveData {
  FIELDS(PlayerUpgradesSaveData);
  Property<int> MovementSpeedProgress;
  Property<int> ProductsCapacityProgress;
  Property<int> BanknotePackCostProgress;

  void Clear() {
    MovementSpeedProgress = 0;
    ProductsCapacityProgress = 0;
    BanknotePackCostProgress = 0;
  }
};

}  // namespace Tidewell
