#include "framework/services/purchases/PurchaseHandler.h"

#include "framework/core/app/ModuleHistory.h"

namespace Zolt::Core {

void PurchaseHandler::Construct(Container& container, IModuleHistory& moduleHistory) {
  _container = &container;
  _moduleHistory = &moduleHistory;
}

void PurchaseHandler::Initialize() {
  _modules +=
      _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { FindHandlersInContainer(*module); });
  _modules +=
      _moduleHistory->OnModuleUnloaded().Subscribe([this](Container* module) { RemoveContainerHandlers(*module); });
  FindHandlersInContainer(*_container);
}

void PurchaseHandler::Dispose() {
  _modules.Dispose();
  _handlers.clear();
}

void PurchaseHandler::FindHandlersInContainer(Container& container) {
  RemoveContainerHandlers(container);
  _handlers.emplace_back(&container, container.GetAll<IPurchaseHandler>());
}

void PurchaseHandler::RemoveContainerHandlers(Container& container) {
  std::erase_if(_handlers, [&](const auto& entry) { return entry.first == &container; });
}

void PurchaseHandler::ApplyPurchase(const PurchaseInfo& info) {
  std::vector<IPurchaseHandler*> distinct;
  for (const auto& [container, handlers] : _handlers)
    for (IPurchaseHandler* handler : handlers)
      if (std::ranges::find(distinct, handler) == distinct.end()) distinct.push_back(handler);
  for (IPurchaseHandler* handler : distinct) handler->ApplyPurchase(info);
}

}  // namespace Zolt::Core
