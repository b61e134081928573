#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/mall/config/LootBoxConfigData.h"

// The authored daily deals. A scaled number is its coefficient times the highest money price reached so far.
namespace Tidewell {

// What a deal gives: a currency, or cards of one kind drawn from a pickup.
struct DailyRewardContent {
  FIELDS(DailyRewardContent) {
    CONFIG_FIELD(IsCard);
    CONFIG_FIELD(CurrencyType);
    CONFIG_FIELD(CardPickup);
    CONFIG_FIELD(IsUseCoef).Tip("the amount is _coef times the highest money price");
    CONFIG_FIELD(ConcreteAmount).NonNegative();
    CONFIG_FIELD(Coef).Range(0, 1000);
    f.Check(&DailyRewardContent::FindMistake);
  }
  bool IsCard = false;
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  ConfigRef<PickupConfigData> CardPickup;
  bool IsUseCoef = false;
  int ConcreteAmount = 0;
  float Coef = 0;

 private:
  std::string FindMistake() const;
};

struct DailyRewardModel : DailyRewardContent {
  FIELDS(DailyRewardModel) {
    f.Base<DailyRewardContent>();
    CONFIG_FIELD(AdsAmount).Range(0, 100).Tip("advertisements to watch; 0: free");
  }
  int AdsAmount = 0;
};

// The day's sequence of the advertisement slot.
struct DailyRewardForAdsModel {
  FIELDS(DailyRewardForAdsModel) { CONFIG_FIELD(DropConfig).Required(); }
  // Empty past the end of the sequence.
  std::optional<int> TryGetVideoCountByOrder(int lootBoxOrder) const;
  int GetLeftAmount(int lootBoxOrder) const;

  std::vector<DailyRewardModel> DropConfig;
};

struct DailyRewardWeightModel : DailyRewardContent {
  FIELDS(DailyRewardWeightModel) {
    f.Base<DailyRewardContent>();
    CONFIG_FIELD(Weight).Range(0, 1e6);
    CONFIG_FIELD(CurrencyToPay).Required();
    CONFIG_FIELD(IsUseCoefPrice).Tip("the price is _priceCoef times the highest money price");
    CONFIG_FIELD(Price).NonNegative();
    CONFIG_FIELD(PriceCoef).Range(0, 1000);
  }
  int Weight = 1;
  ConsumableCurrencyTypes CurrencyToPay = ConsumableCurrencyTypes::None;
  bool IsUseCoefPrice = false;
  int Price = 0;
  float PriceCoef = 0;
};

// The candidates of a slot that is paid for with a currency.
struct DailyRewardPurchasableModel {
  FIELDS(DailyRewardPurchasableModel) {
    CONFIG_FIELD(PossibleRewards);
    f.Check(&DailyRewardPurchasableModel::FindMistake);
  }
  // Picks by weight. Throws std::logic_error if there is nothing to pick.
  const DailyRewardWeightModel& GetReward() const;

  std::vector<DailyRewardWeightModel> PossibleRewards;

 private:
  std::string FindMistake() const;
};

struct DailyRewardIconsConfig {
  struct CurrencyIconsConfig {
    FIELDS(CurrencyIconsConfig) {
      FIELD(Type);
      FIELD(Sprite).Model();
    }
    ConsumableCurrencyTypes Type = ConsumableCurrencyTypes::None;
    std::string Sprite;
  };

  FIELDS(DailyRewardIconsConfig) {
    CONFIG_FIELD(CardsIcon).Model();
    CONFIG_FIELD(CurrencyIcons).Required();
  }
  std::string CardsIcon;
  std::vector<CurrencyIconsConfig> CurrencyIcons;

  // Logs an error and returns the first icon for a currency without one.
  std::string GetSpriteByType(ConsumableCurrencyTypes type) const;
  std::string GetSpriteByType(BaseCardType) const { return CardsIcon; }
};

// One step of the daily reward series.
struct DailyRewardSeriesItemConfigModel {
  FIELDS(DailyRewardSeriesItemConfigModel) {
    CONFIG_FIELD(HasTimer);
    CONFIG_FIELD(DurationToFreeInSeconds).Range(0, 86400);
    CONFIG_FIELD(PriceHardCurrencyToSkipTime).NonNegative();
    CONFIG_FIELD(RewardType).Required().Tip("Crystals or Money");
    CONFIG_FIELD(RewardIcon).Model();
    CONFIG_FIELD(CountHardReward).NonNegative().Tip("for Crystals");
    CONFIG_FIELD(CoefSoftReward).Range(0, 1000).Tip("for Money: times the highest money price");
  }
  bool HasTimer = false;
  float DurationToFreeInSeconds = 0;
  int PriceHardCurrencyToSkipTime = 0;
  ConsumableCurrencyTypes RewardType = ConsumableCurrencyTypes::None;
  std::string RewardIcon;
  int CountHardReward = 0;
  float CoefSoftReward = 0;
};

struct DailyRewardSeriesInappShopConfig {
  FIELDS(DailyRewardSeriesInappShopConfig) {
    CONFIG_FIELD(FirstSlot);
    CONFIG_FIELD(SecondSlot);
    CONFIG_FIELD(ThirdSlot);
    CONFIG_FIELD(FourthSlot);
  }
  DailyRewardSeriesItemConfigModel FirstSlot;
  DailyRewardSeriesItemConfigModel SecondSlot;
  DailyRewardSeriesItemConfigModel ThirdSlot;
  DailyRewardSeriesItemConfigModel FourthSlot;
};

// The product in single precision, truncated: 1.15 times 100 is 115, where a double would give 114.
int ScaleAmount(float coefficient, int amount);

}  // namespace Tidewell
