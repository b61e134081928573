#pragma once
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

class GalleryUpgradeTypeViewData;

// Names and pictures of upgrades.
struct IGalleryUpgradeElementViewProvider {
  virtual ~IGalleryUpgradeElementViewProvider() = default;
  // Null if there is nothing to show.
  virtual const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const = 0;
};

}  // namespace Tidewell
