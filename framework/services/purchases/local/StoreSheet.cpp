/*
 * Fills the purchase confirmation with a product's title, price text and icon, and turns a click
 * on the buy button into the result `Ok`.
 */
#include "framework/services/purchases/local/StoreSheet.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"

namespace Zolt::Core {

void StoreSheet::DescribeFields(FieldList<StoreSheet>& f) {
  f.Base<Panel>();
  FIELD(_buy).Required();
  FIELD(_title).Required();
  FIELD(_price).Required();
  FIELD(_icon).Required();
}

void StoreSheet::SetProduct(const LocalStoreCatalog::Product& product) {
  _title->SetText(product.Title);
  _price->SetText(product.PriceText);
  _icon->SetIcon(product.Icon);
}

void StoreSheet::Initialize() {
  // The base call stops game time and covers the application before the button can answer.
  PlatformWindow::Initialize();
  Disposers() += _buy->Clicked().Subscribe([this] {
    if (IsShownOrShowing(State())) Ok();  // not after Cancel, while the sheet is still fading
  });
}

}  // namespace Zolt::Core
