/*
 * Turns the game's currency enum into the strings the analytics backend knows.
 */
#include "game/foundation/analytics/AnalyticsWords.h"

#include <stdexcept>

namespace Tidewell {

std::string CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString(ConsumableCurrencyTypes type) {
  switch (type) {
    case ConsumableCurrencyTypes::Money: return "Coins";
    case ConsumableCurrencyTypes::Crystals: return "Cash";
    case ConsumableCurrencyTypes::Meta: return "Meta Currency";
    case ConsumableCurrencyTypes::Coins: return "Meta Coins";
    // None ends up here as well, and so does a new currency until it gets its own case.
    default: throw std::out_of_range(Format("Cannot convert {0} to analytics string", type));
  }
}

}  // namespace Tidewell
