/*
 * Turns the configured rewards of a free slot into actual amounts and names the slot types that a
 * chain may hold.
 */
#include "game/store/offers/endless/InappEndlessOffersConfig.h"

#include "engine/core/Rounding.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"

namespace Tidewell {

int CurrencyReward::GetAmount(const MaxPurchaseZonePriceService& prices) const {
  if (!UseCoefficient) return AmountValue;
  // The price is that of Money whatever the CurrencyType. A coefficient of 0.5 turns a price of 25
  // into 12 and a price of 27 into 14.
  return Round::HalfToEven(Coefficient *
                           static_cast<float>(prices.GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money)));
}

const KindList<IEndlessOfferSlotData>& IEndlessOfferSlotData::Kinds() {
  // A new slot type needs an entry here and its own branch in the dynamic_cast chains of
  // InappEndlessOffersManager.
  static const auto kinds = KindList<IEndlessOfferSlotData>::Of<FreeEndlessOfferSlotData, InappEndlessOfferSlotData>();
  return kinds;
}

Rewards FreeEndlessOfferSlotData::GetRewards(const MaxPurchaseZonePriceService& prices) const {
  Rewards rewards;
  for (const CurrencyReward& reward : CurrencyRewards)
    rewards.Currencies.emplace_back(reward.CurrencyType, reward.GetAmount(prices));
  for (const ManagerCardReward& reward : CardRewards) rewards.Cards.emplace_back(reward.CardType, reward.AmountValue);
  return rewards;
}

}  // namespace Tidewell
