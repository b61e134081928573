/*
 * Narrows the gallery's upgrade types to those of the staff zone and hands them to the base
 * particles view through an override.
 */
#include "game/farm/staff/GalleryStaffZoneUpgradesParticlesView.h"

#include "game/farm/upgrades/GalleryUpgradeTypeExtensions.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

std::vector<GalleryUpgradeType> GalleryStaffZoneUpgradesParticlesView::GetUpgradeTypes() const {
  return GalleryUpgradeTypeExtensions::GetStaffZoneUpgradeTypes(_galleryUpgradesManager->GalleryUpgradeTypes());
}

}  // namespace Tidewell
