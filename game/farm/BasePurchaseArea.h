#pragma once
#include "game/Game.h"

namespace Tidewell {

// A patch of ground on which something can be bought. Paying is still missing.
class BasePurchaseArea : public Component {
 public:
  // What it sells, as saved games know it.
  virtual const std::string& PurchasableObjectId() const = 0;
  // Where its price stands.
  virtual SceneObject& AreaIndicator() const = 0;
};

}  // namespace Tidewell
