/*
 * Defines the ways to pay and a price made of one of them and an amount.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

// A new member also needs its name below and a case in the switches over this type.
enum class PriceOptionType { SoftCurrency = 0, HardCurrency = 1, RewardAd = 2, MetaCurrency = 3 };
ENUM_NAMES(PriceOptionType, SoftCurrency, HardCurrency, RewardAd, MetaCurrency)

// A payment method and its amount.
struct PriceOption {
  FIELDS(PriceOption) {
    CONFIG_FIELD(Type);
    CONFIG_FIELD(PriceValue).Range(0, 2e9);
  }
  PriceOptionType Type = PriceOptionType::SoftCurrency;
  int PriceValue = 0;

  std::string GetTypeAsAnalyticsString() const;
};

}  // namespace Tidewell
