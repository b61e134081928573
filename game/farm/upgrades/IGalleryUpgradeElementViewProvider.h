#pragma once
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

struct GalleryUpgradeTypeViewData;

// Provides the name and icon of an upgrade's row.
struct IGalleryUpgradeElementViewProvider {
  virtual ~IGalleryUpgradeElementViewProvider() = default;
  // Null if the type has no view data.
  virtual const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const = 0;
};

}  // namespace Tidewell
