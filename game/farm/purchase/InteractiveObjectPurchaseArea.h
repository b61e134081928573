#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class BaseInteractObject;

// Purchase area of a BaseInteractObject. Initializes the object when bought and disposes it.
class InteractiveObjectPurchaseArea : public BasePurchaseArea {
 public:
  DECLARE_FIELDS(InteractiveObjectPurchaseArea);
  void Dispose() override;

 protected:
  void SetCompletedPurchaseState() override;

 private:
  Link<BaseInteractObject> _interactiveObject;
};

}  // namespace Tidewell
