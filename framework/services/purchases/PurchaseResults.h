#pragma once
#include "framework/services/purchases/IStoreSdk.h"

namespace Zolt::Core {

// The result of a store initialization or a product fetch. Values 0 to 2 equal InitializationFailureReason.
enum class PurchaseLoadResult {
  PurchasingUnavailable = 0,
  NoProductsAvailable = 1,
  AppNotKnown = 2,
  Unknown = 3,  // an initialization is running, or an operation threw
  EmptyProductsCollection = 4,
  ProductNotFound = 5,
  Canceled = 6,
  Timeout = 7,
  NoInternet = 8,
  Success = 9,
  PurchasingIsBusy = 10,
};
ENUM_NAMES(PurchaseLoadResult, PurchasingUnavailable, NoProductsAvailable, AppNotKnown, Unknown,
           EmptyProductsCollection, ProductNotFound, Canceled, Timeout, NoInternet, Success, PurchasingIsBusy)

enum class PurchaseResult { Undefined = 0, Bought = 1, FetchError = 2, PurchaseError = 3 };
ENUM_NAMES(PurchaseResult, Undefined, Bought, FetchError, PurchaseError)

// The result of one purchase call. The optional member that belongs to `Result` is set.
struct PurchaseOutcome {
  PurchaseOutcome() = default;
  explicit PurchaseOutcome(StoreProduct product, std::string placement = {});
  explicit PurchaseOutcome(PurchaseLoadResult fetchError, std::string placement = {});
  explicit PurchaseOutcome(PurchaseFailureReason purchaseError, std::string placement = {});

  bool Succeeded() const { return Result == PurchaseResult::Bought; }
  // The name of the error; empty for `Bought`.
  std::string Error() const;
  std::string ToText() const;

  PurchaseResult Result = PurchaseResult::Undefined;
  std::optional<StoreProduct> Product;
  std::optional<PurchaseLoadResult> FetchError;
  std::optional<PurchaseFailureReason> PurchaseError;
  std::string Placement;
};

enum class RestorePurchasesResult {
  RestoreSuccessful = 0,
  NothingRestore = 1,  // also on platforms that cannot restore
  StoreNotReady = 2,
  RestoreFail = 3,
  NoInternet = 4,
  StoreError = 5,  // the store has no restore extension
  PurchasingIsBusy = 6,
};
ENUM_NAMES(RestorePurchasesResult, RestoreSuccessful, NothingRestore, StoreNotReady, RestoreFail, NoInternet,
           StoreError, PurchasingIsBusy)

}  // namespace Zolt::Core
