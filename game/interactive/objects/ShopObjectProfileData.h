#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ShopObjectProfileData {
  FIELDS(ShopObjectProfileData) { FIELD(CurrentFill); }
  Property<int> CurrentFill;
};

}  // namespace Tidewell
