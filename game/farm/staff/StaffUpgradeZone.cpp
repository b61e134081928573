/*
 * Switches a gallery's upgrade zone on or off, depending on whether the config lists any
 * upgradable types. Initialize records the answer in _hasUpgrades, and Dispose and RxOpenPopup
 * follow that flag, so the popup zone and the indicator are left alone unless they were
 * initialized.
 */
#include "game/farm/staff/StaffUpgradeZone.h"

#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {

void StaffUpgradeZone::DescribeFields(FieldList<StaffUpgradeZone>& f) {
  FIELD(_upgradesOpenPopupZone).Required();
  FIELD(_upgradesIndicatorView).Required();
}

void StaffUpgradeZone::Initialize(const GalleryUpgradesManager& galleryUpgradesManager,
                                  const GalleryUpgradesConfigData& upgradesConfigData) {
  _hasUpgrades = !upgradesConfigData.GetUpgradableTypes().empty();
  Owner().SetActive(_hasUpgrades);
  if (!_hasUpgrades) return;
  _upgradesOpenPopupZone->Initialize();
  _upgradesIndicatorView->Initialize(galleryUpgradesManager);
}

void StaffUpgradeZone::Dispose() {
  // The flag starts as false, so disposing a zone that never reached Initialize also ends here.
  if (!_hasUpgrades) return;
  _upgradesOpenPopupZone->Dispose();
  _upgradesIndicatorView->Dispose();
}

const Signal* StaffUpgradeZone::RxOpenPopup() const {
  return _hasUpgrades ? &_upgradesOpenPopupZone->RxOpenPopup() : nullptr;
}

}  // namespace Tidewell
