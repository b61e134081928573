#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

// Filters upgrade types by what they affect. The filters keep the order and remove duplicates.
struct GalleryUpgradeTypeExtensions {
  using Types = std::vector<GalleryUpgradeType>;
  // Upgrades that affect each worker.
  static Types GetWorkersUpgradeTypes(const Types& types);
  // Upgrades of the number of workers.
  static Types GetStaffZoneUpgradeTypes(const Types& types);
  // All other upgrades.
  static Types GetGalleryUpgradeTypes(const Types& types);

  // Such as "MarketGallery_WorkersSpeed". Used in money operations and as the key of watched advertisements.
  static std::string GetUniqueUpgradeId(GalleryUpgradeType type, const std::string& galleryId);
};

}  // namespace Tidewell
