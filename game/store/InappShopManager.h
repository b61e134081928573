#pragma once
#include "game/Game.h"

namespace Tidewell {

// The store's window. So far only what it can be opened at.
struct InappShopPopup {
  enum class CategoryType { None = 0, LootBox = 1, CoinsLootBox = 2, Crystals = 3 };
};
ENUM_NAMES(InappShopPopup::CategoryType, None, LootBox, CoinsLootBox, Crystals)

// The way into the store. No module has one yet.
struct InappShopManager {
  virtual ~InappShopManager() = default;
  virtual Task<> OpenShopAndWaitForClose(InappShopPopup::CategoryType category) = 0;
};

}  // namespace Tidewell
