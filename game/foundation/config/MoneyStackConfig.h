#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Size limit and collect animation of money stacks.
struct MoneyStackConfig {
  FIELDS(MoneyStackConfig);
  int MaxMoneyStackVisualIncome = 36000;
  float WithdrawMoneyStackMinDuration = 0.4f;
  float WithdrawMoneyStackMaxDuration = 0.6f;
  Ease WithdrawMoneyStackEase = Ease::Linear;
};

}  // namespace Tidewell
