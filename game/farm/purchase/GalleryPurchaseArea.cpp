#include "game/farm/purchase/GalleryPurchaseArea.h"

#include "game/farm/galleries/BaseGallery.h"

namespace Tidewell {

void GalleryPurchaseArea::DescribeFields(FieldList<GalleryPurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_gallery).Required();
}

void GalleryPurchaseArea::SetCompletedPurchaseState() {
  BasePurchaseArea::SetCompletedPurchaseState();
  _gallery->Initialize();
}

void GalleryPurchaseArea::Dispose() {
  BasePurchaseArea::Dispose();
  if (IsPurchased()) _gallery->Dispose();
}

}  // namespace Tidewell
