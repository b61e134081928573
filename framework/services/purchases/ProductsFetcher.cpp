#include "framework/services/purchases/ProductsFetcher.h"

#include "engine/core/ScopeExit.h"

namespace Zolt::Core {
namespace {

// In the form of a service's log lines.
void Write([[maybe_unused]] LogLevel level, [[maybe_unused]] const std::string& message) {
#ifdef ENABLE_CORE_LOGGING
  if (level == LogLevel::Info)
    Log::Info(Format("[{0}][LOG][{1}]: {2}", Time::Frame(), "Purchases-Fetcher", message));
  else
    Log::Warning(Format("[{0}][WARNING][{1}]: {2}", Time::Frame(), "Purchases-Fetcher", message));
#endif
}
void LogInfo(const std::string& message) { Write(LogLevel::Info, message); }
void LogWarning(const std::string& message) { Write(LogLevel::Warning, message); }

}  // namespace

std::string JoinIds(const std::vector<ProductDef>& products) {
  std::string ids;
  for (const ProductDef& product : products) ids += (ids.empty() ? "" : ", ") + product.Id;
  return ids;
}

Task<PurchaseLoadResult> ProductsFetcher::FetchProductsAsync(std::uint32_t operationId,
                                                             std::vector<ProductDef> products, float timeout,
                                                             CancellationToken token) {
  const double deadline = Time::Now() + timeout;
  Task<PurchaseLoadResult> preparation = Prepare(operationId, std::move(products));
  co_await WaitUntil([&] { return preparation.IsDone() || token.IsCancelled() || Time::Now() >= deadline; });
  PurchaseLoadResult result = PurchaseLoadResult::Unknown;
  if (preparation.IsDone()) {
    try {
      result = co_await std::move(preparation);
    } catch (const std::exception& failure) {
      Log::Exception(failure.what());
      LogWarning(Format("[FETCH {0}] Products fetching failed with exception. See console logs for more information",
                        operationId));
    }
  } else if (token.IsCancelled()) {
    LogWarning(Format("[FETCH {0}] Products fetching was canceled", operationId));
    result = PurchaseLoadResult::Canceled;
  } else {
    LogWarning(Format("[FETCH {0}] Products fetching timeout", operationId));
    result = PurchaseLoadResult::Timeout;
  }
  LogInfo(Format("[FETCH {0}] Products fetched", operationId));
  co_return result;
}

Task<PurchaseLoadResult> ProductsFetcher::Prepare(std::uint32_t operationId, std::vector<ProductDef> products) {
  LogInfo(Format("[FETCH {0}] Preparing fetching operation for products: {1}", operationId, JoinIds(products)));
  if (_currentOperation) {
    if (std::ranges::all_of(products, [this](const ProductDef& one) { return _currentProducts.contains(one.Id); })) {
      LogInfo(
          Format("[FETCH {0}] There is active operation that fetching all products that needed for this operation "
                 "- just wait it",
                 operationId));
      co_return co_await *_currentOperation;
    }
    LogInfo(Format("[FETCH {0}] There is active operation in progress - wait for it", operationId));
    co_await WaitUntil([this] { return !_currentOperation; });
  }
  LogInfo(Format("[FETCH {0}] There is no active operation - create new", operationId));
  const ScopeExit clearOnExit([this] {
    _currentProducts.clear();
    _currentOperation.reset();
  });
  co_return co_await BeginOperation(operationId, products);
}

Completion<PurchaseLoadResult> ProductsFetcher::BeginOperation(std::uint32_t operationId,
                                                               const std::vector<ProductDef>& products) {
  Completion<PurchaseLoadResult> operation = _currentOperation.emplace();
  std::vector<StoreProductDefinition> definitions;
  for (const ProductDef& product : products)
    if (_currentProducts.insert(product.Id).second) definitions.push_back({product.Id, product.Type});
  LogInfo(Format("[FETCH {0}] Call {1}.{2} to get info about products", operationId, "IStoreSdk",
                 "FetchAdditionalProducts"));
  _controller->FetchAdditionalProducts(
      std::move(definitions),
      [operation, operationId]() mutable {
        LogInfo(Format("[FETCH {0}] Successfully got information about products", operationId));
        operation.TrySet(PurchaseLoadResult::Success);
      },
      [operation, operationId](InitializationFailureReason reason, const std::string& message) mutable {
        LogWarning(Format("[FETCH {0}] Failed to get information about new products. Reason: {1}. Message : {2}",
                          operationId, reason, message));
        operation.TrySet(static_cast<PurchaseLoadResult>(reason));
      });
  return operation;
}

}  // namespace Zolt::Core
