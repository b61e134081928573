#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Size limit and collect animation of money stacks.
class MoneyStackConfig {
 public:
  FIELDS(MoneyStackConfig);
  int MaxMoneyStackVisualIncome() const { return _maxMoneyStackVisualIncome; }
  float WithdrawMoneyStackMinDuration() const { return _withdrawMoneyStackMinDuration; }
  float WithdrawMoneyStackMaxDuration() const { return _withdrawMoneyStackMaxDuration; }
  Ease WithdrawMoneyStackEase() const { return _withdrawMoneyStackEase; }

 private:
  int _maxMoneyStackVisualIncome = 36000;
  float _withdrawMoneyStackMinDuration = 0.4f;
  float _withdrawMoneyStackMaxDuration = 0.6f;
  Ease _withdrawMoneyStackEase = Ease::Linear;
};

}  // namespace Tidewell
