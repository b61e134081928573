#include "game/foundation/config/MoneyStackConfig.h"

namespace Tidewell {

void MoneyStackConfig::DescribeFields(FieldList<MoneyStackConfig>& f) {
  FIELD(_maxMoneyStackVisualIncome).Range(1, 1e9).Tip("amount at which the stack stops growing visually");
  FIELD(_withdrawMoneyStackMinDuration).Range(0, 60).Tip("seconds");
  FIELD(_withdrawMoneyStackMaxDuration).Range(0, 60).Tip("seconds");
  FIELD(_withdrawMoneyStackEase);
  f.Check([](const MoneyStackConfig& config) {
    return config._withdrawMoneyStackMinDuration > config._withdrawMoneyStackMaxDuration
               ? "the shortest collecting takes longer than the longest"
               : "";
  });
}

}  // namespace Tidewell
