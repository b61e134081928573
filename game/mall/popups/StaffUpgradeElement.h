#pragma once
#include "game/ui/popups/BaseUpgradeElement.h"

namespace Tidewell {

class StaffManagementUpgrader;
enum class StaffUpgradeType;

// One row of a staff popup: a stat of the shop's or the warehouse's staff. Speed and capacity are sold once there is a
// worker to have them.
class StaffUpgradeElement : public BaseUpgradeElement {
 public:
  FIELDS(StaffUpgradeElement) {
    f.Base<BaseUpgradeElement>();
    FIELD(_noWorkerText).Tip("shown in place of the price while no worker is hired");
  }

  // The upgrader must stay valid until Dispose.
  void Initialize(StaffUpgradeType staffUpgradeType, const StaffManagementUpgrader& staffManagementUpgrader,
                  const Property<bool>& hasUpgrade, AdsService& adsService);

 private:
  UpgradeStateInfo GetStateInfo() const override;
  bool CanUpgrade() const override;
  std::string FormatPrice(int price) const override { return std::to_string(price); }
  bool IsWithoutWorker() const;

  std::string _noWorkerText;

  StaffUpgradeType _staffUpgradeType{};
  const StaffManagementUpgrader* _staffManagementUpgrader = nullptr;
};

}  // namespace Tidewell
