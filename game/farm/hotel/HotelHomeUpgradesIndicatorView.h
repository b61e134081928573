#pragma once
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"

namespace Tidewell {

// Badge that shows while an upgrade of a hotel home can be bought. It behaves exactly like the badge of a gallery.
class HotelHomeUpgradesIndicatorView : public GalleryUpgradesIndicatorView {
 public:
  FIELDS(HotelHomeUpgradesIndicatorView) { f.Base<GalleryUpgradesIndicatorView>(); }
};

}  // namespace Tidewell
