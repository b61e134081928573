#include "game/store/shop/InappShopConfig.h"

namespace Tidewell {

void FreeCrystalsModel::DescribeFields(FieldList<FreeCrystalsModel>& f) {
  FIELD(CrystalsAmount).Name("_crystalsAmount").Range(1, 1e6);
  FIELD(CooldownSeconds).Name("_cooldownSeconds").Range(1, 1e7);
}

int LootBoxModel::CardsCount() const {
  int count = 0;
  for (const LootBoxConfigItemData& item : LootBoxConfig.ItemsData()) count += item.Tries();
  return count;
}

void LootBoxForAdsModel::DescribeFields(FieldList<LootBoxForAdsModel>& f) {
  FIELD(LootBoxViewData).Name("_lootBoxViewData");
  FIELD(LootBoxConfig).Name("_lootBoxConfig");
  FIELD(RewardsVideoAmountsByOrder).Name("_rewardsVideoAmountsByOrder").Required().Range(0, 100);
  FIELD(CooldownSeconds).Name("_cooldownSeconds").Range(1, 1e7);
}

std::optional<int> LootBoxForAdsModel::TryGetVideoCountByOrder(int lootBoxOrder) const {
  if (GetLeftAmount(lootBoxOrder) == 0) return std::nullopt;
  return RewardsVideoAmountsByOrder[lootBoxOrder];
}

int LootBoxForAdsModel::GetLeftAmount(int lootBoxOrder) const {
  return std::max(0, static_cast<int>(RewardsVideoAmountsByOrder.size()) - lootBoxOrder);
}

void LootBoxForCurrencyModel::DescribeFields(FieldList<LootBoxForCurrencyModel>& f) {
  FIELD(LootBoxViewData).Name("_lootBoxViewData");
  FIELD(LootBoxConfig).Name("_lootBox");
  FIELD(CurrencyType).Name("_currencyType").Required();
  FIELD(Price).Name("_price").Range(1, 1e9);
}

void LootBoxWithProgressionCostModel::RangeModel::DescribeFields(FieldList<RangeModel>& f) {
  FIELD(MaxValue).Name("_maxValue").NonNegative();
  FIELD(Coef).Name("_coef").Range(0.01, 1e4);
}

void LootBoxWithProgressionCostModel::DescribeFields(FieldList<LootBoxWithProgressionCostModel>& f) {
  f.Base<LootBoxForCurrencyModel>();
  FIELD(UniqueId).Name("_uniqueId").Required();
  FIELD(CostProgression).Name("_costProgression").Required();
}

int LootBoxWithProgressionCostModel::GetPrice(int buyCount) const {
  if (CostProgression.empty()) return Price;
  const auto range =
      std::ranges::find_if(CostProgression, [&](const RangeModel& it) { return it.MaxValue >= buyCount; });
  return ScaleAmount((range == CostProgression.end() ? CostProgression.back() : *range).Coef, Price);
}

void InappShopConfig::DescribeFields(FieldList<InappShopConfig>& f) {
  FIELD(ShopActivationConditionData).Name("_shopActivationConditionData");
  FIELD(ADLootBox).Name("_adLootBox");
  FIELD(MediumLootBox).Name("_mediumLootBox");
  FIELD(LargeLootBox).Name("_largeLootBox");
  FIELD(CoinsLootboxesActivationCondition).Name("_coinsLootboxesActivationCondition").Tip("reveals the second row");
  FIELD(SecondAdLootBox).Name("_secondAdLootBox");
  FIELD(CoinsMediumLootBox).Name("_coinsMediumLootBox");
  FIELD(CoinsLargeLootBox).Name("_coinsLargeLootBox");
  FIELD(FreeCrystals).Name("_freeCrystals");
  FIELD(DailyRewardForAds).Name("_dailyRewardForAds");
  FIELD(DailyRewardFirstSlot).Name("_dailyRewardFirstSlot");
  FIELD(DailyRewardSecondSlot).Name("_dailyRewardSecondSlot");
}

}  // namespace Tidewell
