/*
 * Describes the look of buy buttons and picks a background or icon by payment method. Currencies
 * are first mapped to a payment method, which throws for those without one, while the getters by
 * PriceOptionType fall back to a shared string.
 */
#include "game/foundation/config/PriceOptionViewConfig.h"

#include <stdexcept>

namespace Tidewell {
namespace {

// The getters return references, so their fallback must outlive the call; a local string would
// leave the reference dangling.
const std::string Nothing;

}  // namespace

void PriceOptionViewConfig::DescribeFields(FieldList<PriceOptionViewConfig>& f) {
  CONFIG_FIELD(SoftCurrencyBackground).Tip("name of a style");
  CONFIG_FIELD(HardCurrencyBackground).Tip("name of a style");
  CONFIG_FIELD(RewardedAdBackground).Tip("name of a style");
  CONFIG_FIELD(MetaCurrencyBackground).Tip("name of a style");
  CONFIG_FIELD(SoftCurrencyIcon).Model();
  CONFIG_FIELD(HardCurrencyIcon).Model();
  CONFIG_FIELD(RewardedAdIcon).Model();
  CONFIG_FIELD(MetaCurrencyIcon).Model();
  CONFIG_FIELD(SingleRewardTextFormat);
  CONFIG_FIELD(SeveralRewardTextFormat);
}

// No currency maps to RewardAd, because an ad is not paid from a balance. Callers must pass
// PriceOptionType::RewardAd to the getters directly.
PriceOptionType PriceOptionViewConfig::MapCurrencyTypeToPriceOption(ConsumableCurrencyTypes currencyType) {
  switch (currencyType) {
    case ConsumableCurrencyTypes::Money: return PriceOptionType::SoftCurrency;
    case ConsumableCurrencyTypes::Crystals: return PriceOptionType::HardCurrency;
    case ConsumableCurrencyTypes::Meta: return PriceOptionType::MetaCurrency;
    default: throw std::out_of_range(Format("Price option type is not defined for {0} currency type!", currencyType));
  }
}

const std::string& PriceOptionViewConfig::GetPriceOptionBackground(PriceOptionType type) const {
  switch (type) {
    case PriceOptionType::SoftCurrency: return SoftCurrencyBackground;
    case PriceOptionType::HardCurrency: return HardCurrencyBackground;
    case PriceOptionType::RewardAd: return RewardedAdBackground;
    case PriceOptionType::MetaCurrency: return MetaCurrencyBackground;
  }
  // Reached only for a number outside the enum. Unlike the currency mapping above, this does not
  // throw.
  return Nothing;
}

const std::string& PriceOptionViewConfig::GetPriceOptionIcon(PriceOptionType type) const {
  switch (type) {
    case PriceOptionType::SoftCurrency: return SoftCurrencyIcon;
    case PriceOptionType::HardCurrency: return HardCurrencyIcon;
    case PriceOptionType::RewardAd: return RewardedAdIcon;
    case PriceOptionType::MetaCurrency: return MetaCurrencyIcon;
  }
  return Nothing;
}

}  // namespace Tidewell
