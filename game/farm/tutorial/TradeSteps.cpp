#include "game/farm/tutorial/TradeSteps.h"

#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/storage/ProductsStorage.h"

namespace Tidewell {

void WaitFillMarketStorageTutorialStep::DescribeFields(FieldList<WaitFillMarketStorageTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_marketStorage).Required();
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
  const auto passes = [this](int count) { return PassesCheck(count, _typeCheck, _countProductsToCheck); };
  co_await WaitUntil([this] { return _productsStorage->IsInitialized(); }, token);
  co_await _productsStorage->FillState().WaitFor(passes, token);
}

void WaitPurchasedPurchaseAreaTutorialStep::DescribeFields(FieldList<WaitPurchasedPurchaseAreaTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_purchaseArea).Required();
}

std::optional<bool> WaitPurchasedPurchaseAreaTutorialStep::IsFulfilled() const { return _purchaseArea->IsPurchased(); }

Task<> WaitPurchasedPurchaseAreaTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _purchaseArea->IsPurchased().WaitFor(true, token);
}

void GuideToPurchaseTutorialStep::DescribeFields(FieldList<GuideToPurchaseTutorialStep>& f) {
  f.Base<WaitPurchasedPurchaseAreaTutorialStep>();
  FIELD(_saveHint).Required();
  FIELD(_payHint).Required();
}

Task<> GuideToPurchaseTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  const SceneObject* shown = _saveHint.Get();
  for (; !PurchaseArea().IsPurchased(); co_await NextFrame(token)) {
    const SceneObject* hint = PurchaseArea().CanBePaid() ? _payHint.Get() : _saveHint.Get();
    if (std::exchange(shown, hint) != hint) co_await PlayAside(*hint, token);
  }
}

}  // namespace Tidewell
