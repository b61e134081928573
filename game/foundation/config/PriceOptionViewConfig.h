#pragma once
#include "game/Game.h"
#include "game/foundation/config/PriceOption.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Background style and icon of buy buttons for each PriceOptionType.
class PriceOptionViewConfig {
 public:
  FIELDS(PriceOptionViewConfig);
  const std::string& SingleRewardTextFormat() const { return _singleRewardTextFormat; }
  const std::string& SeveralRewardTextFormat() const { return _severalRewardTextFormat; }
  // Throws std::out_of_range for a currency without a price option.
  static PriceOptionType MapCurrencyTypeToPriceOption(ConsumableCurrencyTypes currencyType);
  const std::string& GetPriceOptionBackground(PriceOptionType type) const;
  const std::string& GetPriceOptionBackground(ConsumableCurrencyTypes currencyType) const {
    return GetPriceOptionBackground(MapCurrencyTypeToPriceOption(currencyType));
  }
  const std::string& GetPriceOptionIcon(PriceOptionType type) const;
  const std::string& GetPriceOptionIcon(ConsumableCurrencyTypes currencyType) const {
    return GetPriceOptionIcon(MapCurrencyTypeToPriceOption(currencyType));
  }

 private:
  std::string _softCurrencyBackground;
  std::string _hardCurrencyBackground;
  std::string _rewardedAdBackground;
  std::string _metaCurrencyBackground;
  std::string _softCurrencyIcon;
  std::string _hardCurrencyIcon;
  std::string _rewardedAdIcon;
  std::string _metaCurrencyIcon;
  std::string _singleRewardTextFormat;
  std::string _severalRewardTextFormat;
};

}  // namespace Tidewell
