#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class BaseGallery;

// Purchase area of a whole gallery. Initializes the gallery when bought and disposes it.
class GalleryPurchaseArea : public BasePurchaseArea {
 public:
  DECLARE_FIELDS(GalleryPurchaseArea);
  void Dispose() override;

 protected:
  void SetCompletedPurchaseState() override;

 private:
  Link<BaseGallery> _gallery;
};

}  // namespace Tidewell
