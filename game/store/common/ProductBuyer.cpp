/*
 * Runs a real-money purchase behind a spinner with the input blocked, and optionally waits until
 * the reward is granted. The store's answer and the grant are separate: the first comes from the
 * purchase service, the second shows as the product leaving the journal.
 */
#include "game/store/common/ProductBuyer.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/ui/system/FullscreenSpinner.h"
#include "game/store/common/PurchaseJournal.h"

namespace Tidewell {

void ProductBuyer::Construct(PurchaseService& purchaseService, FullscreenSpinner& spinner, PurchaseJournal& journal) {
  _purchaseService = &purchaseService;
  _spinner = &spinner;
  _journal = &journal;
}

Task<PurchaseOutcome> ProductBuyer::BuyAsync(ProductDef product) {
  // The refused call returns before `done` exists, so it cannot clear the flag of the purchase in
  // progress.
  if (std::exchange(_isBuying, true)) co_return PurchaseOutcome();
  const ScopeExit done([this] { _isBuying = false; });
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  const auto spin = co_await _spinner->ShowAsDisposable();
  const ScopeExit hideSpinner([spin] { spin->Dispose(); });
  co_return co_await _purchaseService->PurchaseAsync(std::move(product));
}

Task<bool> ProductBuyer::BuyAndWaitForGrantAsync(ProductDef product) {
  // Held in addition to the block inside BuyAsync, which ends with the store's answer, while the
  // wait for the grant goes on.
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  const auto spin = co_await _spinner->ShowAsDisposable();
  const ScopeExit hideSpinner([spin] { spin->Dispose(); });
  const auto isPending = [&] { return _journal->IsPending(product.ProductName); };
  if (!isPending()) co_await BuyAsync(product);
  // The journal is the authority: the store reports an owned non-consumable as bought without delivering it.
  if (!isPending()) co_return false;
  // Polls once a frame in unscaled time, so a slowed or paused game time does not stretch the
  // limit.
  for (double waited = 0; isPending() && waited < GrantTimeoutSeconds; waited += Time::UnscaledDelta())
    co_await NextFrame();
  co_return !isPending();
}

void ProductBuyer::SetPriceLabel(Label& label, const ProductConfigModel& product, CancellationToken token) {
  SetPriceWhenKnown(&label, product.ToProductDef(), std::move(token)).Forget();
}

Task<> ProductBuyer::SetPriceWhenKnown(Label* label, ProductDef product, CancellationToken token) {
  std::string price;
  if (!_purchaseService->TryGetProductPriceString(product, price))
    price = co_await _purchaseService->TryGetProductPriceStringAsync(std::move(product)).Until(token);
  // After a cancellation the label may be destroyed or show another product, so it must not be
  // touched.
  if (!token.IsCancelled()) label->SetText(price);
}

}  // namespace Tidewell
