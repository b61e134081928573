#pragma once
#include "game/Game.h"

namespace Tidewell {

// Kind of gallery, as reported to analytics.
enum class GalleryType { None = 0, Farm = 1, Hotel = 2, Manufacture = 3, Market = 4 };
ENUM_NAMES(GalleryType, None, Farm, Hotel, Manufacture, Market)

}  // namespace Tidewell
