#include "game/store/offers/endless/InappEndlessOffersConfig.h"

#include "engine/core/Rounding.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"

namespace Tidewell {

void CurrencyReward::DescribeFields(FieldList<CurrencyReward>& f) {
  FIELD(CurrencyType).Name("_currencyType").Required();
  FIELD(UseCoefficient).Name("_useCoefficient");
  FIELD(AmountValue).Name("_amountValue").NonNegative();
  FIELD(Coefficient).Name("_coefficient").Range(0, 1000).Tip("of the highest money price");
}

int CurrencyReward::GetAmount(const MaxPurchaseZonePriceService& prices) const {
  if (!UseCoefficient) return AmountValue;
  return Round::HalfToEven(Coefficient *
                           static_cast<float>(prices.GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money)));
}

void ManagerCardReward::DescribeFields(FieldList<ManagerCardReward>& f) {
  FIELD(CardType).Name("_cardType").Required();
  FIELD(AmountValue).Name("_amountValue").Range(1, 10000);
}

void IEndlessOfferSlotData::DescribeFields(FieldList<IEndlessOfferSlotData>& f) {
  FIELD(BackgroundIcon).Name("_backgroundIcon").Required().Tip("a box style of data/ui/styles.json");
}

const KindList<IEndlessOfferSlotData>& IEndlessOfferSlotData::Kinds() {
  static const auto kinds = KindList<IEndlessOfferSlotData>::Of<FreeEndlessOfferSlotData, InappEndlessOfferSlotData>();
  return kinds;
}

void FreeEndlessOfferSlotData::DescribeFields(FieldList<FreeEndlessOfferSlotData>& f) {
  f.Base<IEndlessOfferSlotData>();
  FIELD(CurrencyRewards).Name("_currencyRewards");
  FIELD(CardRewards).Name("_cardRewards");
}

Rewards FreeEndlessOfferSlotData::GetRewards(const MaxPurchaseZonePriceService& prices) const {
  Rewards rewards;
  for (const CurrencyReward& reward : CurrencyRewards)
    rewards.Currencies.emplace_back(reward.CurrencyType, reward.GetAmount(prices));
  for (const ManagerCardReward& reward : CardRewards) rewards.Cards.emplace_back(reward.CardType, reward.AmountValue);
  return rewards;
}

void InappEndlessOfferSlotData::DescribeFields(FieldList<InappEndlessOfferSlotData>& f) {
  f.Base<IEndlessOfferSlotData>();
  FIELD(InappProductName).Name("_inappProductName").Required().Tip("a ProductName of Configs/InAppConfig.json");
}

void InappEndlessOffersConfig::DescribeFields(FieldList<InappEndlessOffersConfig>& f) {
  FIELD(ActivationCondition).Name("_activationCondition").Required().Tip("opens the first cycle");
  FIELD(LifeTimeHours).Name("_lifeTimeHours").Range(0.001, 10000);
  FIELD(CooldownHours).Name("_cooldownHours").Range(0.001, 10000);
  FIELD(FreeText).Name("_freeText");
  FIELD(SlotsData).Name("_slotsData").Tip("in claim order");
}

}  // namespace Tidewell
