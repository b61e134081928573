#pragma once
#include "framework/services/purchases/PurchaseResults.h"

namespace Zolt::Core {

// Asks an initialized store about further products, one request at a time. A fetch whose products are all part of the
// running request shares its result; any other fetch waits for its turn.
class ProductsFetcher : public Object {
 public:
  explicit ProductsFetcher(IStoreSdk& controller) : _controller(&controller) {}

  // `timeout` is in scaled seconds. Returns `Canceled` instead of throwing. A time-out or a cancellation ends only the
  // wait: the request stays current until the store answers.
  Task<PurchaseLoadResult> FetchProductsAsync(std::uint32_t operationId, std::vector<ProductDef> products,
                                              float timeout, CancellationToken token);

 private:
  Task<PurchaseLoadResult> Prepare(std::uint32_t operationId, std::vector<ProductDef> products);
  Completion<PurchaseLoadResult> BeginOperation(std::uint32_t operationId, const std::vector<ProductDef>& products);

  IStoreSdk* _controller;
  std::set<std::string> _currentProducts;  // ids
  std::optional<Completion<PurchaseLoadResult>> _currentOperation;
};

// For log lines: "a, b".
std::string JoinIds(const std::vector<ProductDef>& products);

}  // namespace Zolt::Core
