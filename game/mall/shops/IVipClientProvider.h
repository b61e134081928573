#pragma once
#include <string>
#include <vector>

#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

class VipCharacter;

// A shop that can host a VIP client.
struct IVipClientProvider {
  virtual ~IVipClientProvider() = default;
  virtual ShopTypes Type() const = 0;
  virtual BuyShopZoneId ShopZoneId() const = 0;
  // The products that the shop can serve now, in configured order.
  virtual std::vector<std::string> GetActiveProductsId() const = 0;
  virtual VipCharacter& GetVipClient() const = 0;
};

}  // namespace Tidewell
