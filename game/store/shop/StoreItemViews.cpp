/*
 * Fills the store's tiles and turns a press into a payment and then a call to the host. Each
 * Initialize writes the fixed texts and subscribes to what can change: a tracker, the purchase
 * journal, the advertisements or the currency storage. Objects that a handler uses later are held
 * by pointer or reference and must outlive it. The boxes for a currency share one flow, in which
 * the derived tile replaces just the price and the step after payment.
 */
#include "game/store/shop/StoreItemViews.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/ads/AdsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/common/PurchaseJournal.h"
#include "game/store/common/Rewards.h"
#include "game/store/shop/FreeItemTrackers.h"
#include "game/store/shop/InappShopConfig.h"

namespace Tidewell {

// ---- free crystals

void FreeCrystalsView::DescribeFields(FieldList<FreeCrystalsView>& f) {
  FIELD(_notificationRoot).Required();
  FIELD(_timerRoot).Required();
  FIELD(_buttonRoot).Required();
  FIELD(_button).Required();
  FIELD(_timerText).Required();
  FIELD(_crystalsAmountText).Required();
}

void FreeCrystalsView::Initialize(const FreeCrystalsModel& configModel, FreeCrystalsAccessibilityTracker& tracker,
                                  std::function<void(int)> onRewardCollected) {
  const int amount = configModel.CrystalsAmount;
  _crystalsAmountText->SetText(CashStringExtension::ToStringAsFormattedView(amount));
  // Button and countdown exclude each other; the notification goes with the button.
  _trackerDisposable += tracker.RxIsCanCollect().Subscribe([this](bool canCollect) {
    _timerRoot->SetActive(!canCollect);
    _buttonRoot->SetActive(canCollect);
    _notificationRoot->SetActive(canCollect);
  });
  _trackerDisposable +=
      tracker.OnTimerUpdated().Subscribe([this](const std::string& text) { _timerText->SetText(text); });
  // The handler stores the amount and the callback itself, so `configModel` isn't needed after
  // Initialize, but the tracker is.
  _trackerDisposable += _button->Clicked().Subscribe([&tracker, amount, grant = std::move(onRewardCollected)] {
    if (!tracker.RxIsCanCollect()) return;
    // The countdown starts before the grant, so the callback runs with the new timer already
    // requested.
    tracker.StartNewTimer();
    grant(amount);
  });
}

// ---- crystal pack

void InappCrystalsView::DescribeFields(FieldList<InappCrystalsView>& f) {
  FIELD(_productName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  FIELD(_button).Required();
  FIELD(_pendingRoot).Required();
  FIELD(_costText).Required();
  FIELD(_crystalsAmountText).Required();
}

void InappCrystalsView::Initialize(const ProductConfigModel* config, ProductBuyer& buyer,
                                   const PurchaseJournal& journal,
                                   std::function<void(const ProductDef&)> onBuyClicked) {
  // Returns before any subscription is made, so a hidden tile reacts to nothing.
  if (!config) {
    CoreLogger::LogError("InappCrystalsView", "Cannot get product with name " + _productName);
    return Owner().SetActive(false);
  }
  buyer.SetPriceLabel(*_costText, *config, DestroyToken());
  SetCrystalsAmount(*config);
  // The handler owns its ProductDef, so a later press doesn't depend on `config`.
  _subscriptions +=
      _button->Clicked().Subscribe([product = config->ToProductDef(), buy = std::move(onBuyClicked)] { buy(product); });
  _subscriptions += journal.Changed().Subscribe([this, &journal] { SetPending(journal.IsPending(_productName)); });
  // A purchase may already be pending when the tile opens, with no change to announce it, so the
  // state is also read once here.
  SetPending(journal.IsPending(_productName));
}

void InappCrystalsView::SetCrystalsAmount(const ProductConfigModel& config) {
  const int crystals = Rewards::Of(config).FirstAmountOf(ConsumableCurrencyTypes::Crystals);
  // A product without crystals leaves the label as it was instead of showing 0.
  if (crystals > 0) _crystalsAmountText->SetText(CashStringExtension::ToStringAsFormattedView(crystals));
}

// Hides the button's whole object, so the pack can't be bought again from this tile while a
// purchase is pending.
void InappCrystalsView::SetPending(bool isPending) {
  _button->Owner().SetActive(!isPending);
  _pendingRoot->SetActive(isPending);
}

// ---- loot box for advertisements

void AdLootBoxView::DescribeFields(FieldList<AdLootBoxView>& f) {
  FIELD(_notificationRoot).Required();
  FIELD(_adImage).Required();
  FIELD(_timerRoot).Required();
  FIELD(_buttonRoot).Required();
  FIELD(_leftAmountRoot).Required();
  FIELD(_button).Required();
  FIELD(_timerText).Required();
  FIELD(_cardsCount).Required();
  FIELD(_buttonText).Required();
  FIELD(_lootBoxesLeftCount).Required();
  FIELD(_cardsCountFormat).Tip("{0}: cards");
  // This text and the next are shown without arguments: the first when no advertisement is needed,
  // the second when exactly one is.
  FIELD(_buttonFreeFormat);
  FIELD(_buttonSingleAdFormat);
  FIELD(_buttonMultiplyAdFormat).Tip("{0}: watched, {1}: needed");
  FIELD(_lootBoxesLeftCountFormat).Tip("{0}: boxes left in the window");
}

void AdLootBoxView::Initialize(CurrencyStorage& currencyStorage, const LootBoxForAdsModel& config,
                               Property<int>& dailyOpenedCount, std::function<void()> onButtonClicked,
                               AdsService& adsService, FreeLootBoxAccessibilityTracker& tracker) {
  _currencyStorage = &currencyStorage;
  _config = &config;
  _dailyOpenedCount = &dailyOpenedCount;
  _adsService = &adsService;
  _tracker = &tracker;
  _cardsCount->SetText(_cardsCountFormat, config.CardsCount());
  // ConfigureView reads availability and the opened count again, so neither handler uses the value
  // it is sent.
  _trackerDisposable += tracker.RxIsCanCollect().Subscribe([this](bool) { ConfigureView(); });
  // The end of a window with boxes left changes only the count.
  _trackerDisposable += dailyOpenedCount.SubscribeToChanges([this](int) { ConfigureView(); });
  _trackerDisposable +=
      tracker.OnTimerUpdated().Subscribe([this](const std::string& text) { _timerText->SetText(text); });
  // OnButtonClicked takes the callback by value, so its coroutine keeps a copy even after Dispose
  // has cleared this subscription.
  _trackerDisposable += _button->Clicked().Subscribe(
      [this, onEarned = std::move(onButtonClicked)] { OnButtonClicked(onEarned).Forget(); });
}

// Uses no pointer set by Initialize, which is why it also works without it. The token cancelled
// here is the one handed to a payment in progress.
void AdLootBoxView::Dispose() {
  _trackerDisposable.Clear();
  _adsTokenSource.Cancel();
  _adsServiceDisposable.Dispose();
}

void AdLootBoxView::ConfigureView() {
  // The number of opened boxes selects the next one: after 2 boxes, TryGetVideoCountByOrder(2)
  // gives the advertisements that the third needs. No value means the wait state, even if the
  // tracker allows collecting; 0 is a value and means a free box.
  const std::optional<int> needed = _config->TryGetVideoCountByOrder(*_dailyOpenedCount);
  if (needed && _tracker->RxIsCanCollect())
    ActivateFreeState(*needed);
  else
    ActivateWaitState();
}

void AdLootBoxView::ShowState(bool isFree) {
  _leftAmountRoot->SetActive(isFree);
  _buttonRoot->SetActive(isFree);
  _notificationRoot->SetActive(isFree);
  _timerRoot->SetActive(!isFree);
}

void AdLootBoxView::ActivateFreeState(int rewardsCount) {
  ShowState(true);
  // A press pays by this amount, so it must be set together with what the tile shows.
  _currentTargetAmount = rewardsCount;
  _lootBoxesLeftCount->SetText(_lootBoxesLeftCountFormat, _config->GetLeftAmount(*_dailyOpenedCount));
  _adImage->SetActive(rewardsCount > 0);
  // Assigning replaces the previous subscription, whose handler holds the old `rewardsCount`. The
  // shared count may exceed what this tile needs, so the text stops one short of the goal: with 4
  // watched and 3 needed, min(4, 2) gives "2/3" in the default format.
  _adsServiceDisposable = _adsService->IsRewardReady().Subscribe([this, rewardsCount](bool isReady) {
    // A free box can be pressed even when no advertisement is ready.
    _button->SetInteractable(isReady || rewardsCount < 1);
    // Each time, because an advertisement for the other tile changes the count that both share.
    if (rewardsCount > 1)
      _buttonText->SetText(_buttonMultiplyAdFormat,
                           std::min(_currencyStorage->GetRewardProgressValue(REWARD_SAVES_KEY), rewardsCount - 1),
                           rewardsCount);
    else
      _buttonText->SetText(rewardsCount == 1 ? _buttonSingleAdFormat : _buttonFreeFormat);
  });
}

// Runs one press from payment to reward. After the wait it still uses the count, the tracker and
// the config, so these must live until the payment ends, even past Dispose.
Task<> AdLootBoxView::OnButtonClicked(std::function<void()> onEarned) {
  if (_currentTargetAmount >= 1) {
    const auto result = co_await New<UpgradePayment>(*_currencyStorage, *_adsService)
                            ->PayWithAdvertisement(AdsOrigins::IN_APP_SHOP_BOX, "lootbox", REWARD_SAVES_KEY,
                                                   _currentTargetAmount, _adsTokenSource);
    // Counted leaves the box unpaid but changes the progress, so the text is refreshed. Dispose
    // ends the subscription tested here, which keeps a closed tile from subscribing again through
    // ConfigureView.
    if (result == UpgradePayment::Result::Counted && _adsServiceDisposable) ConfigureView();
    if (result != UpgradePayment::Result::Paid) co_return;
    _currencyStorage->RemoveRewardsProgress(REWARD_SAVES_KEY);  // also what the other tile has left
  }
  // The timer starts with the first box of a window, so this test must come before the increment.
  // From 0, the timer starts, the count becomes 1, and that change redraws the tile.
  if (_dailyOpenedCount->Get() == 0) _tracker->StartNewTimer();
  *_dailyOpenedCount = _dailyOpenedCount->Get() + 1;
  // The count is already raised, so the tracker learns whether another box is left after this one.
  // The host is called last, once the tile's own state is settled.
  _tracker->OnLootBoxCollected(_config->GetLeftAmount(*_dailyOpenedCount) > 0);
  onEarned();
}

// ---- loot boxes for a currency

void LootBoxForCurrencyView::DescribeFields(FieldList<LootBoxForCurrencyView>& f) {
  FIELD(_button).Required();
  FIELD(_defaultCostColor);
  FIELD(_insufficientCrystalsColor);
  FIELD(_buttonBackground).Required();
  FIELD(_affordableStyle).Required();
  FIELD(_insufficientStyle).Required().Tip("of the button, even if it can be pressed");
  FIELD(_cardsCount).Required();
  FIELD(_buttonText).Required();
  FIELD(_currencyImage).Required();
  FIELD(_cardsCountFormat).Tip("{0}: cards");
  FIELD(_lootBoxName).Required().Tip("for analytics");
}

// SetPrice calls the virtual GetPrice, so a derived class must set whatever its override reads
// before it calls this.
void LootBoxForCurrencyView::Initialize(const CurrencyViewsConfig& currencyViewsConfig,
                                        CurrencyStorage& currencyStorage, const LootBoxForCurrencyModel& config,
                                        std::function<void()> onButtonClicked) {
  _currencyStorage = &currencyStorage;
  _config = &config;
  _onButtonClicked = std::move(onButtonClicked);
  _cardsCount->SetText(_cardsCountFormat, config.CardsCount());
  if (const auto* currency = currencyViewsConfig.GetCurrencyItemViewData(config.CurrencyType))
    _currencyImage->SetIcon(currency->Icon);
  SetPrice();
  _subscriptions += _button->Clicked().Subscribe([this] { StartTask(OnButtonClicked()); });
  _subscriptions += currencyStorage.RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    if (change.Type() == _config->CurrencyType) SetPrice();
  });
}

int LootBoxForCurrencyView::GetPrice() const { return _config->Price; }

// Crystals and other currencies differ when the player is short. At a price of 50 with 30 held, a
// box for crystals gets the insufficient colour and style but stays pressable; a box for another
// currency gets the insufficient style, keeps the default colour and is disabled.
void LootBoxForCurrencyView::SetPrice() {
  const bool isAffordable = _currencyStorage->HasEnoughCurrency(_config->CurrencyType, GetPrice());
  const bool isInCrystals = _config->CurrencyType == ConsumableCurrencyTypes::Crystals;
  _buttonText->SetText(std::to_string(GetPrice()));
  _buttonText->SetColor(isInCrystals && !isAffordable ? _insufficientCrystalsColor : _defaultCostColor);
  // A disabled Button restores its previous style when it is enabled, so set the style while it is enabled.
  _button->SetInteractable(true);
  _buttonBackground->SetStyle(isAffordable ? _affordableStyle : _insufficientStyle);
  _button->SetInteractable(isInCrystals || isAffordable);
}

// Takes the price at the moment of the press, from the same GetPrice that fills the label.
Task<bool> LootBoxForCurrencyView::TryPay() {
  return _currencyStorage->RemoveCurrencyAsync(_config->CurrencyType, GetPrice(), {"Buy lootbox", _lootBoxName});
}

// A failed payment changes nothing here. After a successful one OnPaid comes first, so that the
// callback and the last SetPrice see the new number of purchases; raising that number is no
// currency change and would not redraw the price by itself.
Task<> LootBoxForCurrencyView::OnButtonClicked() {
  if (!co_await TryPay()) co_return;
  OnPaid();
  if (_onButtonClicked) _onButtonClicked();
  SetPrice();
}

void LootBoxWithCostProgression::Initialize(InappShopProfile& shopProfile,
                                            const CurrencyViewsConfig& currencyViewsConfig,
                                            CurrencyStorage& currencyStorage,
                                            const LootBoxWithProgressionCostModel& config,
                                            std::function<void()> onButtonClicked) {
  // Both pointers must be set before the base call, which shows the price at once through the
  // GetPrice below.
  _shopProfile = &shopProfile;
  _configWithProgression = &config;
  LootBoxForCurrencyView::Initialize(currencyViewsConfig, currencyStorage, config, std::move(onButtonClicked));
}

// The number of earlier purchases picks the price: after 2 of them, GetPrice(2) is both shown and
// charged.
int LootBoxWithCostProgression::GetPrice() const {
  return _configWithProgression->GetPrice(_shopProfile->ProductBoughtCount[_configWithProgression->UniqueId]);
}

void LootBoxWithCostProgression::OnPaid() { ++_shopProfile->ProductBoughtCount[_configWithProgression->UniqueId]; }

}  // namespace Tidewell
