#pragma once
#include "game/foundation/util/CheckType.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class BasePurchaseArea;
class MarketStorage;
class ProductsStorage;

// Completes when the shelf holds at least the target count.
class WaitFillMarketStorageTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitFillMarketStorageTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<MarketStorage> _marketStorage;
  int _targetCountProducts = 0;
};

// Completes when the storage's count passes the check.
class WaitFillProductsStorageTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitFillProductsStorageTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<ProductsStorage> _productsStorage;
  CheckType _typeCheck = CheckType::GreaterThan;
  int _countProductsToCheck = 0;
};

class WaitPurchasedPurchaseAreaTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitPurchasedPurchaseAreaTutorialStep);
  std::optional<bool> IsFulfilled() const override;

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;
  const BasePurchaseArea& PurchaseArea() const { return *_purchaseArea; }

 private:
  Link<BasePurchaseArea> _purchaseArea;
};

// Completes as its base class does. Until then it shows `_payHint` while the player can pay what is left of the price,
// and `_saveHint` otherwise. The steps before it must show the same as `_saveHint`. A hint is an inactive object with
// steps that complete at once.
class GuideToPurchaseTutorialStep : public WaitPurchasedPurchaseAreaTutorialStep {
 public:
  DECLARE_FIELDS(GuideToPurchaseTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _saveHint;
  Link<SceneObject> _payHint;
};

}  // namespace Tidewell
