/*
 * Turns a payment method into the word that analytics uses for it.
 */
#include "game/foundation/config/PriceOption.h"

#include <stdexcept>

namespace Tidewell {

std::string PriceOption::GetTypeAsAnalyticsString() const {
  switch (Type) {
    case PriceOptionType::SoftCurrency: return "buy_coins";
    case PriceOptionType::HardCurrency: return "buy_cash";
    case PriceOptionType::RewardAd: return "ad";
    case PriceOptionType::MetaCurrency: return "buy_meta";
  }
  // Reached only if Type holds a number outside the enum, since the switch covers all four
  // members.
  throw std::out_of_range("There is no price option " + EnumName(Type));
}

}  // namespace Tidewell
