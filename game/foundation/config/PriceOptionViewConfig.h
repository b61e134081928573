/*
 * Holds one background and one icon for each payment method, plus two reward text formats. The
 * getters take either a payment method or a currency.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/PriceOption.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Background style and icon of buy buttons for each PriceOptionType.
struct PriceOptionViewConfig {
  DECLARE_FIELDS(PriceOptionViewConfig);
  // Backgrounds are names of styles, while the icons below are marked as models in the field list.
  std::string SoftCurrencyBackground;
  std::string HardCurrencyBackground;
  std::string RewardedAdBackground;
  std::string MetaCurrencyBackground;
  std::string SoftCurrencyIcon;
  std::string HardCurrencyIcon;
  std::string RewardedAdIcon;
  std::string MetaCurrencyIcon;
  std::string SingleRewardTextFormat;
  std::string SeveralRewardTextFormat;

  // Throws std::out_of_range for a currency without a price option.
  static PriceOptionType MapCurrencyTypeToPriceOption(ConsumableCurrencyTypes currencyType);
  const std::string& GetPriceOptionBackground(PriceOptionType type) const;
  // Throws like the mapping it calls: Crystals leads to HardCurrencyBackground, but None throws.
  // The returned reference normally points into this config, so it must not outlive it.
  const std::string& GetPriceOptionBackground(ConsumableCurrencyTypes currencyType) const {
    return GetPriceOptionBackground(MapCurrencyTypeToPriceOption(currencyType));
  }
  const std::string& GetPriceOptionIcon(PriceOptionType type) const;
  // Follows the same path as the background overload, with the same exception.
  const std::string& GetPriceOptionIcon(ConsumableCurrencyTypes currencyType) const {
    return GetPriceOptionIcon(MapCurrencyTypeToPriceOption(currencyType));
  }
};

}  // namespace Tidewell
