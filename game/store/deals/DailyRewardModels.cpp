#include "game/store/deals/DailyRewardModels.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/util/EnumerableExtensions.h"

namespace Tidewell {

int ScaleAmount(float coefficient, int amount) { return Round::Truncate(coefficient * static_cast<float>(amount)); }

void DailyRewardContent::DescribeFields(FieldList<DailyRewardContent>& f) {
  FIELD(IsCard).Name("_isCard");
  FIELD(CurrencyType).Name("_currencyType");
  FIELD(CardPickup).Name("_cardPickup");
  FIELD(IsUseCoef).Name("_isUseCoef").Tip("the amount is _coef times the highest money price");
  FIELD(ConcreteAmount).Name("_concreteAmount").NonNegative();
  FIELD(Coef).Name("_coef").Range(0, 1000);
  f.Check(&DailyRewardContent::FindMistake);
}

std::string DailyRewardContent::FindMistake() const {
  if (IsCard ? CardPickup.ToText().empty() : CurrencyType == ConsumableCurrencyTypes::None)
    return "a deal needs a currency or a card pickup";
  return (IsUseCoef ? Coef > 0 : ConcreteAmount > 0) ? "" : "the amount must be above 0";
}

void DailyRewardModel::DescribeFields(FieldList<DailyRewardModel>& f) {
  f.Base<DailyRewardContent>();
  FIELD(AdsAmount).Name("_adsAmount").Range(0, 100).Tip("advertisements to watch; 0: free");
}

void DailyRewardForAdsModel::DescribeFields(FieldList<DailyRewardForAdsModel>& f) {
  FIELD(DropConfig).Name("_dropConfig").Required();
}

std::optional<int> DailyRewardForAdsModel::TryGetVideoCountByOrder(int lootBoxOrder) const {
  if (GetLeftAmount(lootBoxOrder) == 0) return std::nullopt;
  return DropConfig[lootBoxOrder].AdsAmount;
}

int DailyRewardForAdsModel::GetLeftAmount(int lootBoxOrder) const {
  return std::max(0, static_cast<int>(DropConfig.size()) - lootBoxOrder);
}

void DailyRewardWeightModel::DescribeFields(FieldList<DailyRewardWeightModel>& f) {
  f.Base<DailyRewardContent>();
  FIELD(Weight).Name("_weight").Range(0, 1e6);
  FIELD(CurrencyToPay).Name("_currencyToPay").Required();
  FIELD(IsUseCoefPrice).Name("_isUseCoefPrice").Tip("the price is _priceCoef times the highest money price");
  FIELD(Price).Name("_price").NonNegative();
  FIELD(PriceCoef).Name("_priceCoef").Range(0, 1000);
}

void DailyRewardPurchasableModel::DescribeFields(FieldList<DailyRewardPurchasableModel>& f) {
  FIELD(PossibleRewards).Name("_possibleRewards");
  f.Check(&DailyRewardPurchasableModel::FindMistake);
}

std::string DailyRewardPurchasableModel::FindMistake() const {
  const bool canPick = std::ranges::any_of(PossibleRewards, [](const auto& reward) { return reward.Weight > 0; });
  return canPick ? "" : "a slot needs a candidate with a weight above 0";
}

const DailyRewardWeightModel& DailyRewardPurchasableModel::GetReward() const {
  return EnumerableExtensions::SelectWeightedRandom(PossibleRewards, &DailyRewardWeightModel::Weight);
}

void DailyRewardIconsConfig::CurrencyIconsConfig::DescribeFields(FieldList<CurrencyIconsConfig>& f) {
  FIELD(Type);
  FIELD(Sprite).Model();
}

void DailyRewardIconsConfig::DescribeFields(FieldList<DailyRewardIconsConfig>& f) {
  FIELD(_cardsIcon).Model();
  FIELD(_currencyIcons).Required();
}

std::string DailyRewardIconsConfig::GetSpriteByType(ConsumableCurrencyTypes type) const {
  const auto icon = std::ranges::find(_currencyIcons, type, &CurrencyIconsConfig::Type);
  if (icon != _currencyIcons.end()) return icon->Sprite;
  CoreLogger::LogError("DailyRewardIconsConfig",
                       "Type " + EnumName(type) + " not presented in collection. Returning default value");
  return _currencyIcons.empty() ? std::string() : _currencyIcons.front().Sprite;
}

void DailyRewardSeriesItemConfigModel::DescribeFields(FieldList<DailyRewardSeriesItemConfigModel>& f) {
  FIELD(HasTimer).Name("_hasTimer");
  FIELD(DurationToFreeInSeconds).Name("_durationToFreeInSeconds").Range(0, 86400);
  FIELD(PriceHardCurrencyToSkipTime).Name("_priceHardCurrencyToSkipTime").NonNegative();
  FIELD(RewardType).Name("_rewardType").Required().Tip("Crystals or Money");
  FIELD(RewardIcon).Name("_rewardIcon").Model();
  FIELD(CountHardReward).Name("_countHardReward").NonNegative().Tip("for Crystals");
  FIELD(CoefSoftReward).Name("_coefSoftReward").Range(0, 1000).Tip("for Money: times the highest money price");
}

void DailyRewardSeriesInappShopConfig::DescribeFields(FieldList<DailyRewardSeriesInappShopConfig>& f) {
  FIELD(FirstSlot).Name("_firstSlot");
  FIELD(SecondSlot).Name("_secondSlot");
  FIELD(ThirdSlot).Name("_thirdSlot");
  FIELD(FourthSlot).Name("_fourthSlot");
}

}  // namespace Tidewell
