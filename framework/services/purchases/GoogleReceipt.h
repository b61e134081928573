#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// What the purchase analytics take from a store receipt. A receipt is JSON whose "Payload", and in that the "json" and
// "skuDetails" entries, are JSON texts inside strings.
struct GoogleReceipt {
  std::string ProductId;
  std::string OrderId;
  Decimal Price = -1;  // stays -1 without item details
  std::string CurrencyCode = "Unknown";

  // Returns nothing and sets `error` for a malformed receipt or one of another store.
  static std::optional<GoogleReceipt> Parse(const std::string& receipt, std::string& error);
  // The inverse of Parse, for stores that are simulated.
  std::string ToReceiptText() const;
};

}  // namespace Zolt::Core
