#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Zolt::Core {
class AdsService;
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class ProfilesMediator;
class ShopManager;
class ShopManagerView;
class StaffManagementUpgrader;
class StaffUpgradeElement;
enum class StaffUpgradeType;
class UpgradePayment;

// Sells a staff's speed, capacity and head count for Money or rewarded advertisements, below its manager's panel. An
// instance serves one showing. An advertisement that ends after the popup has closed still counts.
class BaseStaffPopup : public Popup {
 public:
  DECLARE_FIELDS(BaseStaffPopup);
  BaseStaffPopup();
  ~BaseStaffPopup() override;

  void Construct(AdsService& adsService, AnalyticsService& analyticsService, CommonProfile& commonProfile,
                 CurrencyStorage& currencyStorage, AudioService& audioService);
  // Call before showing.
  void Initialize(StaffManagementUpgrader& staffManagementUpgrader, ShopManager& shopManager, ShopTypes shopType);

 protected:
  using Popup::Initialize;
  void DeInitialize() override;
  void HideByCloseButton() override;

  virtual std::string GetProductInAnalytics(ShopTypes shopType) const = 0;
  virtual void OnUpgradeBought() {}

 private:
  void ConfigureElement(StaffUpgradeElement& element, StaffUpgradeType type, const Property<bool>& hasUpgrade);
  Task<> BuyUpgradeAsync(bool isAds, Ref<StaffUpgradeElement> uiElement, StaffUpgradeType upgradeType);
  void ApplyUpgrade(StaffUpgradeType upgradeType, bool isAds);

  Link<StaffUpgradeElement> _speed, _capacity, _employ;
  Link<ShopManagerView> _shopManagerView;

  AdsService* _adsService = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  AudioService* _audioService = nullptr;
  Ref<UpgradePayment> _payment;
  Ref<StaffManagementUpgrader> _staffManagementUpgrader;
  ShopTypes _shopType = ShopTypes::None;
  Subscriptions _elementsDisposables;
};

// A shop's staff. Saves after each upgrade.
class StaffPopup : public BaseStaffPopup {
 public:
  using Super = BaseStaffPopup;
  FIELDS(StaffPopup) { f.Base<BaseStaffPopup>(); }

  void Construct(ProfilesMediator& profilesMediator) { _profilesMediator = &profilesMediator; }

 private:
  std::string GetProductInAnalytics(ShopTypes shopType) const override;
  void OnUpgradeBought() override;

  ProfilesMediator* _profilesMediator = nullptr;
};

// The warehouse's staff.
class StockStaffPopup : public BaseStaffPopup {
 public:
  FIELDS(StockStaffPopup) { f.Base<BaseStaffPopup>(); }

 private:
  std::string GetProductInAnalytics(ShopTypes) const override { return "Stock"; }
};

}  // namespace Tidewell
