#pragma once
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"

namespace Tidewell {

struct HotelHomeConfigData;

// Shows the HotelHomeLevelIndex upgrade as the home's number of rooms and takes all other views from `defaultProvider`.
// Both references must outlive this object.
class HotelHomeUpgradeElementViewProvider : public IGalleryUpgradeElementViewProvider {
 public:
  HotelHomeUpgradeElementViewProvider(const IGalleryUpgradeElementViewProvider& defaultProvider,
                                      const HotelHomeConfigData& home);

  const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const override;

 private:
  const IGalleryUpgradeElementViewProvider& _defaultProvider;
  const HotelHomeConfigData& _home;
  mutable std::optional<GalleryUpgradeTypeViewData> _levelView;
};

}  // namespace Tidewell
