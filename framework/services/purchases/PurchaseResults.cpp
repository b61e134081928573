#include "framework/services/purchases/PurchaseResults.h"

namespace Zolt::Core {

PurchaseOutcome::PurchaseOutcome(StoreProduct product, std::string placement)
    : Result(PurchaseResult::Bought), Product(std::move(product)), Placement(std::move(placement)) {}

PurchaseOutcome::PurchaseOutcome(PurchaseLoadResult fetchError, std::string placement)
    : Result(PurchaseResult::FetchError), FetchError(fetchError), Placement(std::move(placement)) {}

PurchaseOutcome::PurchaseOutcome(PurchaseFailureReason purchaseError, std::string placement)
    : Result(PurchaseResult::PurchaseError), PurchaseError(purchaseError), Placement(std::move(placement)) {}

std::string PurchaseOutcome::Error() const {
  if (Result == PurchaseResult::Undefined) return "Undefined";
  if (FetchError) return EnumName(*FetchError);
  return PurchaseError ? EnumName(*PurchaseError) : std::string();
}

std::string PurchaseOutcome::ToText() const {
  return Format("{0}={1}; {2}={3};", "Result", Result, "PurchaseError",
                PurchaseError ? EnumName(*PurchaseError) : std::string());
}

}  // namespace Zolt::Core
