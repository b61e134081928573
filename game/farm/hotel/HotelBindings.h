#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddHotelComponents();

}  // namespace Tidewell
