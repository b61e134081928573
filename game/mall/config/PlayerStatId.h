/*
 * Identifies the player stats that upgrade rewards raise and reward views describe.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class PlayerStatId { Movement = 0, Capacity = 1, Income = 2, MetaIncome = 3, CoinsIncome = 4 };
ENUM_NAMES(PlayerStatId, Movement, Capacity, Income, MetaIncome, CoinsIncome)

}  // namespace Tidewell
