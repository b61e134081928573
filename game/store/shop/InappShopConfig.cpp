/*
 * Answers the questions of price and quantity that the store's models raise, and names the fields
 * of its config. The purchase and opening counts are passed in by the caller, so the models keep
 * no state of their own.
 */
#include "game/store/shop/InappShopConfig.h"

namespace Tidewell {

int LootBoxModel::CardsCount() const {
  int count = 0;
  for (const LootBoxConfigItemData& item : LootBoxConfig.ItemsData) count += item.Tries;
  return count;
}

std::optional<int> LootBoxForAdsModel::TryGetVideoCountByOrder(int lootBoxOrder) const {
  // Guards the index below against an order past the end; the order must not be negative.
  if (GetLeftAmount(lootBoxOrder) == 0) return std::nullopt;
  return RewardsVideoAmountsByOrder[lootBoxOrder];
}

int LootBoxForAdsModel::GetLeftAmount(int lootBoxOrder) const {
  // The cast keeps the subtraction signed: 3 boxes and order 5 give -2, hence 0.
  return std::max(0, static_cast<int>(RewardsVideoAmountsByOrder.size()) - lootBoxOrder);
}

int LootBoxWithProgressionCostModel::GetPrice(int buyCount) const {
  if (CostProgression.empty()) return Price;
  // The ranges must ascend by MaxValue, as the first match wins. With limits 2 and 5, count 3
  // takes the second range, and so does count 9, by the fallback to the last.
  const auto range =
      std::ranges::find_if(CostProgression, [&](const RangeModel& it) { return it.MaxValue >= buyCount; });
  return ScaleAmount((range == CostProgression.end() ? CostProgression.back() : *range).Coef, Price);
}

void InappShopConfig::DescribeFields(FieldList<InappShopConfig>& f) {
  CONFIG_FIELD(ShopActivationConditionData);
  FIELD(ADLootBox).Name("_adLootBox");
  CONFIG_FIELD(MediumLootBox);
  CONFIG_FIELD(LargeLootBox);
  CONFIG_FIELD(CoinsLootboxesActivationCondition).Tip("reveals the second row");
  CONFIG_FIELD(SecondAdLootBox);
  CONFIG_FIELD(CoinsMediumLootBox);
  CONFIG_FIELD(CoinsLargeLootBox);
  CONFIG_FIELD(FreeCrystals);
  CONFIG_FIELD(DailyRewardForAds);
  CONFIG_FIELD(DailyRewardFirstSlot);
  CONFIG_FIELD(DailyRewardSecondSlot);
}

}  // namespace Tidewell
