/*
 * Declares a price's fields; the upper bound still fits an int.
 */
#include "game/economy/boosts/CurrencyCostConfigData.h"

namespace Tidewell {

void CurrencyCostConfigData::DescribeFields(FieldList<CurrencyCostConfigData>& f) {
  FIELD(CurrencyType);
  FIELD(Amount).Range(0, 2e9);
}

}  // namespace Tidewell
