/*
 * Draws the daily deals and starts their claims and purchases through DailyRewardManager, which
 * holds the deals. A shared base draws the reward, and the tiles add their way of paying: watched
 * advertisements or a price. Changed deals come back through the manager's signal and redraw the
 * tiles, and a tile without a deal hides itself. Balance changes take a shorter path that
 * refreshes just the look of the price button.
 */
#include "game/store/deals/DailyRewardViews.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/store/deals/DailyRewardModels.h"

namespace Tidewell {

void DailyRewardView::DescribeFields(FieldList<DailyRewardView>& f) {
  FIELD(_iconsConfig).Required();
  FIELD(_button).Required();
  FIELD(_buttonText).Required();
  FIELD(_cardNameRoot).Required();
  FIELD(_rewardImage).Required().Tip("the large picture");
  FIELD(_rewardIcon).Required().Tip("beside the amount");
  FIELD(_cardName).Required();
  FIELD(_rewardCount).Required();
}

// TDeal needs IsCard, CardType, CurrencyType and Amount. If a card has no data, the name is hidden
// and the small icon also serves as the large picture. With the format "x{0}", 3 cards read "x3",
// while 500 of a currency reads "500". The template is defined here, so it can be used only from
// this source file.
template <class TDeal>
void DailyRewardView::ShowReward(const TDeal& deal, const DailyRewardManager& manager, const std::string& cardsFormat) {
  const ManagerCardData* card = deal.IsCard ? manager.GetManagerCardData(deal.CardType) : nullptr;
  const std::string icon =
      deal.IsCard ? _iconsConfig->GetSpriteByType(deal.CardType) : _iconsConfig->GetSpriteByType(deal.CurrencyType);
  _rewardIcon->SetIcon(icon);
  _rewardImage->SetIcon(card ? card->ManagerIcon : icon);
  _rewardCount->SetText(deal.IsCard ? Format(cardsFormat, deal.Amount) : std::to_string(deal.Amount));
  _cardNameRoot->SetActive(card != nullptr);
  if (card) _cardName->SetText(card->ShopDisplayName);
}

// ---- for advertisements

void DailyRewardAdView::DescribeFields(FieldList<DailyRewardAdView>& f) {
  f.Base<DailyRewardView>();
  FIELD(_notificationRoot).Required();
  FIELD(_adImage).Required();
  FIELD(_buttonRoot).Required();
  FIELD(_leftAmountRoot).Required();
  FIELD(_allRewardsCollectedView).Required();
  FIELD(_rewardsLeftCount).Required();
  FIELD(_rewardCountFormat).Tip("{0}: cards");
  FIELD(_buttonFreeFormat);
  FIELD(_buttonSingleAdFormat);
  FIELD(_buttonMultiplyAdFormat).Tip("{0}: watched, {1}: needed");
  FIELD(_rewardsLeftCountFormat).Tip("{0}: rewards left today");
}

void DailyRewardAdView::Initialize(CurrencyStorage& currencyStorage, AdsService& adsService,
                                   DailyRewardManager& manager) {
  _currencyStorage = &currencyStorage;
  _adsService = &adsService;
  _manager = &manager;
  _subscriptions += _button->Clicked().Subscribe([this] { OnButtonClicked().Forget(); });
  _subscriptions += manager.RxDealsChanged().Subscribe([this] { UpdateSlotView(); });
  UpdateSlotView();
}

void DailyRewardAdView::Dispose() {
  _subscriptions.Clear();
  _adsTokenSource.Cancel();
}

// Also takes over the number of advertisements the deal needs, which OnButtonClicked relies on.
// That number picks the text: 0 is free, 1 has its own wording, and more shows the progress.
void DailyRewardAdView::UpdateSlotView() {
  const DailyRewardAdSaveModel* deal = _manager->AdSaveModel();
  Owner().SetActive(deal != nullptr);
  if (!deal) return;
  _currentTargetAmount = deal->NeededRewardsCount;
  _adImage->SetActive(_currentTargetAmount > 0);
  // Progress is capped at one below the target, because an earlier deal may have left a higher
  // count. With 3 needed and 5 saved, the text shows 2 of 3 and not a full count on a deal that is
  // still unpaid.
  if (_currentTargetAmount > 1)
    _buttonText->SetText(_buttonMultiplyAdFormat,
                         std::min(_currencyStorage->GetRewardProgressValue(REWARD_SAVES_KEY), _currentTargetAmount - 1),
                         _currentTargetAmount);
  else
    _buttonText->SetText(_currentTargetAmount == 1 ? _buttonSingleAdFormat : _buttonFreeFormat);
  // The count appears from 2 upwards. Its text is set even while hidden.
  _leftAmountRoot->SetActive(_manager->RewardAdsLeftAmount() >= 2);
  _rewardsLeftCount->SetText(_rewardsLeftCountFormat, _manager->RewardAdsLeftAmount());
  ShowReward(*deal, *_manager, _rewardCountFormat);

  // The button and the view for collected rewards exclude each other, so the tile shows one or the
  // other.
  const bool isReady = _manager->RxIsAdRewardReadyToCollect();
  _notificationRoot->SetActive(isReady);
  _buttonRoot->SetActive(isReady);
  _button->SetInteractable(isReady);
  _allRewardsCollectedView->SetActive(!isReady);
}

Task<> DailyRewardAdView::OnButtonClicked() {
  // Sets the flag and tests its old value in one step. A second press returns before the guard
  // below exists, so it cannot clear the flag of the claim still running.
  if (std::exchange(_isClaiming, true)) co_return;
  const ScopeExit done([this] { _isClaiming = false; });
  // A target of 0 skips payment and goes straight to the claim.
  if (_currentTargetAmount >= 1) {
    const auto result =
        co_await New<UpgradePayment>(*_currencyStorage, *_adsService)
            ->PayWithAdvertisement(AdsOrigins::IN_APP_DAILY_REWARD, DailyRewardManager::AdRewardOperation,
                                   REWARD_SAVES_KEY, _currentTargetAmount, _adsTokenSource);
    // An advertisement was counted but more are needed. The deal itself has not changed, so the
    // progress text is redrawn by hand, and only if the tile still exists after the wait.
    if (result == UpgradePayment::Result::Counted && IsAlive()) UpdateSlotView();
    // Ends here for a counted but incomplete payment and for any other result short of Paid, so
    // the reward is claimed only when fully paid.
    if (result != UpgradePayment::Result::Paid) co_return;
    _currencyStorage->RemoveRewardsProgress(REWARD_SAVES_KEY);  // also what an earlier deal has left
  }
  co_await _manager->ClaimAdReward();
}

// ---- for a price

void DailyRewardPurchasableView::DescribeFields(FieldList<DailyRewardPurchasableView>& f) {
  f.Base<DailyRewardView>();
  FIELD(_slotVariant).Required();
  FIELD(_alreadyBoughtMarkView).Required();
  FIELD(_defaultCostColor);
  FIELD(_insufficientCurrencyColor);
  FIELD(_buttonBackground).Required();
  FIELD(_affordableStyle).Required();
  FIELD(_insufficientStyle).Required().Tip("of the button, even if it can be pressed");
  FIELD(_currencyImage).Required();
  FIELD(_cardsCountFormat).Tip("{0}: cards");
}

// A balance change affects nothing but the button's look, so it calls UpdateAffordability and
// leaves the reward as drawn.
void DailyRewardPurchasableView::Initialize(CurrencyStorage& currencyStorage, DailyRewardManager& rewardManager) {
  _currencyStorage = &currencyStorage;
  _rewardManager = &rewardManager;
  UpdateView();
  _subscriptions += _button->Clicked().Subscribe([this] { _rewardManager->TryBuySlot(_slotVariant).Forget(); });
  _subscriptions += rewardManager.RxDealsChanged().Subscribe([this] { UpdateView(); });
  _subscriptions += currencyStorage.RxCurrencyValueChanged().Subscribe([this] { UpdateAffordability(); });
}

void DailyRewardPurchasableView::UpdateView() {
  const DailyPurchasableSaveModel* deal = _rewardManager->GetSlotRewardModel(_slotVariant);
  Owner().SetActive(deal != nullptr);
  if (!deal) return;
  _buttonText->SetText(std::to_string(deal->Price));
  _currencyImage->SetIcon(_iconsConfig->GetSpriteByType(deal->CurrencyToPay));
  UpdateAffordability();
  ShowReward(*deal, *_rewardManager, _cardsCountFormat);
  const bool isBought = _rewardManager->IsSlotBought(_slotVariant);
  // A bought deal hides the button instead of disabling it, because the next balance change runs
  // UpdateAffordability, which may enable the button again but does not show it.
  _button->Owner().SetActive(!isBought);
  _alreadyBoughtMarkView->SetActive(isBought);
}

// A price of 50 crystals with 30 in hand gets the warning colour and the insufficient style, yet
// stays pressable. A price in another currency that is too high keeps the default colour and is
// disabled. An affordable price has the default colour and the affordable style, and can be
// pressed.
void DailyRewardPurchasableView::UpdateAffordability() {
  const DailyPurchasableSaveModel* deal = _rewardManager->GetSlotRewardModel(_slotVariant);
  if (!deal) return;
  const bool isAffordable = _currencyStorage->HasEnoughCurrency(deal->CurrencyToPay, deal->Price);
  const bool isInCrystals = deal->CurrencyToPay == ConsumableCurrencyTypes::Crystals;
  _buttonText->SetColor(isInCrystals && !isAffordable ? _insufficientCurrencyColor : _defaultCostColor);
  // A disabled Button restores its previous style when it is enabled, so set the style while it is enabled.
  _button->SetInteractable(true);
  _buttonBackground->SetStyle(isAffordable ? _affordableStyle : _insufficientStyle);
  // Comes after the style is set, and undoes the enabling above where the price is out of reach
  // and not in crystals.
  _button->SetInteractable(isInCrystals || isAffordable);
}

// ---- the countdown

void DailyRewardRefreshTimer::DescribeFields(FieldList<DailyRewardRefreshTimer>& f) {
  FIELD(_timerText).Required();
  FIELD(_timerFormat).Tip("{0}: time left");
}

// The manager sends the time left as finished text, so only the surrounding format is applied
// here.
void DailyRewardRefreshTimer::Initialize(const DailyRewardManager& manager) {
  _timerDisposable =
      manager.RxTimerUpdated().Subscribe([this](const std::string& text) { _timerText->SetText(_timerFormat, text); });
}

}  // namespace Tidewell
