/*
 * Declares the steps that wait for stock or for a purchase. Each one links to a scene object and
 * overrides only the wait itself, leaving the rest of the step to the base class.
 */
#pragma once
#include "game/foundation/util/CheckType.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

// Declarations are enough for the links below; the source file includes the full classes because
// it calls them.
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
  // The default is strict, so a count equal to the number below does not pass.
  CheckType _typeCheck = CheckType::GreaterThan;
  int _countProductsToCheck = 0;
};

// Completes when the linked area is bought, however the player came to pay for it.
class WaitPurchasedPurchaseAreaTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitPurchasedPurchaseAreaTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<BasePurchaseArea> _purchaseArea;
};

}  // namespace Tidewell
