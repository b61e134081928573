#pragma once
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"

namespace Tidewell {

// Plays particles when WorkersCount is upgraded.
class GalleryStaffZoneUpgradesParticlesView : public GalleryUpgradesParticlesView {
 public:
  FIELDS(GalleryStaffZoneUpgradesParticlesView) { f.Base<GalleryUpgradesParticlesView>(); }

 protected:
  std::vector<GalleryUpgradeType> GetUpgradeTypes() const override;
};

}  // namespace Tidewell
