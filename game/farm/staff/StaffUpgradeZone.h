#pragma once
#include "game/Game.h"

namespace Tidewell {

class GalleryUpgradesConfigData;
class GalleryUpgradesIndicatorView;
class GalleryUpgradesManager;
class OpenPopupZone;

// Trigger zone that opens a gallery's upgrades popup. Deactivates itself if the gallery offers no upgrades.
class StaffUpgradeZone : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(StaffUpgradeZone);
  void Initialize(const GalleryUpgradesManager& galleryUpgradesManager,
                  const GalleryUpgradesConfigData& upgradesConfigData);
  void Dispose() override;

  // Sent when the popup should open. Null if there are no upgrades.
  const Signal* RxOpenPopup() const;

 private:
  Link<OpenPopupZone> _upgradesOpenPopupZone;
  Link<GalleryUpgradesIndicatorView> _upgradesIndicatorView;
  bool _hasUpgrades = false;
};

}  // namespace Tidewell
