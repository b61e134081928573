#pragma once
#include "game/Game.h"

namespace Tidewell {

class GalleryUpgradesConfigData;
class GalleryUpgradesIndicatorView;
class GalleryUpgradesManager;
class OpenPopupZone;

// The spot before a building where its staff is hired. It is there only if the building has something to offer.
class StaffUpgradeZone : public Component, public IDisposable {
 public:
  FIELDS(StaffUpgradeZone);
  void Initialize(const GalleryUpgradesManager& galleryUpgradesManager,
                  const GalleryUpgradesConfigData& upgradesConfigData);
  void Dispose() override;

  // The player wants to see the upgrades. Null if there are none.
  const Signal* RxOpenPopup() const;

 private:
  Link<OpenPopupZone> _upgradesOpenPopupZone;
  Link<GalleryUpgradesIndicatorView> _upgradesIndicatorView;
  bool _hasUpgrades = false;
};

}  // namespace Tidewell
