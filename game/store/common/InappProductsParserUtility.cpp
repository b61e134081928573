#include "game/store/common/InappProductsParserUtility.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

// Accepts an enumerator's exact name or its number.
template <class E>
std::optional<E> Find(const std::string& text) {
  for (const Enumerator& entry : EnumTableOf(E{}).Entries) {
    if (text == entry.Name || text == std::to_string(entry.Value)) return static_cast<E>(entry.Value);
  }
  return std::nullopt;
}

void ParsePayout(const std::string& name, int amount, const InappProductsParserUtility::OnCurrency& onCurrency,
                 const InappProductsParserUtility::OnCard& onCard) {
  if (auto currency = Find<ConsumableCurrencyTypes>(name)) return onCurrency(*currency, amount);
  if (auto card = Find<BaseCardType>(name)) return onCard(*card, amount);
  CoreLogger::LogError("InappProductsParserUtility", "Cannot parse " + name + " inapp product.");
}

}  // namespace

void InappProductsParserUtility::ParseInappProduct(const PurchaseInfo& info, const OnCurrency& onCurrencyRewardParsed,
                                                   const OnCard& onCardRewardParsed) {
  for (const PayoutDefinition& payout : info.Payout) {
    ParsePayout(payout.subtype, Round::Truncate(payout.quantity), onCurrencyRewardParsed, onCardRewardParsed);
  }
}

void InappProductsParserUtility::ParseInappProduct(const ProductConfigModel& product,
                                                   const OnCurrency& onCurrencyRewardParsed,
                                                   const OnCard& onCardRewardParsed) {
  for (const Payout& payout : product.Payouts) {
    ParsePayout(payout.CurrencyName, payout.Amount, onCurrencyRewardParsed, onCardRewardParsed);
  }
}

}  // namespace Tidewell
