/*
 * Describes the money stack settings and adds a check across two of them.
 */
#include "game/foundation/config/MoneyStackConfig.h"

namespace Tidewell {

void MoneyStackConfig::DescribeFields(FieldList<MoneyStackConfig>& f) {
  CONFIG_FIELD(MaxMoneyStackVisualIncome).Range(1, 1e9).Tip("amount at which the stack stops growing visually");
  CONFIG_FIELD(WithdrawMoneyStackMinDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(WithdrawMoneyStackMaxDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(WithdrawMoneyStackEase);
  // Range() limits each duration alone, so their order needs its own check. A minimum of 0.7 with
  // a maximum of 0.6 gives the message, while equal values pass.
  f.Check([](const MoneyStackConfig& config) {
    return config.WithdrawMoneyStackMinDuration > config.WithdrawMoneyStackMaxDuration
               ? "the shortest collecting takes longer than the longest"
               : "";
  });
}

}  // namespace Tidewell
