/*
 * Declares a store panel that is put together from three sources: scene links from the field
 * table, services from Construct, and per-opening objects from SetTrackers. Initialize relies on
 * all three. After that, control comes from outside through tile callbacks, observed conditions
 * and FocusOn, and DeInitialize ends it. Most collaborators are only forward-declared, so their
 * headers are needed in the source file alone.
 */
#pragma once
#include "framework/ui/Popup.h"
#include "game/ads/IStorePanel.h"
#include "game/economy/currency/IInappShop.h"

namespace Engine {
class CanvasGroup;
class ScrollView;
}  // namespace Engine

namespace Zolt::Core {
class AdsService;
class AudioService;
class InAppConfig;
template <class TPanel>
class PanelLoader;
struct ProductDef;
}  // namespace Zolt::Core

namespace Tidewell {

class AdLootBoxView;
class CurrencyStorage;
struct CurrencyViewsConfig;
class DailyRewardAdView;
class DailyRewardManager;
class DailyRewardPurchasableView;
class DailyRewardRefreshTimer;
class DailyRewardSeriesInAppController;
class DailyRewardSeriesView;
class DefaultCurrencyWidget;
class FlyCurrencyWidget;
class FreeCrystalsAccessibilityTracker;
class FreeCrystalsView;
class FreeLootBoxAccessibilityTracker;
class GameConditionsController;
class InAppBundleScheduler;
class InAppBundlesView;
class InappCrystalsView;
struct InappShopConfig;
class InappShopProfile;
class LootBoxForCurrencyView;
struct LootBoxModel;
class LootBoxOpener;
class LootBoxPopup;
class LootBoxWithCostProgression;
class ProductBuyer;
class ProfilesMediator;
class PurchaseJournal;

// The store: one scroll view of bundles, daily rewards, deals, loot boxes and crystals. It connects the tiles to their
// models and grants what they report. An instance serves one showing; InappShopManager opens it.
class InappShopPopup : public Popup, public IStorePanel {
 public:
  using CategoryType = InappShopCategory;

  DECLARE_FIELDS(InappShopPopup);
  void Construct(InappShopConfig& config, CurrencyViewsConfig& currencyViewsConfig,
                 DailyRewardSeriesInAppController& dailyRewardSeries, GameConditionsController& conditionsController,
                 InAppBundleScheduler& bundleScheduler, PanelLoader<LootBoxPopup>& lootBoxPopup,
                 InappShopProfile& profile, ProfilesMediator& profilesMediator, ProductBuyer& buyer,
                 PurchaseJournal& journal, CurrencyStorage& currencyStorage, LootBoxOpener& lootBoxOpener,
                 AudioService& audioService, InAppConfig& inAppConfig, AdsService& adsService);

  // Call before showing.
  void SetTrackers(FreeCrystalsAccessibilityTracker& crystalTracker, FreeLootBoxAccessibilityTracker& lootBoxTracker,
                   FreeLootBoxAccessibilityTracker& coinsLootBoxTracker, DailyRewardManager& dailyRewardManager,
                   CategoryType focusedCategory);
  // Scrolls to the category at once, and highlights it if it is a row of loot boxes.
  void FocusOn(CategoryType focusedCategory) { SnapTo(focusedCategory); }

 protected:
  // Throws std::logic_error if SetTrackers has not been called.
  void Initialize() override;
  void DeInitialize() override;

 private:
  void InitializeCrystals();
  void InitializeLootBoxes();
  // Runs only once the unlock condition holds, which may be long after Initialize or not at all
  // during a showing.
  void ActivateCoinsLootBoxes();
  void InitializeCounters();
  void InitializeBundles();
  void InitializeDailyRewards();

  // SnapTo is ScrollTo plus the highlight, and outside release builds a warning when the category
  // has no anchor. Use ScrollTo alone when only the position should change.
  void SnapTo(CategoryType type);
  // Returns null for a category without an anchor, None included.
  RectTransform* FindAnchor(CategoryType type) const;
  void ScrollTo(const RectTransform* anchor);
  void ShowFocusVfx(SceneObject& root, const SceneObject& point);

  void OnFreeCrystalsEarned(int crystalsAmount);
  void OnCrystalsBuyClicked(const ProductDef& product);
  void OnBundlesCountChanges(std::size_t count);
  // Both factories keep a reference to the box inside the returned callback, so pass a model owned
  // by the config. They differ in lifetime: the callback for a free box holds the popup alive,
  // while the one for a bought box holds a plain pointer and relies on the tile being disposed
  // first.
  std::function<void()> OnFreeLootBoxOpened(const LootBoxModel& box);
  std::function<void()> OnLootBoxBought(std::string lootBoxId, const LootBoxModel& box);
  // The id is taken by value because the coroutine may outlive the caller's string; the box is a
  // pointer and must stay valid until the popup has its data.
  Task<> OpenLootBox(std::string lootBoxId, const LootBoxModel* box);

  Link<ScrollView> _scroll;
  Link<RectTransform> _content;
  // Covers the whole content, so one switch blocks all tiles at once while the loot box popup is
  // loading or open.
  Link<CanvasGroup> _contentGroup;
  // These three anchors mark where a section starts, and ScrollTo reads their local y as a depth.
  // Nesting one deeper in the scene would make its section scroll to the wrong place.
  Link<RectTransform> _lootBoxesStart;
  Link<RectTransform> _coinsLootBoxesStart;
  Link<RectTransform> _crystalsStart;
  Link<DefaultCurrencyWidget> _goldAmount;
  Link<FlyCurrencyWidget> _gemsAmount;
  Link<FlyCurrencyWidget> _coinsAmount;
  Link<DefaultCurrencyWidget> _metaAmount;
  Link<FreeCrystalsView> _freeCrystalsView;
  std::vector<Link<InappCrystalsView>> _inappCrystals;
  Link<AdLootBoxView> _freeLootBoxView;
  Link<LootBoxForCurrencyView> _mediumLootBox;
  Link<LootBoxForCurrencyView> _largeLootBox;
  Link<AdLootBoxView> _secondFreeLootBoxView;
  Link<LootBoxWithCostProgression> _coinsMediumLootBox;
  Link<LootBoxForCurrencyView> _coinsLargeLootBox;
  // The objects that make up the second row, shown and hidden as a group.
  std::vector<Link<SceneObject>> _coinsLootBoxes;
  Link<DailyRewardRefreshTimer> _dailyRewardTimer;
  Link<DailyRewardAdView> _dailyRewardAd;
  Link<DailyRewardPurchasableView> _dailyRewardFirstSlot;
  Link<DailyRewardPurchasableView> _dailyRewardSecondSlot;
  Link<SceneObject> _bundlesTitleRoot;
  Link<SceneObject> _bundlesContent;
  Link<InAppBundlesView> _inAppBundlesView;
  Link<DailyRewardSeriesView> _dailyRewardSeriesView;
  // A single effect that moves between the two loot box rows; the roots below give it a parent and
  // the points a position.
  Link<SceneObject> _focusVfx;
  Link<SceneObject> _lootBoxesVfxRoot;
  Link<SceneObject> _lootBoxesVfxPositionPoint;
  Link<SceneObject> _coinsLootBoxesVfxRoot;
  Link<SceneObject> _coinsLootBoxesVfxPositionPoint;

  const InappShopConfig* _inappShopConfig = nullptr;
  const CurrencyViewsConfig* _currencyViewsConfig = nullptr;
  DailyRewardSeriesInAppController* _dailyRewardSeriesInAppController = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  InAppBundleScheduler* _inAppBundleScheduler = nullptr;
  PanelLoader<LootBoxPopup>* _lootBoxPopup = nullptr;
  InappShopProfile* _inappShopProfile = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  ProductBuyer* _buyer = nullptr;
  // Const, because the popup only asks whether a product is still pending.
  const PurchaseJournal* _journal = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  LootBoxOpener* _lootBoxOpener = nullptr;
  AudioService* _audioService = nullptr;
  const InAppConfig* _inAppConfig = nullptr;
  AdsService* _adsService = nullptr;

  FreeCrystalsAccessibilityTracker* _crystalTracker = nullptr;
  FreeLootBoxAccessibilityTracker* _lootBoxTracker = nullptr;
  FreeLootBoxAccessibilityTracker* _coinsLootBoxTracker = nullptr;
  // Null until SetTrackers; Initialize uses it to tell whether that call was made.
  DailyRewardManager* _dailyRewardManager = nullptr;
  // The category for the opening scroll. FocusOn does not update it.
  CategoryType _focusedCategory = CategoryType::None;
};

}  // namespace Tidewell
