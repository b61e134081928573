#pragma once
#include "game/Game.h"

namespace Tidewell {

// How a current count is compared with a target count.
enum class CheckType {
  GreaterThan = 0,
  LessThan = 1,
  EqualTo = 2,
  GreaterThanOrEqualTo = 3,
  LessThanOrEqualTo = 4,
  NotEqualTo = 5,
};
ENUM_NAMES(CheckType, GreaterThan, LessThan, EqualTo, GreaterThanOrEqualTo, LessThanOrEqualTo, NotEqualTo)

// False for a value outside the enumeration.
bool PassesCheck(int count, CheckType check, int target);

}  // namespace Tidewell
