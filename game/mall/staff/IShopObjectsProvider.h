#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

class BaseShopObject;

// A building as its workers see it.
struct IShopObjectsProvider {
  virtual ~IShopObjectsProvider() = default;
  // The bought objects of that kind, in the building's own order.
  virtual std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const = 0;
};

}  // namespace Tidewell
