#pragma once
#include "framework/services/purchases/Products.h"

namespace Zolt::Core {

enum class InitializationFailureReason { PurchasingUnavailable = 0, NoProductsAvailable = 1, AppNotKnown = 2 };
ENUM_NAMES(InitializationFailureReason, PurchasingUnavailable, NoProductsAvailable, AppNotKnown)

enum class PurchaseFailureReason {
  PurchasingUnavailable = 0,
  ExistingPurchasePending = 1,
  ProductUnavailable = 2,
  SignatureInvalid = 3,
  UserCancelled = 4,
  PaymentDeclined = 5,
  DuplicateTransaction = 6,
  Unknown = 7,
};
ENUM_NAMES(PurchaseFailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
           UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

// What the game registers with the store. The id is also the store-specific id.
struct StoreProductDefinition {
  std::string Id;
  ProductType Type = ProductType::Consumable;
  std::vector<PayoutDefinition> Payouts = {};
};

// A product that the store knows.
struct StoreProduct {
  StoreProductDefinition Definition;
  Decimal LocalizedPrice = {};
  std::string LocalizedPriceString = {};
  std::string IsoCurrencyCode = {};
  // Both are empty unless the product is being delivered or is an owned non-consumable.
  std::string Receipt = {};
  std::string TransactionId = {};
};

enum class PurchaseProcessingResult {
  Complete,
  Pending,  // the store must deliver the transaction again at the next start
};

// The store's callbacks. They arrive on the main thread, possibly inside a call to the SDK. `message` may be empty.
struct IStoreListener {
  virtual ~IStoreListener() = default;
  virtual void OnInitialized() = 0;
  virtual void OnInitializeFailed(InitializationFailureReason reason, const std::string& message) = 0;
  // Also called for restored purchases and for those left pending by an earlier run.
  virtual PurchaseProcessingResult ProcessPurchase(const StoreProduct& product) = 0;
  virtual void OnPurchaseFailed(const std::string& productId, PurchaseFailureReason reason,
                                const std::string& message) = 0;
};

// The store's extension for restoring purchases.
struct IRestoreExtension {
  virtual ~IRestoreExtension() = default;
  virtual void RestoreTransactions(std::function<void(bool isSuccess, const std::string& message)> done) = 0;
};

// The calls that PurchaseService makes to the platform's store. A publisher implements this for a real SDK;
// LocalStoreSdk is the desktop implementation. Calls and callbacks are on the main thread.
struct IStoreSdk {
  using FetchFailed = std::function<void(InitializationFailureReason reason, const std::string& message)>;

  virtual ~IStoreSdk() = default;
  // The online services that the SDK depends on.
  virtual bool IsCoreInitialized() const = 0;
  virtual Task<> InitializeCoreAsync() = 0;
  // May be called again after a failure.
  virtual void Initialize(std::vector<StoreProductDefinition> products, Weak<IStoreListener> listener) = 0;

  // ---- only after OnInitialized
  // Null if the store does not know the product. The pointer is valid until the next call or callback.
  virtual const StoreProduct* FindProduct(const std::string& id) const = 0;
  virtual void FetchAdditionalProducts(std::vector<StoreProductDefinition> products, std::function<void()> succeeded,
                                       FetchFailed failed) = 0;
  // Answers with ProcessPurchase or OnPurchaseFailed.
  virtual void InitiatePurchase(const std::string& id) = 0;
  // Null if the store has none.
  virtual IRestoreExtension* RestoreExtension() = 0;
};

}  // namespace Zolt::Core
