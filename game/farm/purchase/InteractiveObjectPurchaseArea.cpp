#include "game/farm/purchase/InteractiveObjectPurchaseArea.h"

#include "game/farm/galleries/BaseInteractObject.h"

namespace Tidewell {

void InteractiveObjectPurchaseArea::DescribeFields(FieldList<InteractiveObjectPurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_interactiveObject).Required();
}

void InteractiveObjectPurchaseArea::SetCompletedPurchaseState() {
  BasePurchaseArea::SetCompletedPurchaseState();
  _interactiveObject->InitializeAfterPurchased(PurchasableObjectId());
}

void InteractiveObjectPurchaseArea::Dispose() {
  BasePurchaseArea::Dispose();
  if (IsPurchased()) _interactiveObject->Dispose();
}

}  // namespace Tidewell
