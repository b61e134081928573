/*
 * Waits for trade goals: goods on a shelf, goods in a storage, or a bought area. Each step awaits
 * an observable value of its linked object and ends when the value fits. The two storage steps
 * first wait for their storage to be initialized, so that a low target is not met by the count of
 * a storage that has not started.
 */
#include "game/farm/tutorial/TradeSteps.h"

#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/storage/ProductsStorage.h"

namespace Tidewell {

void WaitFillMarketStorageTutorialStep::DescribeFields(FieldList<WaitFillMarketStorageTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_marketStorage).Required();
  // With a target of 0, an empty shelf is enough once it is initialized.
  FIELD(_targetCountProducts).Range(0, 1e6);
}

Task<> WaitFillMarketStorageTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await WaitUntil([this] { return _marketStorage->IsInitialized(); }, token);
  co_await _marketStorage->FillState().WaitFor([this](int count) { return count >= _targetCountProducts; }, token);
}

void WaitFillProductsStorageTutorialStep::DescribeFields(FieldList<WaitFillProductsStorageTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_productsStorage).Required();
  FIELD(_typeCheck);
  FIELD(_countProductsToCheck).Range(0, 1e6);
}

Task<> WaitFillProductsStorageTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // The storage's count is the left side of the comparison: with the defaults, GreaterThan and 0,
  // the first product passes.
  const auto passes = [this](int count) { return PassesCheck(count, _typeCheck, _countProductsToCheck); };
  co_await WaitUntil([this] { return _productsStorage->IsInitialized(); }, token);
  co_await _productsStorage->FillState().WaitFor(passes, token);
}

void WaitPurchasedPurchaseAreaTutorialStep::DescribeFields(FieldList<WaitPurchasedPurchaseAreaTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_purchaseArea).Required();
}

Task<> WaitPurchasedPurchaseAreaTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // Bought is a plain yes or no, so there is no count to compare.
  co_await _purchaseArea->IsPurchased().WaitFor(true, token);
}

}  // namespace Tidewell
