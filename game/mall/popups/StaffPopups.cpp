/*
 * Runs a popup that sells three staff stats, each through its own row. Initialize binds the rows
 * to one upgrader and subscribes to their buy clicks; a click starts a coroutine that waits for
 * the payment, applies the level, logs it and calls OnUpgradeBought, where the subclass can add
 * its own step. Subclasses also name the product for analytics. DeInitialize takes the bindings
 * down again, but a payment already under way continues.
 */
#include "game/mall/popups/StaffPopups.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/popups/ManagerViews.h"
#include "game/mall/popups/StaffUpgradeElement.h"
#include "game/mall/staff/StaffManagementUpgrader.h"

namespace Tidewell {

void BaseStaffPopup::DescribeFields(FieldList<BaseStaffPopup>& f) {
  f.Base<Panel>();
  FIELD(_speed).Required();
  FIELD(_capacity).Required();
  FIELD(_employ).Required();
  FIELD(_shopManagerView).Required();
}

// Defined here, where the types that the header only forward-declares are complete.
BaseStaffPopup::BaseStaffPopup() = default;
BaseStaffPopup::~BaseStaffPopup() = default;

void BaseStaffPopup::Construct(AdsService& adsService, AnalyticsService& analyticsService, CommonProfile& commonProfile,
                               CurrencyStorage& currencyStorage, AudioService& audioService) {
  _adsService = &adsService;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
  _audioService = &audioService;
  _payment = New<UpgradePayment>(currencyStorage, adsService);
}

void BaseStaffPopup::Initialize(StaffManagementUpgrader& staffManagementUpgrader, ShopManager& shopManager,
                                ShopTypes shopType) {
  // Has to be set before the ConfigureElement calls, which pass it on to the rows.
  _staffManagementUpgrader = Ref<StaffManagementUpgrader>(&staffManagementUpgrader);
  _shopType = shopType;
  _shopManagerView->Initialize(shopManager, *this);
  ConfigureElement(*_speed, StaffUpgradeType::Speed, staffManagementUpgrader.RxHasUpgradeSpeed());
  ConfigureElement(*_capacity, StaffUpgradeType::Capacity, staffManagementUpgrader.RxHasUpgradeCapacity());
  ConfigureElement(*_employ, StaffUpgradeType::Employee, staffManagementUpgrader.RxHasUpgradeEmployee());
  // A manager level can unlock a row that is not affordable, which none of the row's own streams reports.
  _elementsDisposables += shopManager.RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) {
    // The list holds the addresses of the links, so no link is copied; the star yields the link
    // and the arrow reaches its row.
    for (auto* element : {&_speed, &_capacity, &_employ}) (*element)->UpdateView();
  });
}

void BaseStaffPopup::ConfigureElement(StaffUpgradeElement& element, StaffUpgradeType type,
                                      const Property<bool>& hasUpgrade) {
  element.Initialize(type, *_staffManagementUpgrader, hasUpgrade, *_adsService);
  // The handler takes the type by value because the parameter is gone by the time of a click.
  // Nothing awaits the purchase, hence Forget.
  _elementsDisposables += element.RxBuyClicked().Subscribe([this, &element, type](bool isAds) {
    BuyUpgradeAsync(isAds, Ref<StaffUpgradeElement>(&element), type).Forget();
  });
}

void BaseStaffPopup::DeInitialize() {
  // Subscriptions go first, so that no click or manager change reaches a row that is being
  // disposed. The base class closes down last.
  _elementsDisposables.Clear();
  _shopManagerView->Dispose();
  for (auto* element : {&_speed, &_capacity, &_employ}) (*element)->Dispose();
  Popup::DeInitialize();
}

void BaseStaffPopup::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  Popup::HideByCloseButton();
}

Task<> BaseStaffPopup::BuyUpgradeAsync(bool isAds, Ref<StaffUpgradeElement> uiElement, StaffUpgradeType upgradeType) {
  // Lets the row take clicks again however the coroutine ends, whether paid, refused or by an
  // exception. Capturing by reference works because the parameter lives in the coroutine's frame
  // and is destroyed after this local.
  const ScopeExit unblock([&uiElement] { uiElement->AllowClickHandling(); });
  const StaffManagementUpgrader& upgrader = *_staffManagementUpgrader;
  const auto result =
      co_await _payment->PayForLevel(upgrader.GetStateInfo(upgradeType), isAds, upgrader.GetStatName(upgradeType),
                                     upgrader.GetRewardsProgressKey(upgradeType),
                                     MoneyOperationMetaInfoModel("Staff upgrade", EnumName(_shopType)), _audioService);
  // Another instance of the popup may have bought the last level while the advertisement was loading.
  if (result == UpgradePayment::Result::Paid && !upgrader.IsMaxStatLevelReached(upgradeType))
    ApplyUpgrade(upgradeType, isAds);
  // The row may have been destroyed during the wait. A living one is refreshed even if the payment
  // failed.
  if (uiElement->IsAlive()) uiElement->UpdateView();
}

void BaseStaffPopup::ApplyUpgrade(StaffUpgradeType upgradeType, bool isAds) {
  int level = 0;
  // Passes the level out through its second argument, so it has to run before the event that
  // reports it.
  _staffManagementUpgrader->UpgradeProgress(upgradeType, level);
  _analyticsService->LogEvent(UpgradeEntityEvent(GetProductInAnalytics(_shopType),
                                                 _staffManagementUpgrader->GetStatName(upgradeType), "employee_upgrade",
                                                 level, isAds ? "Ads" : "Coins", _commonProfile->LevelNumber()));
  // Called last, so the subclass's step, such as saving, already sees the new level.
  OnUpgradeBought();
}

std::string StaffPopup::GetProductInAnalytics(ShopTypes shopType) const { return EnumName(shopType) + "_shop"; }

void StaffPopup::OnUpgradeBought() { _profilesMediator->Save(); }

}  // namespace Tidewell
