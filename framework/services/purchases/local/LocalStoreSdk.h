#pragma once
#include "framework/services/purchases/IStoreSdk.h"
#include "framework/services/purchases/local/LocalStoreLedger.h"

namespace Zolt::Core {

// The desktop implementation of IStoreSdk. It charges nothing: prices come from LocalStoreCatalog, a purchase is
// confirmed on a StoreSheet, and transactions are kept in LocalStoreLedger. As on a phone, it answers asynchronously
// and delivers a transaction that the game has not completed again when its product is next registered.
class LocalStoreSdk : public Object, public IStoreSdk {
 public:
  void Construct(Container& container) { _container = &container; }

  bool IsCoreInitialized() const override { return true; }
  Task<> InitializeCoreAsync() override { return {}; }
  void Initialize(std::vector<StoreProductDefinition> products, Weak<IStoreListener> listener) override;
  const StoreProduct* FindProduct(const std::string& id) const override;
  void FetchAdditionalProducts(std::vector<StoreProductDefinition> products, std::function<void()> succeeded,
                               FetchFailed failed) override;
  void InitiatePurchase(const std::string& id) override { Sell(id).Forget(); }
  IRestoreExtension* RestoreExtension() override { return nullptr; }

 private:
  Task<> Connect(std::vector<StoreProductDefinition> products);
  Task<> Fetch(std::vector<StoreProductDefinition> products, std::function<void()> succeeded);
  void Register(const std::vector<StoreProductDefinition>& products);
  Task<> Sell(std::string id);
  Task<bool> AskPlayer(std::string id);
  Task<> Deliver(LocalStoreLedger::Transaction transaction);

  Container* _container = nullptr;
  Weak<IStoreListener> _listener;
  LocalStoreLedger _ledger;
  std::map<std::string, StoreProduct> _products;  // registered and for sale, by id
  bool _isAsking = false;
};

}  // namespace Zolt::Core
