/*
 * Classifies map hexes by what stands on them and by how far their purchase has come.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class HexType { Empty = 0, Road = 1, Stock = 2, Shop = 3, Mall = 4 };
ENUM_NAMES(HexType, Empty, Road, Stock, Shop, Mall)

enum class HexState { None = 0, NotActive = 1, CanBuy = 2, Bought = 3 };
ENUM_NAMES(HexState, None, NotActive, CanBuy, Bought)

}  // namespace Tidewell
