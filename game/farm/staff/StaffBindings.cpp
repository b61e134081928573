/*
 * Registers the staff components with ComponentRegister in one call; a new staff component has to
 * join the template list to be registered here.
 */
#include "game/farm/staff/StaffBindings.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/staff/GalleryStaffZoneUpgradesParticlesView.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"

namespace Tidewell {

void AddStaffComponents() {
  ComponentRegister::Add<GalleryStaffManager, StaffUpgradeZone, GalleryStaffZoneUpgradesParticlesView>();
}

}  // namespace Tidewell
