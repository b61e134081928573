#pragma once
#include "game/Game.h"

namespace Tidewell {

// The section that the store scrolls to. Also known as InappShopPopup::CategoryType.
enum class InappShopCategory { None = 0, LootBox = 1, CoinsLootBox = 2, Crystals = 3 };
ENUM_NAMES(InappShopCategory, None, LootBox, CoinsLootBox, Crystals)

}  // namespace Tidewell
