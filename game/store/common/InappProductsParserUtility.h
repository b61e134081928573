#pragma once
#include "framework/services/purchases/Products.h"
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Calls one of two callbacks for each payout of a product. A payout with an unknown name or an amount
// below 1 is logged and skipped.
struct InappProductsParserUtility {
  using OnCurrency = std::function<void(ConsumableCurrencyTypes, int)>;
  using OnCard = std::function<void(BaseCardType, int)>;

  static void ParseInappProduct(const PurchaseInfo& info, const OnCurrency& onCurrencyRewardParsed,
                                const OnCard& onCardRewardParsed);
  static void ParseInappProduct(const ProductConfigModel& product, const OnCurrency& onCurrencyRewardParsed,
                                const OnCard& onCardRewardParsed);
};

}  // namespace Tidewell
