/*
 * Narrows the view to the staff zone: it takes the upgrade types of the gallery's manager and
 * returns those that GetStaffZoneUpgradeTypes picks.
 */
#include "game/farm/GalleryStaffZoneUpgradesParticlesView.h"

#include "game/farm/GalleryUpgradeTypeExtensions.h"
#include "game/farm/GalleryUpgradesManager.h"

namespace Tidewell {

std::vector<GalleryUpgradeType> GalleryStaffZoneUpgradesParticlesView::GetUpgradeTypes() const {
  return GalleryUpgradeTypeExtensions::GetStaffZoneUpgradeTypes(_galleryUpgradesManager->GalleryUpgradeTypes());
}

}  // namespace Tidewell
