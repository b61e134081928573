/*
 * Keeps three integers that start at 0 and a time span, each described by FIELD under its own
 * name.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ProductsConverterUpgradeProfileData {
  FIELDS(ProductsConverterUpgradeProfileData) {
    FIELD(CurrentRangeIndex);
    FIELD(CurrentLevelIndex);
    FIELD(CapacityLimit);
    FIELD(Timer);
  }
  int CurrentRangeIndex = 0;
  int CurrentLevelIndex = 0;
  int CapacityLimit = 0;
  TimeSpan Timer;
};

}  // namespace Tidewell
