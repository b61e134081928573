#pragma once
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Selects the products holder (a stack or a tray, for example) that a visitor uses in a type of shop.
struct IProductsHolderSwitcher {
  virtual ~IProductsHolderSwitcher() = default;
  virtual void SwitchProductsHolderForShop(ShopTypes shopType) = 0;
};

}  // namespace Tidewell
