#pragma once
#include "game/Game.h"

namespace Tidewell {

// Shows the frame under a carried stack while the BaseProductsHolder on the same object is not empty.
class CarryingFrame : public Component {
 public:
  FIELDS(CarryingFrame) { FIELD(_frame).Required(); }
  void Created() override;

 private:
  void Show(bool isShown);

  Link<SceneObject> _frame;
  Subscription _productsCountSubscription;
};

}  // namespace Tidewell
