/*
 * Keeps a shop object's fill count in a Property described as non-negative.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ShopObjectProfileData {
  FIELDS(ShopObjectProfileData) { FIELD(CurrentFill).NonNegative(); }
  Property<int> CurrentFill;
};

}  // namespace Tidewell
