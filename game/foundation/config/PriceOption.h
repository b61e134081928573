#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class PriceOptionType { SoftCurrency = 0, HardCurrency = 1, RewardAd = 2, MetaCurrency = 3 };
ENUM_NAMES(PriceOptionType, SoftCurrency, HardCurrency, RewardAd, MetaCurrency)

// A payment method and its amount.
class PriceOption {
 public:
  FIELDS(PriceOption);
  PriceOptionType Type() const { return _type; }
  int PriceValue() const { return _priceValue; }
  std::string GetTypeAsAnalyticsString() const;

 private:
  PriceOptionType _type = PriceOptionType::SoftCurrency;
  int _priceValue = 0;
};

}  // namespace Tidewell
