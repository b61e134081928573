#pragma once
#include "game/store/shop/InappShopPopup.h"

namespace Tidewell {

// The way into the store. No module has one yet.
struct InappShopManager {
  virtual ~InappShopManager() = default;
  virtual Task<> OpenShopAndWaitForClose(InappShopPopup::CategoryType category) = 0;
};

}  // namespace Tidewell
