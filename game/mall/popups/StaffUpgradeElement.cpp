/*
 * Connects the generic upgrade row to one staff stat: the base class drives the row, and the
 * overrides answer its questions by asking the upgrader about the stored type.
 */
#include "game/mall/popups/StaffUpgradeElement.h"

#include "game/mall/staff/StaffManagementUpgrader.h"

namespace Tidewell {

void StaffUpgradeElement::Initialize(StaffUpgradeType staffUpgradeType,
                                     const StaffManagementUpgrader& staffManagementUpgrader,
                                     const Property<bool>& hasUpgrade, AdsService& adsService) {
  _staffUpgradeType = staffUpgradeType;
  _staffManagementUpgrader = &staffManagementUpgrader;
  // The two fields are set first because the overrides read them, and the base class may call
  // those from here on.
  BaseUpgradeElement::Initialize(&hasUpgrade, &staffManagementUpgrader.GetRxUpgradeProgress(staffUpgradeType),
                                 adsService);
}

UpgradeStateInfo StaffUpgradeElement::GetStateInfo() const {
  UpgradeStateInfo state = _staffManagementUpgrader->GetStateInfo(_staffUpgradeType);
  // Unlike a farm's, a staff level that states no number of advertisements is sold for one.
  state.NeededRewards = std::max(state.NeededRewards, 1);
  return state;
}

bool StaffUpgradeElement::CanUpgrade() const {
  // CanUpgradeStat demands this argument, but the row needs only the returned answer.
  bool isMaxLevelReached = false;
  return _staffManagementUpgrader->CanUpgradeStat(_staffUpgradeType, isMaxLevelReached);
}

}  // namespace Tidewell
