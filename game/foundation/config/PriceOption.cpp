#include "game/foundation/config/PriceOption.h"

#include <stdexcept>

namespace Tidewell {

void PriceOption::DescribeFields(FieldList<PriceOption>& f) {
  CONFIG_FIELD(Type);
  CONFIG_FIELD(PriceValue).Range(0, 2e9);
}

std::string PriceOption::GetTypeAsAnalyticsString() const {
  switch (Type) {
    case PriceOptionType::SoftCurrency: return "buy_coins";
    case PriceOptionType::HardCurrency: return "buy_cash";
    case PriceOptionType::RewardAd: return "ad";
    case PriceOptionType::MetaCurrency: return "buy_meta";
  }
  throw std::out_of_range("There is no price option " + EnumName(Type));
}

}  // namespace Tidewell
