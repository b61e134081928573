#pragma once
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// In some shops one carries things differently: on a tray, for example.
struct IProductsHolderSwitcher {
  virtual ~IProductsHolderSwitcher() = default;
  virtual void SwitchProductsHolderForShop(ShopTypes shopType) = 0;
};

}  // namespace Tidewell
