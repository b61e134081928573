#pragma once
#include "framework/services/purchases/Products.h"

namespace Zolt::Core {

struct IModuleHistory;

// Receives every confirmed purchase and decides by the product name whether it is its own.
struct IPurchaseHandler {
  virtual ~IPurchaseHandler() = default;
  // Before it returns, the handler must have put the grant, or a record of the pending grant, into a profile section:
  // PurchaseService then saves all sections and completes the transaction. Must not throw.
  virtual void ApplyPurchase(const PurchaseInfo& info) = 0;
};

// Dispatches a confirmed purchase to every IPurchaseHandler of the framework container and of the loaded modules.
// The store delivers pending purchases before any module is loaded, so a handler that must not miss one belongs in the
// framework container.
class PurchaseHandler : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container, IModuleHistory& moduleHistory);
  void Initialize() override;
  void Dispose() override;

  // Synchronous. A handler that several containers resolve is called once.
  void ApplyPurchase(const PurchaseInfo& info);

 private:
  void FindHandlersInContainer(Container& container);
  void RemoveContainerHandlers(Container& container);

  Container* _container = nullptr;
  IModuleHistory* _moduleHistory = nullptr;
  std::vector<std::pair<Container*, All<IPurchaseHandler>>> _handlers;
  Subscriptions _modules;
};

}  // namespace Zolt::Core
