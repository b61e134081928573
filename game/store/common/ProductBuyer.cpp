#include "game/store/common/ProductBuyer.h"

#include "engine/ui/Label.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/ui/FullscreenSpinner.h"

namespace Tidewell {

void ProductBuyer::Construct(PurchaseService& purchaseService, FullscreenSpinner& spinner) {
  _purchaseService = &purchaseService;
  _spinner = &spinner;
}

Task<PurchaseOutcome> ProductBuyer::BuyAsync(ProductDef product) {
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  const auto spin = co_await _spinner->ShowAsDisposable();
  const Subscription hideSpinner([spin] { spin->Dispose(); });
  co_return co_await _purchaseService->PurchaseAsync(std::move(product));
}

void ProductBuyer::SetPriceLabel(Label& label, const ProductConfigModel& product, CancellationToken token) {
  SetPriceWhenKnown(&label, product.ToProductDef(), std::move(token)).Forget();
}

Task<> ProductBuyer::SetPriceWhenKnown(Label* label, ProductDef product, CancellationToken token) {
  std::string price;
  if (!_purchaseService->TryGetProductPriceString(product, price))
    price = co_await _purchaseService->TryGetProductPriceStringAsync(std::move(product)).Until(token);
  if (!token.IsCancelled()) label->SetText(price);
}

}  // namespace Tidewell
