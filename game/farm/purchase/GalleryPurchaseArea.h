#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class BaseGallery;

// Sells a whole building, and starts it.
class GalleryPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(GalleryPurchaseArea);
  void Dispose() override;

 protected:
  void SetCompletedPurchaseState() override;

 private:
  Link<BaseGallery> _gallery;
};

}  // namespace Tidewell
