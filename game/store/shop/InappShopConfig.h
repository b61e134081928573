#pragma once
#include "game/conditions/kinds/ConditionData.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/store/cards/LootBoxOpener.h"
#include "game/store/deals/DailyRewardModels.h"

namespace Tidewell {

struct FreeCrystalsModel {
  FIELDS(FreeCrystalsModel) {
    CONFIG_FIELD(CrystalsAmount).Range(1, 1e6);
    CONFIG_FIELD(CooldownSeconds).Range(1, 1e7);
  }
  int CrystalsAmount = 0;
  int CooldownSeconds = 0;  // from the last collection
};

// The look and the contents of a loot box.
struct LootBoxModel {
  // The number of draws.
  int CardsCount() const;

  Tidewell::LootBoxViewData LootBoxViewData;
  LootBoxConfigData LootBoxConfig;
};

// A fixed list of boxes per time window, each for a number of rewarded advertisements. `lootBoxOrder` is the number of
// boxes already opened in the window.
struct LootBoxForAdsModel : LootBoxModel {
  FIELDS(LootBoxForAdsModel) {
    CONFIG_FIELD(LootBoxViewData);
    CONFIG_FIELD(LootBoxConfig);
    CONFIG_FIELD(RewardsVideoAmountsByOrder).Required().Range(0, 100);
    CONFIG_FIELD(CooldownSeconds).Range(1, 1e7);
  }
  // Empty if the window has no further box.
  std::optional<int> TryGetVideoCountByOrder(int lootBoxOrder) const;
  int GetLeftAmount(int lootBoxOrder) const;

  std::vector<int> RewardsVideoAmountsByOrder;
  int CooldownSeconds = 0;  // the length of the window, from the opening of its first box
};

struct LootBoxForCurrencyModel : LootBoxModel {
  FIELDS(LootBoxForCurrencyModel) {
    CONFIG_FIELD(LootBoxViewData);
    FIELD(LootBoxConfig).Name("_lootBox");
    CONFIG_FIELD(CurrencyType).Required();
    CONFIG_FIELD(Price).Range(1, 1e9);
  }
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  int Price = 0;
};

// A box whose price rises with the number bought; `Price` is the base.
struct LootBoxWithProgressionCostModel : LootBoxForCurrencyModel {
  struct RangeModel {
    FIELDS(RangeModel) {
      CONFIG_FIELD(MaxValue).NonNegative();
      CONFIG_FIELD(Coef).Range(0.01, 1e4);
    }
    int MaxValue = 0;  // the highest purchase count that it applies to
    float Coef = 1;
  };

  FIELDS(LootBoxWithProgressionCostModel) {
    f.Base<LootBoxForCurrencyModel>();
    CONFIG_FIELD(UniqueId).Required();
    CONFIG_FIELD(CostProgression).Required();
  }
  // By the first range that covers `buyCount`, or else the last. The base price if there are no ranges.
  int GetPrice(int buyCount) const;

  std::string UniqueId;  // the key of its count in InappShopProfile::ProductBoughtCount
  std::vector<RangeModel> CostProgression;
};

// What the store offers, apart from the products of InAppConfig, the bundles and the daily series.
struct InappShopConfig {
  DECLARE_FIELDS(InappShopConfig);
  ShopObjectsCountByShopZoneIdConditionData ShopActivationConditionData;
  LootBoxForAdsModel ADLootBox;
  LootBoxForCurrencyModel MediumLootBox;
  LootBoxForCurrencyModel LargeLootBox;
  ShopObjectPurchasedConditionData CoinsLootboxesActivationCondition;
  LootBoxForAdsModel SecondAdLootBox;
  LootBoxWithProgressionCostModel CoinsMediumLootBox;
  LootBoxForCurrencyModel CoinsLargeLootBox;
  FreeCrystalsModel FreeCrystals;
  DailyRewardForAdsModel DailyRewardForAds;
  DailyRewardPurchasableModel DailyRewardFirstSlot;
  DailyRewardPurchasableModel DailyRewardSecondSlot;
};

}  // namespace Tidewell
