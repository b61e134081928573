/*
 * Holds the visual limit of a money stack and the bounds and ease of its collect animation,
 * together with the rules that authored values must meet.
 */
#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Size limit and collect animation of money stacks.
struct MoneyStackConfig {
  FIELDS(MoneyStackConfig) {
    CONFIG_FIELD(MaxMoneyStackVisualIncome).Range(1, 1e9).Tip("amount at which the stack stops growing visually");
    CONFIG_FIELD(WithdrawMoneyStackMinDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(WithdrawMoneyStackMaxDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(WithdrawMoneyStackEase);
    // An empty string means that no mistake was found.
    f.Check([](const MoneyStackConfig& config) {
      return config.WithdrawMoneyStackMinDuration > config.WithdrawMoneyStackMaxDuration
                 ? "the shortest collecting takes longer than the longest"
                 : "";
    });
  }
  int MaxMoneyStackVisualIncome = 36000;
  // The defaults must pass the check above too: 0.4 is not more than 0.6.
  float WithdrawMoneyStackMinDuration = 0.4f;
  float WithdrawMoneyStackMaxDuration = 0.6f;
  Ease WithdrawMoneyStackEase = Ease::Linear;
};

}  // namespace Tidewell
