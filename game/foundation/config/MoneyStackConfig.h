#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Piles of money.
class MoneyStackConfig {
 public:
  FIELDS(MoneyStackConfig) {
    FIELD(_maxMoneyStackVisualIncome).Range(1, 1e9).Tip("a richer pile looks the same");
    FIELD(_withdrawMoneyStackMinDuration).Range(0, 60).Tip("seconds");
    FIELD(_withdrawMoneyStackMaxDuration).Range(0, 60).Tip("seconds");
    FIELD(_withdrawMoneyStackEase);
    f.Check([](const MoneyStackConfig& config) {
      return config._withdrawMoneyStackMinDuration > config._withdrawMoneyStackMaxDuration
                 ? "the shortest collecting takes longer than the longest"
                 : "";
    });
  }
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
