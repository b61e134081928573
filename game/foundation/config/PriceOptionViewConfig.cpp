#include "game/foundation/config/PriceOptionViewConfig.h"

#include <stdexcept>

namespace Tidewell {
namespace {

const std::string Nothing;

}  // namespace

void PriceOptionViewConfig::DescribeFields(FieldList<PriceOptionViewConfig>& f) {
  FIELD(_softCurrencyBackground).Tip("name of a style");
  FIELD(_hardCurrencyBackground).Tip("name of a style");
  FIELD(_rewardedAdBackground).Tip("name of a style");
  FIELD(_metaCurrencyBackground).Tip("name of a style");
  FIELD(_softCurrencyIcon).Model();
  FIELD(_hardCurrencyIcon).Model();
  FIELD(_rewardedAdIcon).Model();
  FIELD(_metaCurrencyIcon).Model();
  FIELD(_singleRewardTextFormat);
  FIELD(_severalRewardTextFormat);
}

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
    case PriceOptionType::SoftCurrency: return _softCurrencyBackground;
    case PriceOptionType::HardCurrency: return _hardCurrencyBackground;
    case PriceOptionType::RewardAd: return _rewardedAdBackground;
    case PriceOptionType::MetaCurrency: return _metaCurrencyBackground;
  }
  return Nothing;
}

const std::string& PriceOptionViewConfig::GetPriceOptionIcon(PriceOptionType type) const {
  switch (type) {
    case PriceOptionType::SoftCurrency: return _softCurrencyIcon;
    case PriceOptionType::HardCurrency: return _hardCurrencyIcon;
    case PriceOptionType::RewardAd: return _rewardedAdIcon;
    case PriceOptionType::MetaCurrency: return _metaCurrencyIcon;
  }
  return Nothing;
}

}  // namespace Tidewell
