#include "game/farm/upgrades/GalleryUpgradesPopup.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/upgrades/GalleryUpgradeTypeExtensions.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

void GalleryUpgradesPopup::DescribeFields(FieldList<GalleryUpgradesPopup>& f) {
  f.Base<Panel>();
  FIELD(_upgradeElementTemplate).Required();
  FIELD(_upgradeElementsRoot).Required();
}

void GalleryUpgradesPopup::Construct(AdsService& adsService, AnalyticsService& analyticsService,
                                     CurrencyStorage& currencyStorage, ProfilesMediator& profilesMediator,
                                     AudioService& audioService, GalleryUpgradeElementView::Factory& elementsFactory,
                                     CommonProfile& commonProfile) {
  _adsService = &adsService;
  _analyticsService = &analyticsService;
  _currencyStorage = &currencyStorage;
  _profilesMediator = &profilesMediator;
  _audioService = &audioService;
  _elementsFactory = &elementsFactory;
  _commonProfile = &commonProfile;
}

void GalleryUpgradesPopup::Initialize(GalleryUpgradesManager& upgradesManager,
                                      const IGalleryUpgradeElementViewProvider& viewProvider) {
  _upgradesManager = &upgradesManager;
  for (const GalleryUpgradeType type : upgradesManager.GalleryUpgradeTypes()) {
    GalleryUpgradeElementView* element = _elementsFactory->Create(_upgradeElementTemplate, *_upgradeElementsRoot);
    if (!element) return;
    element->Initialize(type, upgradesManager, viewProvider.GetViewDataFor(type), *_adsService);
    _clicksDisposables += element->RxBuyClicked().Subscribe(
        [this, element](bool isAds) { BuyUpgradeAsync(Ref<GalleryUpgradeElementView>(element), isAds).Forget(); });
    _upgradeElements.emplace_back(element);
  }
}

void GalleryUpgradesPopup::DeInitialize() {
  _clicksDisposables.Dispose();
  for (auto& element : _upgradeElements)
    if (element) element->Dispose();
  PopupBase::DeInitialize();
}

void GalleryUpgradesPopup::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  PopupBase::HideByCloseButton();
}

// ---- buying

Task<> GalleryUpgradesPopup::BuyUpgradeAsync(Ref<GalleryUpgradeElementView> element, bool isAds) {
  // Keep the manager alive: its owner may be disposed while an advertisement is showing.
  const Ref<GalleryUpgradesManager> upgrades = _upgradesManager;
  const GalleryUpgradeType type = element->GalleryUpgradeType();
  const std::string name = element->UpgradeName();
  const auto info = upgrades->GetStateInfo(type);
  bool isPaid = false;
  if (isAds) {
    try {
      isPaid = co_await PayWithAdvertisement(type, info.NeededRewards);
    } catch (...) {
      element->AllowClickHandling(true);
      throw;
    }
    element->AllowClickHandling(true);
  } else {
    isPaid = PayWithMoney(type, info.MoneyPrice);
  }
  int newLevel = 0;
  if (info.IsMaxUpgraded || !isPaid || !upgrades->UpgradeProgress(type, newLevel)) co_return;
  _analyticsService->LogEvent(
      StoreUpgradeEvent(upgrades->GalleryId(), newLevel, name, _commonProfile->LevelsPassedCount + 1));
  _profilesMediator->Save();
}

bool GalleryUpgradesPopup::PayWithMoney(GalleryUpgradeType type, int price) {
  _audioService->PlaySound(UiSounds::ButtonUpgrade);
  if (price < 0 || !_currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, price)) return false;
  _currencyStorage
      ->RemoveCurrencyAsync(
          ConsumableCurrencyTypes::Money, price,
          {"Gallery upgrade", GalleryUpgradeTypeExtensions::GetUniqueUpgradeId(type, _upgradesManager->GalleryId())})
      .Forget();
  return true;
}

Task<bool> GalleryUpgradesPopup::PayWithAdvertisement(GalleryUpgradeType type, int neededRewards) {
  const Ref<GalleryUpgradesManager> upgrades = _upgradesManager;
  const std::string id = GalleryUpgradeTypeExtensions::GetUniqueUpgradeId(type, upgrades->GalleryId());
  co_await _audioService->PlayAndWaitTillPlayed(UiSounds::ButtonUpgrade);
  const AdPlacementInfo placement{.Origin = AdsOrigins::STAFF_UPGRADE,
                                  .Item = id,
                                  .Demand = neededRewards,
                                  .progress = _currencyStorage->GetRewardProgressValue(id)};
  if (co_await _adsService->ShowRewarded(placement) != AdsResult::Success) co_return false;
  if (neededRewards < 2) co_return true;
  if (_currencyStorage->AddRewardsProgress(id, 1) < neededRewards) {
    upgrades->NotifyProgress(type);
    co_return false;
  }
  _currencyStorage->RemoveRewardsProgress(id);
  co_return true;
}

}  // namespace Tidewell
