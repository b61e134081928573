#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

// Sorts upgrades by what they act on. The order stays, doubles go.
struct GalleryUpgradeTypeExtensions {
  using Types = std::vector<GalleryUpgradeType>;
  // Each worker.
  static Types GetWorkersUpgradeTypes(const Types& types);
  // How many workers there are.
  static Types GetStaffZoneUpgradeTypes(const Types& types);
  // The place itself: all others.
  static Types GetGalleryUpgradeTypes(const Types& types);

  // "MarketGallery_WorkersSpeed": one upgrade of one place, for money operations and watched advertisements.
  static std::string GetUniqueUpgradeId(GalleryUpgradeType type, const std::string& galleryId);
};

}  // namespace Tidewell
