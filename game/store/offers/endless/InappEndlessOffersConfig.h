#pragma once
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/store/common/Rewards.h"

namespace Tidewell {

struct MaxPurchaseZonePriceService;

struct CurrencyReward {
  FIELDS(CurrencyReward);
  // The fixed amount, or the coefficient times the highest money price, rounded half to even.
  int GetAmount(const MaxPurchaseZonePriceService& prices) const;

  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  bool UseCoefficient = false;
  int AmountValue = 0;
  float Coefficient = 0;
};

struct ManagerCardReward {
  FIELDS(ManagerCardReward);
  BaseCardType CardType = BaseCardType::None;
  int AmountValue = 1;
};

// One slot of the endless offer's chain.
struct IEndlessOfferSlotData {
  FIELDS(IEndlessOfferSlotData);
  static const KindList<IEndlessOfferSlotData>& Kinds();
  virtual ~IEndlessOfferSlotData() = default;

  std::string BackgroundIcon;
};

struct FreeEndlessOfferSlotData : IEndlessOfferSlotData {
  FIELDS(FreeEndlessOfferSlotData);
  Rewards GetRewards(const MaxPurchaseZonePriceService& prices) const;

  std::vector<CurrencyReward> CurrencyRewards;
  std::vector<ManagerCardReward> CardRewards;
};

// Its rewards are the payouts of its product.
struct InappEndlessOfferSlotData : IEndlessOfferSlotData {
  FIELDS(InappEndlessOfferSlotData);
  std::string InappProductName;
};

struct InappEndlessOffersConfig {
  FIELDS(InappEndlessOffersConfig);
  int SlotsCount() const { return static_cast<int>(SlotsData.size()); }

  std::unique_ptr<BaseStaticConditionData> ActivationCondition;
  float LifeTimeHours = 24;
  float CooldownHours = 24;
  std::string FreeText;
  std::vector<std::unique_ptr<IEndlessOfferSlotData>> SlotsData;
};

}  // namespace Tidewell
