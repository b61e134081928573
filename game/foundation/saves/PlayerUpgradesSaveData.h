/*
 * Holds three observable counters that start at zero, together with their field descriptions.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

// The number of player upgrades bought, per stat.
struct PlayerUpgradesSaveData {
  FIELDS(PlayerUpgradesSaveData) {
    FIELD(MovementSpeedProgress).NonNegative();
    FIELD(ProductsCapacityProgress).NonNegative();
    FIELD(BanknotePackCostProgress).NonNegative();
  }
  Property<int> MovementSpeedProgress;
  Property<int> ProductsCapacityProgress;
  Property<int> BanknotePackCostProgress;

  // Resets the counters one by one, so a newly added stat must be reset here too or its old value
  // survives.
  void Clear() {
    MovementSpeedProgress = 0;
    ProductsCapacityProgress = 0;
    BanknotePackCostProgress = 0;
  }
};

}  // namespace Tidewell
