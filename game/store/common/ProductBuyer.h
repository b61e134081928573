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

class PurchaseJournal;

// The steps of selling a real-money product that the store and the offers have in common.
class ProductBuyer : public Object {
 public:
  static constexpr double GrantTimeoutSeconds = 20;  // unscaled

  void Construct(PurchaseService& purchaseService, FullscreenSpinner& spinner, PurchaseJournal& journal);

  // Blocks the input and shows the spinner until the store has answered or timed out. The reward does not follow from
  // the outcome; it arrives through PurchaseJournal. A call made during another buys nothing, and gives `Undefined`.
  Task<PurchaseOutcome> BuyAsync(ProductDef product);
  // For a product that must not be paid for twice: keeps the input blocked until the grant. If the product is already
  // paid for and awaits its grant, only waits. False if the purchase failed, or if the grant has not come within
  // GrantTimeoutSeconds; it then stays in the journal.
  Task<bool> BuyAndWaitForGrantAsync(ProductDef product);
  // Writes the store's price text into the label, at once if it is known. Cancel `token` before the label is destroyed
  // or given to another product.
  void SetPriceLabel(Label& label, const ProductConfigModel& product, CancellationToken token);

 private:
  Task<> SetPriceWhenKnown(Label* label, ProductDef product, CancellationToken token);

  PurchaseService* _purchaseService = nullptr;
  FullscreenSpinner* _spinner = nullptr;
  PurchaseJournal* _journal = nullptr;
  bool _isBuying = false;
};

}  // namespace Tidewell
