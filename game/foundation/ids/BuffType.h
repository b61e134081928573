/*
 * Numbers the kinds of boost explicitly, with None as the zero value.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class BuffType { None = 0, Speed = 1, Capacity = 2, Money = 3, MetaCurrency = 4 };
ENUM_NAMES(BuffType, None, Speed, Capacity, Money, MetaCurrency)

}  // namespace Tidewell
