#pragma once
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"

namespace Tidewell {

// Celebrates new workers.
class GalleryStaffZoneUpgradesParticlesView : public GalleryUpgradesParticlesView {
 public:
  FIELDS(GalleryStaffZoneUpgradesParticlesView) { f.Base<GalleryUpgradesParticlesView>(); }

 protected:
  std::vector<GalleryUpgradeType> GetUpgradeTypes() const override;
};

}  // namespace Tidewell
