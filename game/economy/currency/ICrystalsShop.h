#pragma once
#include "game/Game.h"

namespace Tidewell {

// The store, as CurrencyStorage sees it. Bound only in modules that have a store.
struct ICrystalsShop {
  virtual ~ICrystalsShop() = default;
  // Opens the store at its crystal packs, and ends when the player has closed it.
  virtual Task<> OpenCrystalsShopAndWaitForClose() = 0;
};

}  // namespace Tidewell
