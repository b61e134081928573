#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

// The store's window. So far only its name and what it can be opened at.
class InappShopPopup : public Panel {
 public:
  enum class CategoryType { None = 0, LootBox = 1, CoinsLootBox = 2, Crystals = 3 };
};
ENUM_NAMES(InappShopPopup::CategoryType, None, LootBox, CoinsLootBox, Crystals)

}  // namespace Tidewell
