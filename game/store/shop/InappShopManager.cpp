/*
 * Counts the free offers waiting in the store, opens the store popup and shows reward popups.
 * Construct builds the trackers, Initialize starts them and ties their flags to the count, and
 * Begin waits for the activation condition before the daily deals join in and the shop button may
 * appear. Opening hands the trackers to the popup after loading it and before showing it. Rewards
 * reported by the purchase handler pass through ShowRewardPopup, then reach the currency counters,
 * and the profile is saved.
 */
#include "game/store/shop/InappShopManager.h"

#include "engine/core/ScopeExit.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/store/bundles/InAppBundleScheduler.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/deals/DailyRewardManager.h"
#include "game/store/deals/DailyRewardSeries.h"
#include "game/store/shop/FreeItemTrackers.h"
#include "game/store/shop/InappRewardPopup.h"
#include "game/store/shop/InappShopConfig.h"
#include "game/store/shop/InappShopPopup.h"
#include "game/store/shop/InappShopPurchaseHandler.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

// Defaulted here and not in the header, because destroying the unique_ptr members needs the
// complete tracker types, which the header only forward-declares.
InappShopManager::InappShopManager() = default;
InappShopManager::~InappShopManager() = default;

void InappShopManager::Construct(Container& container, DailyRewardSeriesInAppController& dailyRewardSeries,
                                 GameConditionsController& conditionsController,
                                 PanelLoader<InappRewardPopup>& rewardPopup, InAppBundleScheduler& bundleScheduler,
                                 InappShopPurchaseHandler& purchaseHandler, PanelLoader<InappShopPopup>& shopLoader,
                                 CurrencyWidgetsManager& widgetsManager, ProfilesMediator& profilesMediator,
                                 RewardGranter& rewardGranter, InappShopConfig& config, AudioService& audioService,
                                 InappShopProfile& profile, InGameTimer& timer) {
  _dailyRewardSeriesInAppController = &dailyRewardSeries;
  _conditionsController = &conditionsController;
  _rewardPopup = &rewardPopup;
  _inAppBundleScheduler = &bundleScheduler;
  _purchaseHandler = &purchaseHandler;
  _shopLoader = &shopLoader;
  _widgetsManager = &widgetsManager;
  _profilesMediator = &profilesMediator;
  _rewardGranter = &rewardGranter;
  _inappShopConfig = &config;
  _audioService = &audioService;

  _crystalsTracker = std::make_unique<FreeCrystalsAccessibilityTracker>(config.FreeCrystals, profile, timer);
  _lootBoxTracker = std::make_unique<FreeLootBoxAccessibilityTracker>(config.ADLootBox, profile.FreeLootBoxLastOpenTime,
                                                                      profile.DailyAdLootBoxOpenedCount, timer);
  _coinsLootBoxTracker = std::make_unique<FreeLootBoxAccessibilityTracker>(
      config.SecondAdLootBox, profile.FreeCoinsLootBoxLastOpenTime, profile.DailyAdCoinsLootBoxOpenedCount, timer);
  // Rewards from the daily deals come back through this callback, so they share the reward popup,
  // and its queue, with purchases.
  _dailyRewardManager =
      container.Create<DailyRewardManager>([this](Rewards rewards) { return ShowRewardPopup(std::move(rewards)); });
}

void InappShopManager::Initialize() {
  CountWhileTrue(_dailyRewardSeriesInAppController->RxHasFreeElement());
  _crystalsTracker->StartTracking();
  CountWhileTrue(_crystalsTracker->RxIsCanCollect());
  _lootBoxTracker->StartTracking(Property<bool>(true));
  CountWhileTrue(_lootBoxTracker->RxIsCanCollect());
  // The first loot box gets a constant true here, while this one follows its unlock condition, the
  // same one that reveals the second row in the popup.
  _coinsLootBoxTracker->StartTracking(
      _conditionsController->ObserveCondition(_inappShopConfig->CoinsLootboxesActivationCondition));
  CountWhileTrue(_coinsLootBoxTracker->RxIsCanCollect());
  CountWhileTrue(_inAppBundleScheduler->RxHasNewBundleAvailable());
  _subscriptions += _purchaseHandler->OnBoughtWithRewards().Subscribe(
      [this](const Rewards& rewards) { OnBoughtSucceed(rewards).Forget(); });
}

void InappShopManager::Begin() {
  _subscriptions +=
      WhenTrue(_conditionsController->ObserveCondition(ActivationCondition()), [this] { OnShopAvailable(); });
}

// Subscriptions go first, so that nothing the trackers do while being disposed can still change
// the count.
void InappShopManager::Dispose() {
  _subscriptions.Dispose();
  _crystalsTracker->Dispose();
  _lootBoxTracker->Dispose();
  _coinsLootBoxTracker->Dispose();
  _dailyRewardManager->Dispose();
}

const BaseStaticConditionData& InappShopManager::ActivationCondition() const {
  return _inappShopConfig->ShopActivationConditionData;
}

// The daily deals start here and not in Initialize, so their ad reward is not counted before the
// store can be opened.
void InappShopManager::OnShopAvailable() {
  _dailyRewardManager->Initialize();
  CountWhileTrue(_dailyRewardManager->RxIsAdRewardReadyToCollect());
  _rxCanShowShopButton = true;
}

// Adds 1 now if the flag is already true, then follows its changes. A flag that starts true and
// turns false gives +1 and -1, so its share returns to 0. Call it once per flag, or the offer
// counts twice.
void InappShopManager::CountWhileTrue(const Property<bool>& hasFreeItem) {
  if (hasFreeItem) ChangeActiveFreeOffersCount(1);
  _subscriptions += hasFreeItem.SubscribeToChanges([this](bool has) { ChangeActiveFreeOffersCount(has ? 1 : -1); });
}

// The floor of 0 keeps an unmatched decrement from making the count negative.
void InappShopManager::ChangeActiveFreeOffersCount(int increment) {
  _rxActiveNotificationsCount = std::max(0, _rxActiveNotificationsCount + increment);
}

Task<> InappShopManager::OpenShopAndWaitForClose(InappShopCategory focusedCategory) {
  if (_isShopOpened) {
    // The panel can be null here while the first call is still playing the sound or loading; the
    // new category is then dropped.
    InappShopPopup* popup = _shopLoader->GetPanel();
    if (popup && focusedCategory != InappShopCategory::None) popup->FocusOn(focusedCategory);
    co_return;
  }
  if (!_rxCanShowShopButton) co_return;

  // Set before the first wait, so a second call during loading takes the branch above. The guard
  // clears it on every way out, exceptions included; otherwise the store could not be opened
  // again.
  _isShopOpened = true;
  const ScopeExit closed([this] { _isShopOpened = false; });
  co_await _audioService->PlaySound(UiSounds::WindowOpen);
  const auto popup = co_await _shopLoader->LoadPanel();
  // Must come before showing: the popup's Initialize throws if it has no daily reward manager.
  popup->SetTrackers(*_crystalsTracker, *_lootBoxTracker, *_coinsLootBoxTracker, *_dailyRewardManager, focusedCategory);
  co_await popup->ShowAndWaitForResult();
}

// Takes the rewards by value, because the coroutine outlives the reference that the subscriber was
// given.
Task<> InappShopManager::OnBoughtSucceed(Rewards rewards) {
  // The counters must also catch up if the popup fails, or if the module ends while it is open.
  const ScopeExit publish([&] { _rewardGranter->Publish(rewards.Currencies); });
  co_await ShowRewardPopup(rewards);
  const Subscription noFlight = _widgetsManager->DisableFlyMode();  // the popup has just flown them there
  _rewardGranter->Publish(rewards.Currencies);
  _profilesMediator->Save();
}

Task<> InappShopManager::ShowRewardPopup(Rewards rewards) {
  while (_rewardPopup->State().Get() != PanelLoaderState::Unloaded) co_await NextFrame();
  const auto popup = co_await _rewardPopup->LoadPanel();
  popup->ConfigureRewardItems(rewards.Currencies, rewards.Cards);
  co_await popup->ShowAndWaitForResult();
}

}  // namespace Tidewell
