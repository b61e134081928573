#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ShopObjectProfileData {
  FIELDS(ShopObjectProfileData);
  Property<int> CurrentFill;
};

}  // namespace Tidewell
