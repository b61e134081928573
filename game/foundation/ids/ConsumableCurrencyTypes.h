/*
 * Numbers the currencies explicitly, with None as the zero value.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class ConsumableCurrencyTypes { None = 0, Money = 1, Crystals = 2, Meta = 3, Coins = 4 };
ENUM_NAMES(ConsumableCurrencyTypes, None, Money, Crystals, Meta, Coins)

}  // namespace Tidewell
