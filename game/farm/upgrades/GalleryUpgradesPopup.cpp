/*
 * Opens a popup with one row per offered upgrade and carries out the purchases made in it. ShowOn
 * ties a signal to ShowUpgradesPopup, which loads the panel, fills it through Initialize and only
 * then shows it. A click on a row starts BuyUpgradeAsync, which waits for the payment, raises the
 * level in the manager, logs the event and saves the profile. Construct must run before
 * Initialize, since the rows need the factory and services it stores.
 */
#include "game/farm/upgrades/GalleryUpgradesPopup.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/farm/upgrades/GalleryUpgradeTypeExtensions.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/interactive/objects/PlaceCaption.h"

namespace Tidewell {

void GalleryUpgradesPopup::DescribeFields(FieldList<GalleryUpgradesPopup>& f) {
  f.Base<Panel>();
  FIELD(_upgradeElementTemplate).Required();
  FIELD(_upgradeElementsRoot).Required();
  FIELD(_title).Required();
}

void GalleryUpgradesPopup::Construct(AdsService& adsService, AnalyticsService& analyticsService,
                                     CurrencyStorage& currencyStorage, ProfilesMediator& profilesMediator,
                                     AudioService& audioService, GalleryUpgradeElementView::Factory& elementsFactory,
                                     CommonProfile& commonProfile) {
  _adsService = &adsService;
  _analyticsService = &analyticsService;
  _payment = New<UpgradePayment>(currencyStorage, adsService);
  _profilesMediator = &profilesMediator;
  _audioService = &audioService;
  _elementsFactory = &elementsFactory;
  _commonProfile = &commonProfile;
}

Subscription GalleryUpgradesPopup::ShowOn(const Signal* openPopup, Component& place,
                                          GalleryUpgradesManager& upgradesManager,
                                          PanelLoader<GalleryUpgradesPopup>& loader,
                                          const IGalleryUpgradeElementViewProvider& viewProvider) {
  if (!openPopup) return {};
  // The lambda holds a strong reference to the manager but plain references to the place, loader
  // and view provider, so those three must stay alive as long as the subscription.
  return openPopup->Subscribe(
      [&place, upgrades = Ref<GalleryUpgradesManager>(&upgradesManager), &loader, &viewProvider] {
        place.StartTask(ShowUpgradesPopup(&place.Owner(), upgrades, &loader, &viewProvider));
      });
}

// The Ref parameters are copied into the coroutine and keep the place and the manager alive while
// the panel loads. The loader and view provider are raw pointers and get no such protection.
Task<> GalleryUpgradesPopup::ShowUpgradesPopup(Ref<SceneObject> place, Ref<GalleryUpgradesManager> upgradesManager,
                                               PanelLoader<GalleryUpgradesPopup>* loader,
                                               const IGalleryUpgradeElementViewProvider* viewProvider) {
  // Ignores a repeated signal while the popup is already on screen.
  if (loader->State().Get() == PanelLoaderState::Showing) co_return;
  const auto popup = co_await loader->LoadPanel();
  // Loading can end without a panel; nothing is shown then.
  if (!popup) co_return;
  popup->Initialize(*upgradesManager, *viewProvider);
  popup->_title->Show(*place);
  popup->Show();
}

void GalleryUpgradesPopup::Initialize(GalleryUpgradesManager& upgradesManager,
                                      const IGalleryUpgradeElementViewProvider& viewProvider) {
  _upgradesManager = &upgradesManager;
  for (const GalleryUpgradeType type : upgradesManager.GalleryUpgradeTypes()) {
    GalleryUpgradeElementView* element = _elementsFactory->Create(_upgradeElementTemplate, *_upgradeElementsRoot);
    // Stops at the first row that cannot be created; rows already added stay and work.
    if (!element) return;
    element->Initialize(type, upgradesManager, viewProvider.GetViewDataFor(type), *_adsService);
    // The handler passes a strong reference, so the row object outlives the wait for the payment.
    // Forget lets the purchase run without anyone awaiting it.
    _clicksSubscriptions += element->RxBuyClicked().Subscribe(
        [this, element](bool isAds) { BuyUpgradeAsync(Ref<GalleryUpgradeElementView>(element), isAds).Forget(); });
    _upgradeElements.emplace_back(element);
  }
}

void GalleryUpgradesPopup::DeInitialize() {
  // Clicks are cut off before the rows are disposed, so no purchase can start from a row that is
  // being torn down.
  _clicksSubscriptions.Dispose();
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
  // Runs on each way out of the coroutine, including the early returns, so a failed or partial
  // payment does not leave the row unclickable.
  const ScopeExit allowClicks([&element] { element->AllowClickHandling(); });
  const GalleryUpgradeType type = element->GalleryUpgradeType();
  const std::string name = element->UpgradeName();
  // GetStateInfo reads the advertisement progress under this same id. If the two differed, counted
  // advertisements would not show up in the row.
  const std::string id = GalleryUpgradeTypeExtensions::GetUniqueUpgradeId(type, upgrades->GalleryId());
  const auto result = co_await _payment->PayForLevel(upgrades->GetStateInfo(type), isAds, id, id,
                                                     MoneyOperationMetaInfoModel("Gallery upgrade", id), _audioService);
  // Counted leaves the level as it is, so subscribers would otherwise not learn of the new
  // advertisement progress.
  if (result == UpgradePayment::Result::Counted) upgrades->NotifyProgress(type);
  // Another instance of the popup may have bought the last level while the advertisement was loading.
  if (result != UpgradePayment::Result::Paid || upgrades->GetStateInfo(type).IsMaxUpgraded) co_return;
  int newLevel = 0;
  if (!upgrades->UpgradeProgress(type, newLevel)) co_return;
  _analyticsService->LogEvent(StoreUpgradeEvent(upgrades->GalleryId(), newLevel, name, _commonProfile->LevelNumber()));
  // Saved after the level has gone up, so the stored profile contains the bought level.
  _profilesMediator->Save();
}

}  // namespace Tidewell
