#pragma once
#include "framework/services/purchases/GoogleReceipt.h"
#include "framework/services/purchases/IStoreSdk.h"

namespace Zolt::Core {

// An IStoreSdk that records its requests and answers only when the test says so. It sells every registered product for
// 4.99 dollars, except for those in `NotForSale`.
class TestStoreSdk : public Object, public IStoreSdk, public IRestoreExtension {
 public:
  struct FetchRequest {
    std::vector<StoreProductDefinition> Products;
    std::function<void()> Succeeded;
    FetchFailed Failed;
  };

  bool IsCoreInitialized() const override { return !IsBroken; }
  Task<> InitializeCoreAsync() override {
    if (IsBroken) throw std::runtime_error("The SDK is broken");
    co_return;
  }
  void Initialize(std::vector<StoreProductDefinition> products, Weak<IStoreListener> listener) override {
    Initializations.push_back(std::move(products));
    Listener = std::move(listener);
  }
  const StoreProduct* FindProduct(const std::string& id) const override {
    return Products.contains(id) ? &Products.at(id) : nullptr;
  }
  void FetchAdditionalProducts(std::vector<StoreProductDefinition> products, std::function<void()> succeeded,
                               FetchFailed failed) override {
    Fetches.push_back({std::move(products), std::move(succeeded), std::move(failed)});
  }
  void InitiatePurchase(const std::string& id) override {
    if (IsBroken) throw std::runtime_error("The SDK is broken");
    Purchases.push_back(id);
  }
  IRestoreExtension* RestoreExtension() override { return this; }
  void RestoreTransactions(std::function<void(bool, const std::string&)> done) override {
    RestoreDone = std::move(done);
  }

  void AnswerInitialization() {
    Register(Initializations.back());
    Listener->OnInitialized();
  }
  void AnswerFetch() {
    const FetchRequest request = Fetches.back();
    Register(request.Products);
    request.Succeeded();
  }
  // Without `receipt`, sends a valid one over 3.5 euros.
  PurchaseProcessingResult Deliver(const std::string& id, const std::string& transactionId,
                                   std::optional<std::string> receipt = {}) {
    StoreProduct product = Products.at(id);
    product.TransactionId = transactionId;
    product.Receipt = receipt.value_or(GoogleReceipt{id, transactionId, Decimal(3.5), "EUR"}.ToReceiptText());
    if (product.Definition.Type == ProductType::NonConsumable) Products[id] = product;
    return Listener->ProcessPurchase(product);
  }

  bool IsBroken = false;  // InitializeCoreAsync and InitiatePurchase throw
  Weak<IStoreListener> Listener;
  std::set<std::string> NotForSale;
  std::map<std::string, StoreProduct> Products;
  std::vector<std::vector<StoreProductDefinition>> Initializations;
  std::vector<FetchRequest> Fetches;
  std::vector<std::string> Purchases;
  std::function<void(bool, const std::string&)> RestoreDone;

 private:
  void Register(const std::vector<StoreProductDefinition>& definitions) {
    for (const StoreProductDefinition& definition : definitions)
      if (!NotForSale.contains(definition.Id)) Products[definition.Id] = {definition, Decimal(4.99), "$4.99", "USD"};
  }
};

}  // namespace Zolt::Core
