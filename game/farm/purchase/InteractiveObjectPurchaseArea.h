#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class BaseInteractObject;

// Sells something that serves visitors, and starts it.
class InteractiveObjectPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(InteractiveObjectPurchaseArea);
  void Dispose() override;

 protected:
  void SetCompletedPurchaseState() override;

 private:
  Link<BaseInteractObject> _interactiveObject;
};

}  // namespace Tidewell
