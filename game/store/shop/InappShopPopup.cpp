/*
 * Fills the store's tiles with their models, grants what they report and scrolls to the category
 * the player came for. SetTrackers must run before Initialize, which sets up the sections one
 * after another and scrolls once, then snaps again with a highlight when the popup reaches its
 * Show state. Paid and free loot boxes both end in OpenLootBox, which grants first and presents
 * the cards afterwards. The content stays locked while the loot box popup is in use. DeInitialize
 * disposes the tiles, and with them the callbacks that point back here.
 */
#include "game/store/shop/InappShopPopup.h"

#include "engine/host/Build.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/ScrollView.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/SceneObjectExtensions.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/store/bundles/InAppBundleScheduler.h"
#include "game/store/bundles/InAppBundlesView.h"
#include "game/store/cards/LootBoxPopup.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/common/PurchaseJournal.h"
#include "game/store/deals/DailyRewardSeriesViews.h"
#include "game/store/deals/DailyRewardViews.h"
#include "game/store/shop/InappShopConfig.h"
#include "game/store/shop/StoreItemViews.h"
#include "game/ui/currency/DefaultCurrencyWidget.h"
#include "game/ui/currency/FlyCurrencyWidget.h"

namespace Tidewell {

// Two lists, the crystal packs and the objects of the second loot box row, are not marked as
// required; the other links are. Code that uses a required link does so without a null check,
// except in DeInitialize.
void InappShopPopup::DescribeFields(FieldList<InappShopPopup>& f) {
  f.Base<Panel>();
  FIELD(_scroll).Required();
  FIELD(_content).Required();
  FIELD(_contentGroup).Required().Tip("not interactable while a loot box is shown");
  FIELD(_lootBoxesStart).Required().Tip("like the next two, a child of the content with its pivot at the top");
  FIELD(_coinsLootBoxesStart).Required();
  FIELD(_crystalsStart).Required();
  FIELD(_goldAmount).Required();
  FIELD(_gemsAmount).Required();
  FIELD(_coinsAmount).Required();
  FIELD(_metaAmount).Required();
  FIELD(_freeCrystalsView).Required();
  FIELD(_inappCrystals);
  FIELD(_freeLootBoxView).Required();
  FIELD(_mediumLootBox).Required();
  FIELD(_largeLootBox).Required();
  FIELD(_secondFreeLootBoxView).Required();
  FIELD(_coinsMediumLootBox).Required();
  FIELD(_coinsLargeLootBox).Required();
  FIELD(_coinsLootBoxes).Tip("hidden until the second row of loot boxes is unlocked");
  FIELD(_dailyRewardTimer).Required();
  FIELD(_dailyRewardAd).Required();
  FIELD(_dailyRewardFirstSlot).Required();
  FIELD(_dailyRewardSecondSlot).Required();
  FIELD(_bundlesTitleRoot).Required();
  FIELD(_bundlesContent).Required();
  FIELD(_inAppBundlesView).Required();
  FIELD(_dailyRewardSeriesView).Required();
  FIELD(_focusVfx).Required();
  FIELD(_lootBoxesVfxRoot).Required();
  FIELD(_lootBoxesVfxPositionPoint).Required();
  FIELD(_coinsLootBoxesVfxRoot).Required();
  FIELD(_coinsLootBoxesVfxPositionPoint).Required();
}

void InappShopPopup::Construct(InappShopConfig& config, CurrencyViewsConfig& currencyViewsConfig,
                               DailyRewardSeriesInAppController& dailyRewardSeries,
                               GameConditionsController& conditionsController, InAppBundleScheduler& bundleScheduler,
                               PanelLoader<LootBoxPopup>& lootBoxPopup, InappShopProfile& profile,
                               ProfilesMediator& profilesMediator, ProductBuyer& buyer, PurchaseJournal& journal,
                               CurrencyStorage& currencyStorage, LootBoxOpener& lootBoxOpener,
                               AudioService& audioService, InAppConfig& inAppConfig, AdsService& adsService) {
  _inappShopConfig = &config;
  _currencyViewsConfig = &currencyViewsConfig;
  _dailyRewardSeriesInAppController = &dailyRewardSeries;
  _gameConditionsController = &conditionsController;
  _inAppBundleScheduler = &bundleScheduler;
  _lootBoxPopup = &lootBoxPopup;
  _inappShopProfile = &profile;
  _profilesMediator = &profilesMediator;
  _buyer = &buyer;
  _journal = &journal;
  _currencyStorage = &currencyStorage;
  _lootBoxOpener = &lootBoxOpener;
  _audioService = &audioService;
  _inAppConfig = &inAppConfig;
  _adsService = &adsService;
}

// Keeps plain pointers to objects that InappShopManager owns, so they must outlive this popup. The
// category is only stored here; Initialize and the first Show state act on it.
void InappShopPopup::SetTrackers(FreeCrystalsAccessibilityTracker& crystalTracker,
                                 FreeLootBoxAccessibilityTracker& lootBoxTracker,
                                 FreeLootBoxAccessibilityTracker& coinsLootBoxTracker,
                                 DailyRewardManager& dailyRewardManager, CategoryType focusedCategory) {
  _crystalTracker = &crystalTracker;
  _lootBoxTracker = &lootBoxTracker;
  _coinsLootBoxTracker = &coinsLootBoxTracker;
  _dailyRewardManager = &dailyRewardManager;
  _focusedCategory = focusedCategory;
}

// ---- showing and hiding

void InappShopPopup::Initialize() {
  // The daily reward manager stands for all four objects from SetTrackers, since they are set
  // together. Failing here gives a clear message instead of a null access in one of the sections
  // below.
  if (!_dailyRewardManager) throw std::logic_error("The store must be opened through InappShopManager");
  Popup::Initialize();
  _focusVfx->SetActive(false);
  InitializeCrystals();
  InitializeLootBoxes();
  InitializeCounters();
  InitializeBundles();
  InitializeDailyRewards();
  // Scroll before the first frame too, or the content would jump when the popup has arrived.
  ScrollTo(FindAnchor(_focusedCategory));
  // The highlight and the warning for an unknown category belong to SnapTo, so they wait until the
  // popup is shown. First() limits this to one time, so a later state change cannot pull the
  // player's scroll position back.
  Disposers() += State()
                     .AsStream()
                     .Where([](PanelState state) { return state == PanelState::Show; })
                     .First()
                     .Subscribe([this](PanelState) { SnapTo(_focusedCategory); });
}

void InappShopPopup::InitializeCrystals() {
  _freeCrystalsView->Initialize(_inappShopConfig->FreeCrystals, *_crystalTracker,
                                [this](int amount) { OnFreeCrystalsEarned(amount); });
  // Each pack in the scene names its own product, and the purchase model is looked up by that
  // name. Adding a pack therefore needs a matching product in the config, not a change here.
  for (const auto& pack : _inappCrystals)
    pack->Initialize(_inAppConfig->GetModelByProductName(pack->ProductName()), *_buyer, *_journal,
                     [this](const ProductDef& product) { OnCrystalsBuyClicked(product); });
}

void InappShopPopup::OnFreeCrystalsEarned(int crystalsAmount) {
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Crystals, crystalsAmount,
                                {"Collect free crystals in shop", "Inapp shop"});
}

void InappShopPopup::OnCrystalsBuyClicked(const ProductDef& product) {
  // The grant comes seconds after the payment; until then another press must not charge again.
  if (!_journal->IsPending(product.ProductName)) _buyer->BuyAsync(product).Forget();
}

void InappShopPopup::InitializeLootBoxes() {
  const InappShopConfig& config = *_inappShopConfig;
  // The opened count is the same profile value that InappShopManager gave to this box's tracker,
  // so the tile and the tracker work from one number.
  _freeLootBoxView->Initialize(*_currencyStorage, config.ADLootBox, _inappShopProfile->DailyAdLootBoxOpenedCount,
                               OnFreeLootBoxOpened(config.ADLootBox), *_adsService, *_lootBoxTracker);
  _mediumLootBox->Initialize(*_currencyViewsConfig, *_currencyStorage, config.MediumLootBox,
                             OnLootBoxBought("Medium loot box", config.MediumLootBox));
  _largeLootBox->Initialize(*_currencyViewsConfig, *_currencyStorage, config.LargeLootBox,
                            OnLootBoxBought("Large loot box", config.LargeLootBox));
  // Hide first, subscribe second. If the condition already holds and is reported during the
  // subscription, the opposite order would hide a row that had just been unlocked.
  SceneObjectExtensions::SetActive(_coinsLootBoxes, false);
  Disposers() += WhenTrue(_gameConditionsController->ObserveCondition(config.CoinsLootboxesActivationCondition),
                          [this] { ActivateCoinsLootBoxes(); });
  // The second tap of a double tap must not buy another box.
  Disposers() += _lootBoxPopup->State().Subscribe(
      [this](PanelLoaderState state) { _contentGroup->SetInteractable(state == PanelLoaderState::Unloaded); });
}

// The second row is initialized only on unlocking, so until then its tiles have no models or
// callbacks. This can happen while the store is open, which is why it is kept apart from
// InitializeLootBoxes.
void InappShopPopup::ActivateCoinsLootBoxes() {
  const InappShopConfig& config = *_inappShopConfig;
  SceneObjectExtensions::SetActive(_coinsLootBoxes, true);
  // Takes the second box's own model, opened count and tracker. They must be changed together, or
  // this tile would show the state of the first row's free box.
  _secondFreeLootBoxView->Initialize(*_currencyStorage, config.SecondAdLootBox,
                                     _inappShopProfile->DailyAdCoinsLootBoxOpenedCount,
                                     OnFreeLootBoxOpened(config.SecondAdLootBox), *_adsService, *_coinsLootBoxTracker);
  _coinsMediumLootBox->Initialize(*_inappShopProfile, *_currencyViewsConfig, *_currencyStorage,
                                  config.CoinsMediumLootBox,
                                  OnLootBoxBought("Coins medium loot box", config.CoinsMediumLootBox));
  _coinsLargeLootBox->Initialize(*_currencyViewsConfig, *_currencyStorage, config.CoinsLargeLootBox,
                                 OnLootBoxBought("Coins large loot box", config.CoinsLargeLootBox));
}

void InappShopPopup::InitializeCounters() {
  _goldAmount->Initialize();
  _metaAmount->Initialize();
  _gemsAmount->Initialize([] { return glm::vec3(0); });
  _coinsAmount->Initialize([] { return glm::vec3(0); });
}

void InappShopPopup::InitializeBundles() {
  Disposers() += _inAppBundleScheduler->AvailableBundlesSortedByConfig().CountProperty().Subscribe(
      [this](std::size_t count) { OnBundlesCountChanges(count); });
  _inAppBundlesView->Initialize(*_inAppBundleScheduler);
}

// Title and content switch together, so the last bundle to go takes its heading with it: a count
// of 1 shows both, 0 hides both.
void InappShopPopup::OnBundlesCountChanges(std::size_t count) {
  _bundlesTitleRoot->SetActive(count > 0);
  _bundlesContent->SetActive(count > 0);
}

void InappShopPopup::InitializeDailyRewards() {
  _dailyRewardSeriesView->Initialize(*_dailyRewardSeriesInAppController, *_currencyStorage);
  _dailyRewardTimer->Initialize(*_dailyRewardManager);
  _dailyRewardAd->Initialize(*_currencyStorage, *_adsService, *_dailyRewardManager);
  _dailyRewardFirstSlot->Initialize(*_currencyStorage, *_dailyRewardManager);
  _dailyRewardSecondSlot->Initialize(*_currencyStorage, *_dailyRewardManager);
}

// Runs before the base class cleans up. The null check lets it pass over links that are not set,
// and the second loot box row is disposed even if it was never unlocked. The free loot box tiles
// matter most: their callbacks hold a strong reference to this popup, so leaving one undisposed
// would keep the popup alive.
void InappShopPopup::DeInitialize() {
  const auto dispose = [](const auto&... views) { ((views ? views->Dispose() : void()), ...); };
  dispose(_goldAmount, _metaAmount, _gemsAmount, _coinsAmount);
  dispose(_freeLootBoxView, _mediumLootBox, _largeLootBox, _secondFreeLootBoxView, _coinsMediumLootBox,
          _coinsLargeLootBox);
  dispose(_freeCrystalsView, _inAppBundlesView, _dailyRewardSeriesView);
  dispose(_dailyRewardTimer, _dailyRewardAd, _dailyRewardFirstSlot, _dailyRewardSecondSlot);
  for (const auto& pack : _inappCrystals) dispose(pack);
  Popup::DeInitialize();
}

// ---- scrolling

RectTransform* InappShopPopup::FindAnchor(CategoryType type) const {
  // Null means that there is no section to go to. ScrollTo takes it as the top of the content, so
  // a category without an anchor is still a valid request.
  switch (type) {
    case CategoryType::LootBox: return _lootBoxesStart.Get();
    case CategoryType::CoinsLootBox: return _coinsLootBoxesStart.Get();
    case CategoryType::Crystals: return _crystalsStart.Get();
    default: return nullptr;
  }
}

void InappShopPopup::SnapTo(CategoryType type) {
  const RectTransform* anchor = FindAnchor(type);
  // The bar's button opens the store without a category, so a release would warn at every opening.
  if (!anchor && !Build::IsRelease())
    CoreLogger::Warning("InappShopPopup", Format("{0} doesn't have type {1}. Return default.", "SnapTo", type));
  ScrollTo(anchor);
  // Clears an earlier highlight first, so that focusing on crystals, which have no effect of their
  // own, does not leave a loot box row lit.
  _focusVfx->SetActive(false);
  if (type == CategoryType::LootBox) ShowFocusVfx(*_lootBoxesVfxRoot, *_lootBoxesVfxPositionPoint);
  if (type == CategoryType::CoinsLootBox) ShowFocusVfx(*_coinsLootBoxesVfxRoot, *_coinsLootBoxesVfxPositionPoint);
}

// Brings the anchor to the top of the viewport, as far as the end of the content allows.
void InappShopPopup::ScrollTo(const RectTransform* anchor) {
  // Positions and heights are read right below, and sections may just have been shown or hidden,
  // so the layout has to be brought up to date first.
  Layout::Update();
  // An anchor below the top of the content has a negative local y, so negating it gives the
  // distance down from the top. This holds only while the anchor is a direct child of the content
  // with its pivot at the top.
  const float depth = anchor ? -anchor->Owner().LocalPosition().y : 0;
  const float hiddenHeight = _content->Height() - _scroll->Viewport().Height();
  // Position 1 is the top and 0 the end. With content 3000 high, a viewport of 1000 and an anchor
  // at y = -500, the hidden height is 2000 and the result is 1 - 500 / 2000 = 0.75. Content that
  // fits the viewport has nothing to scroll, so it stays at 1, which also avoids dividing by zero.
  _scroll->SetVerticalPosition(hiddenHeight > 0 ? 1 - depth / hiddenHeight : 1);
}

void InappShopPopup::ShowFocusVfx(SceneObject& root, const SceneObject& point) {
  // The one effect object is shared by both rows. It is moved under the chosen row's root before
  // it is placed, because changing the parent without keeping the world pose would shift a
  // position set earlier.
  _focusVfx->SetParent(&root, /*keepWorldPose=*/false);
  _focusVfx->SetPosition(point.Position());
  _focusVfx->SetActive(true);
}

// ---- loot boxes

std::function<void()> InappShopPopup::OnFreeLootBoxOpened(const LootBoxModel& box) {
  // A strong reference, because an advertisement may end after the popup has closed. The tile drops it in Dispose.
  return [self = Ref(this), &box] { self->OpenLootBox("Ad loot box", &box).Forget(); };
}

// Returns the callback for a paid tile. The box is captured by reference, so it must be a model
// that lives in the config and never a temporary. The id is moved into the callback, which keeps
// its own copy for repeated purchases.
std::function<void()> InappShopPopup::OnLootBoxBought(std::string lootBoxId, const LootBoxModel& box) {
  return [this, lootBoxId = std::move(lootBoxId), &box] {
    OpenLootBox(lootBoxId, &box).Forget();
    // The cards are already granted when the call above returns, at its first wait, so this save
    // includes them without waiting for the popup.
    _profilesMediator->Save();
  };
}

// Grants the cards before its first wait.
Task<> InappShopPopup::OpenLootBox(std::string lootBoxId, const LootBoxModel* box) {
  // Granting before any wait means that a popup which fails to load costs the player the
  // presentation, not the cards. The list is kept in the coroutine until the popup can take it.
  std::vector<ManagerCardViewInfo> cards = _lootBoxOpener->OpenLootBox(box->LootBoxConfig, lootBoxId);
  while (_lootBoxPopup->State().Get() != PanelLoaderState::Unloaded) co_await NextFrame();
  const auto popup = co_await _lootBoxPopup->LoadPanel();
  // The data has to be set before showing. The task ends once the popup is shown and does not wait
  // for it to close; the subscription in InitializeLootBoxes unlocks the content when it has
  // unloaded.
  popup->SetData(*_audioService, std::move(cards), box->LootBoxViewData);
  popup->Show();
}

}  // namespace Tidewell
