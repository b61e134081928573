/*
 * Holds the saved upgrade position, capacity limit and timer of a products converter; the integers
 * start at 0.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ProductsConverterUpgradeProfileData {
  FIELDS(ProductsConverterUpgradeProfileData);
  int CurrentRangeIndex = 0;
  int CurrentLevelIndex = 0;
  int CapacityLimit = 0;
  TimeSpan Timer;
};

}  // namespace Tidewell
