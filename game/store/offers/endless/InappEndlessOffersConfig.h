/*
 * Describes the endless offer: what opens it first, how long a cycle and its cooldown last, and
 * the chain of slots. Slots are owned through their base type and come in two kinds, a free one
 * that lists its rewards and a paid one that names a product. Rewards that depend on prices are
 * stored as coefficients and worked out when asked for, so the config itself holds no computed
 * amounts.
 */
#pragma once
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/store/common/Rewards.h"

namespace Tidewell {

struct MaxPurchaseZonePriceService;

// UseCoefficient decides which of AmountValue and Coefficient counts; the other is ignored.
struct CurrencyReward {
  FIELDS(CurrencyReward) {
    CONFIG_FIELD(CurrencyType).Required();
    CONFIG_FIELD(UseCoefficient);
    CONFIG_FIELD(AmountValue).NonNegative();
    CONFIG_FIELD(Coefficient).Range(0, 1000).Tip("of the highest money price");
  }
  // The fixed amount, or the coefficient times the highest money price, rounded half to even.
  int GetAmount(const MaxPurchaseZonePriceService& prices) const;

  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  bool UseCoefficient = false;
  int AmountValue = 0;
  float Coefficient = 0;
};

// Unlike a currency reward, this is a fixed count that does not follow the prices.
struct ManagerCardReward {
  FIELDS(ManagerCardReward) {
    CONFIG_FIELD(CardType).Required();
    CONFIG_FIELD(AmountValue).Range(1, 10000);
  }
  BaseCardType CardType = BaseCardType::None;
  int AmountValue = 1;
};

// One slot of the endless offer's chain.
struct IEndlessOfferSlotData {
  FIELDS(IEndlessOfferSlotData) { CONFIG_FIELD(BackgroundIcon).Required().Tip("a box style of data/ui/styles.json"); }
  static const KindList<IEndlessOfferSlotData>& Kinds();
  virtual ~IEndlessOfferSlotData() = default;

  std::string BackgroundIcon;
};

// Both lists may be filled, and GetRewards joins them into one Rewards in config order.
struct FreeEndlessOfferSlotData : IEndlessOfferSlotData {
  FIELDS(FreeEndlessOfferSlotData) {
    f.Base<IEndlessOfferSlotData>();
    CONFIG_FIELD(CurrencyRewards);
    CONFIG_FIELD(CardRewards);
  }
  // Two calls can give different amounts, because the highest money price can rise in between. A
  // caller that grants and displays rewards should use one result for both.
  Rewards GetRewards(const MaxPurchaseZonePriceService& prices) const;

  std::vector<CurrencyReward> CurrencyRewards;
  std::vector<ManagerCardReward> CardRewards;
};

// Its rewards are the payouts of its product.
struct InappEndlessOfferSlotData : IEndlessOfferSlotData {
  FIELDS(InappEndlessOfferSlotData) {
    f.Base<IEndlessOfferSlotData>();
    CONFIG_FIELD(InappProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  }
  std::string InappProductName;
};

struct InappEndlessOffersConfig {
  FIELDS(InappEndlessOffersConfig) {
    // Later cycles are opened by the cooldown timer and do not check this condition.
    CONFIG_FIELD(ActivationCondition).Required().Tip("opens the first cycle");
    // The lower bound keeps the time above zero: 0.001 hours is 3.6 seconds.
    CONFIG_FIELD(LifeTimeHours).Range(0.001, 10000);
    CONFIG_FIELD(CooldownHours).Range(0.001, 10000);
    CONFIG_FIELD(FreeText);
    CONFIG_FIELD(SlotsData).Tip("in claim order");
  }
  // Signed, to match the slot indices that the manager compares it with.
  int SlotsCount() const { return static_cast<int>(SlotsData.size()); }

  std::unique_ptr<BaseStaticConditionData> ActivationCondition;
  float LifeTimeHours = 24;
  float CooldownHours = 24;
  std::string FreeText;
  std::vector<std::unique_ptr<IEndlessOfferSlotData>> SlotsData;
};

}  // namespace Tidewell
