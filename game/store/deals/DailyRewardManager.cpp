/*
 * Draws the three daily deals, keeps them in the shop profile and grants them when they are
 * claimed or bought. ConfigureRewards is the centre: it clears the saved deals when a new server
 * day has begun, fills the empty places, and starts a timer that calls it again at midnight. Deals
 * that are still saved are left alone, so a restart shows the same offers. Claims and purchases
 * change the profile first, then signal the views, and wait for the popup last.
 */
#include "game/store/deals/DailyRewardManager.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/deals/DailyRewardModels.h"
#include "game/store/shop/InappShopConfig.h"

namespace Tidewell {

// Must run before Initialize, which uses these pointers at once. They are not owned, so the
// objects have to outlive this manager.
void DailyRewardManager::Construct(InappShopConfig& config, InappShopProfile& inappProfile,
                                   CurrencyStorage& currencyStorage, InGameTimer& inGameTimer,
                                   OldMallConfigsProviderService& mallConfigsProvider,
                                   ManagerCardsStorage& cardsStorage, LootBoxOpener& lootBoxOpener,
                                   MaxPurchaseZonePriceService& maxPurchaseZonePriceService) {
  _config = &config;
  _inappProfile = &inappProfile;
  _currencyStorage = &currencyStorage;
  _inGameTimer = &inGameTimer;
  _cardsConfig = &mallConfigsProvider.ManagerCardsConfig();
  _cardsStorage = &cardsStorage;
  _lootBoxOpener = &lootBoxOpener;
  _maxPurchaseZonePriceService = &maxPurchaseZonePriceService;
}

// The pointer leads into the profile. It must not be kept across a claim or a refresh, which can
// reset the deal.
const DailyRewardAdSaveModel* DailyRewardManager::AdSaveModel() const {
  return _inappProfile->DailyAdSlotDeal ? &*_inappProfile->DailyAdSlotDeal : nullptr;
}

int DailyRewardManager::RewardAdsLeftAmount() const {
  return _config->DailyRewardForAds.GetLeftAmount(_inappProfile->DailyRewardsCollectedCount);
}

const DailyPurchasableSaveModel* DailyRewardManager::GetSlotRewardModel(SlotVariant slot) const {
  const std::optional<DailyPurchasableSaveModel>& deal = GetSlot(slot).Deal;
  return deal ? &*deal : nullptr;
}

bool DailyRewardManager::IsSlotBought(SlotVariant slot) const { return GetSlot(slot).IsCollected; }

const ManagerCardData* DailyRewardManager::GetManagerCardData(BaseCardType cardType) const {
  return _cardsConfig->GetManagerCardDataByCardType(cardType);
}

// Bundles what differs between the two slots, so the code for drawing and buying exists once. Deal
// and IsCollected are references into the profile: writing to them changes the save data, even
// though this method is const.
DailyRewardManager::Slot DailyRewardManager::GetSlot(SlotVariant slot) const {
  if (slot == SlotVariant::First)
    return {_config->DailyRewardFirstSlot, _inappProfile->DailyFirstSlotDeal, _inappProfile->DailyFirstSlotCollected,
            PURCHASABLE_REWARD_ID_FIRST};
  if (slot == SlotVariant::Second)
    return {_config->DailyRewardSecondSlot, _inappProfile->DailySecondSlotDeal, _inappProfile->DailySecondSlotCollected,
            PURCHASABLE_REWARD_ID_SECOND};
  CoreLogger::LogError("DailyRewardManager", Format("Type {0} not presented", slot));
  throw std::out_of_range("Type variant not presented");
}

// ---- drawing

void DailyRewardManager::ConfigureRewards() {
  // One reading of the clock serves both the day check and the timer, so they agree on the day. At
  // 22:00 the timer gets 7200 seconds.
  const DateTime now = InternetTime::ServerNow();
  // A saved time ahead of the server's clock would make the day difference negative and hold back
  // the refresh, so it is corrected first.
  InternetTime::ClampToNow(_inappProfile->DailyRewardsLastRefreshTime);
  // Compares calendar dates, not elapsed hours: from 23:50 to 00:05 counts as one day.
  if ((now.Date() - _inappProfile->DailyRewardsLastRefreshTime.Get().Date()).Days() >= 1) {
    ResetSaves();
    _inappProfile->DailyRewardsLastRefreshTime = now.Date();
  }
  GenerateAdReward();
  for (const SlotVariant slot : {SlotVariant::First, SlotVariant::Second}) GenerateSlotReward(GetSlot(slot));
  // The timer may end just before the clock reaches midnight; the next one then covers the rest.
  _refreshTimer = _inGameTimer->StartTimer(
      static_cast<float>((now.Date() + TimeSpan::FromDays(1) - now).TotalSeconds()), [this] { ConfigureRewards(); },
      [this](const std::string& text) { _rxTimerUpdated.Send(text); });
  _rxDealsChanged.Send();
}

// Only empties the places; the generators called next fill them. The count must return to 0
// together with the deal, because it is the index into the advertisement sequence.
void DailyRewardManager::ResetSaves() {
  _inappProfile->DailyRewardsCollectedCount = 0;
  _inappProfile->DailyAdSlotDeal.reset();
  _inappProfile->DailyFirstSlotDeal.reset();
  _inappProfile->DailySecondSlotDeal.reset();
  _inappProfile->DailyFirstSlotCollected = false;
  _inappProfile->DailySecondSlotCollected = false;
}

// Uses the highest Money price whatever currency the deal gives or costs: a coefficient of 0.5 and
// a price of 300 make 150.
int DailyRewardManager::Scale(float coefficient) const {
  return ScaleAmount(coefficient,
                     _maxPurchaseZonePriceService->GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money));
}

template <class TDeal>
TDeal DailyRewardManager::Draw(const DailyRewardContent& content) {
  TDeal deal;
  deal.IsCard = content.IsCard;
  deal.Amount = content.IsUseCoef ? Scale(content.Coef) : content.ConcreteAmount;
  // The card is picked now and saved with the deal, so the player receives the very card that was
  // on show.
  if (content.IsCard)
    deal.CardType = _lootBoxOpener->GetRandomizedCard(*content.CardPickup);
  else
    deal.CurrencyType = content.CurrencyType;
  return deal;
}

void DailyRewardManager::GenerateAdReward() {
  const std::vector<DailyRewardModel>& sequence = _config->DailyRewardForAds.DropConfig;
  if (std::optional<DailyRewardAdSaveModel>& deal = _inappProfile->DailyAdSlotDeal; !deal && !sequence.empty()) {
    // Once all are claimed, the last one stays on show.
    const int last = static_cast<int>(sequence.size()) - 1;
    // With 3 entries, a count of 1 picks the second; a count of 3 is cut to 2, the last.
    const DailyRewardModel& entry = sequence[std::min(_inappProfile->DailyRewardsCollectedCount.Get(), last)];
    deal = Draw<DailyRewardAdSaveModel>(entry);
    deal->NeededRewardsCount = entry.AdsAmount;
  }
  // True implies that a deal exists: an empty sequence leaves 0, which gives false. ClaimAdReward
  // relies on this when it dereferences the deal.
  _rxIsAdRewardReadyToCollect = RewardAdsLeftAmount() > 0;
}

void DailyRewardManager::GenerateSlotReward(const Slot& slot) {
  // A sold slot is not filled again before ResetSaves clears its mark, even if its deal is gone.
  if (slot.Deal || slot.IsCollected) return;
  try {
    const DailyRewardWeightModel& candidate = slot.Config.GetReward();
    // Draw finishes before the assignment, so if it throws, the slot stays without a deal.
    slot.Deal = Draw<DailyPurchasableSaveModel>(candidate);
    slot.Deal->Price = candidate.IsUseCoefPrice ? Scale(candidate.PriceCoef) : candidate.Price;
    slot.Deal->CurrencyToPay = candidate.CurrencyToPay;
  } catch (const std::logic_error& failure) {
    // The other deals and the refresh must not depend on one slot's data.
    CoreLogger::LogError("DailyRewardManager", failure.what());
  }
}

// ---- granting. The save is brought up to date before the reward popup, during which the program may end.

template <class TDeal>
Rewards DailyRewardManager::Grant(const TDeal& deal, const std::string& operation) {
  // The same text fills both parts of the analytics data. Currencies are not added silently here,
  // so no Publish has to follow.
  if (deal.IsCard) {
    _cardsStorage->AddManagerCards(deal.CardType, deal.Amount, {operation, operation});
    return {{}, {{deal.CardType, deal.Amount}}};
  }
  _currencyStorage->AddCurrency(deal.CurrencyType, deal.Amount, {operation, operation});
  return {{{deal.CurrencyType, deal.Amount}}, {}};
}

Task<> DailyRewardManager::ClaimAdReward() {
  if (!_rxIsAdRewardReadyToCollect) co_return;
  // The returned rewards are a copy, so the popup does not depend on the deal, which may be reset
  // below.
  Rewards rewards = Grant(*_inappProfile->DailyAdSlotDeal, AdRewardOperation);
  _inappProfile->DailyRewardsCollectedCount = _inappProfile->DailyRewardsCollectedCount + 1;
  // With 3 entries, the first claim raises the count to 1 and leaves 2, so the deal is cleared and
  // the second entry drawn. The third claim leaves 0: the deal stays on show and GenerateAdReward
  // just turns the ready flag off.
  if (RewardAdsLeftAmount() > 0) _inappProfile->DailyAdSlotDeal.reset();
  GenerateAdReward();
  _rxDealsChanged.Send();
  co_await _showRewardedPopup(std::move(rewards));
}

Task<> DailyRewardManager::TryBuySlot(SlotVariant variant) {
  const Slot slot = GetSlot(variant);
  if (!slot.Deal || slot.IsCollected) co_return;
  // A payment that succeeds does not suspend, so no second purchase can start before the slot is marked.
  const DailyPurchasableSaveModel deal = *slot.Deal;
  // If the payment fails, the coroutine ends with the deal and its mark unchanged, so the player
  // can try again.
  if (!co_await _currencyStorage->RemoveCurrencyAsync(deal.CurrencyToPay, deal.Price,
                                                      {"Purchase inapp daily reward", slot.Id}))
    co_return;
  Rewards rewards = Grant(deal, slot.Id);
  // The deal itself is kept, so GetSlotRewardModel can still show what was bought; this mark alone
  // blocks a second purchase.
  slot.IsCollected = true;
  _rxDealsChanged.Send();
  co_await _showRewardedPopup(std::move(rewards));
}

}  // namespace Tidewell
