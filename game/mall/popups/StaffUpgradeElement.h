#pragma once
#include "game/ui/popups/BaseUpgradeElement.h"

namespace Tidewell {

class StaffManagementUpgrader;
enum class StaffUpgradeType;

// One row of a staff popup: a stat of the shop's or the warehouse's staff.
class StaffUpgradeElement : public BaseUpgradeElement {
 public:
  FIELDS(StaffUpgradeElement) { f.Base<BaseUpgradeElement>(); }

  // The upgrader must stay valid until Dispose.
  void Initialize(StaffUpgradeType staffUpgradeType, const StaffManagementUpgrader& staffManagementUpgrader,
                  const Property<bool>& hasUpgrade, AdsService& adsService);

 private:
  UpgradeStateInfo GetStateInfo() const override;
  bool CanUpgrade() const override;
  std::string FormatPrice(int price) const override { return std::to_string(price); }

  StaffUpgradeType _staffUpgradeType{};
  const StaffManagementUpgrader* _staffManagementUpgrader = nullptr;
};

}  // namespace Tidewell
