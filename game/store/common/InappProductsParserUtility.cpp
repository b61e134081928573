/*
 * Turns the payouts of a product into typed reward callbacks, whether they come from a completed
 * purchase or from the product's configuration. Both overloads reduce a payout to a name and a
 * whole amount and pass it to one shared routine, so the two sources follow the same rules. The
 * callbacks run synchronously, in payout order.
 */
#include "game/store/common/InappProductsParserUtility.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

// Accepts an enumerator's exact name or its number.
template <class E>
std::optional<E> Find(const std::string& text) {
  // The number must match its decimal text exactly: "7" finds the entry with value 7, "07" does
  // not.
  for (const Enumerator& entry : EnumTableOf(E{}).Entries) {
    if (text == entry.Name || text == std::to_string(entry.Value)) return static_cast<E>(entry.Value);
  }
  return std::nullopt;
}

void ParsePayout(const std::string& product, const std::string& name, int amount,
                 const InappProductsParserUtility::OnCurrency& onCurrency,
                 const InappProductsParserUtility::OnCard& onCard) {
  constexpr const char* Tag = "InappProductsParserUtility";
  // A new payout has the amount -1, which a grant would subtract.
  if (amount < 1) return CoreLogger::LogError(Tag, Format("{0} pays out {1} of {2}", product, amount, name));
  // Currencies are tried first, so a name or number that fits both enums is paid out as a
  // currency.
  if (auto currency = Find<ConsumableCurrencyTypes>(name)) return onCurrency(*currency, amount);
  if (auto card = Find<BaseCardType>(name)) return onCard(*card, amount);
  CoreLogger::LogError(Tag, "Cannot parse " + name + " inapp product.");
}

}  // namespace

void InappProductsParserUtility::ParseInappProduct(const PurchaseInfo& info, const OnCurrency& onCurrencyRewardParsed,
                                                   const OnCard& onCardRewardParsed) {
  for (const PayoutDefinition& payout : info.Payout) {
    // The fraction is dropped before the amount check: 2.7 pays out 2, while 0.9 becomes 0 and is
    // rejected.
    ParsePayout(info.ProductName, payout.subtype, Round::Truncate(payout.quantity), onCurrencyRewardParsed,
                onCardRewardParsed);
  }
}

void InappProductsParserUtility::ParseInappProduct(const ProductConfigModel& product,
                                                   const OnCurrency& onCurrencyRewardParsed,
                                                   const OnCard& onCardRewardParsed) {
  for (const Payout& payout : product.Payouts) {
    ParsePayout(product.ProductName, payout.CurrencyName, payout.Amount, onCurrencyRewardParsed, onCardRewardParsed);
  }
}

}  // namespace Tidewell
