#pragma once
#include "framework/services/purchases/PurchaseResults.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class FullscreenSpinner;
class PurchaseService;
}  // namespace Zolt::Core

namespace Tidewell {

// The steps of selling a real-money product that the store and the offers have in common.
class ProductBuyer : public Object {
 public:
  void Construct(PurchaseService& purchaseService, FullscreenSpinner& spinner);

  // Blocks the input and shows the spinner until the store has answered or timed out. The reward does not follow from
  // the outcome; it arrives through PurchaseJournal.
  Task<PurchaseOutcome> BuyAsync(ProductDef product);
  // Writes the store's price text into the label, at once if it is known. Cancel `token` before the label is destroyed
  // or given to another product.
  void SetPriceLabel(Label& label, const ProductConfigModel& product, CancellationToken token);

 private:
  Task<> SetPriceWhenKnown(Label* label, ProductDef product, CancellationToken token);

  PurchaseService* _purchaseService = nullptr;
  FullscreenSpinner* _spinner = nullptr;
};

}  // namespace Tidewell
