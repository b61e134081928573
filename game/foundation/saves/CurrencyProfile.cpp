/*
 * Registers the saved balances and counters. Balances may be negative within the 32-bit range, but
 * reward progress and card counts may not.
 */
#include "game/foundation/saves/CurrencyProfile.h"

namespace Tidewell {

void CurrencyProfile::DescribeSection(FieldList<CurrencyProfile>& f) {
  FIELD(CurrentGoldValue).Range(INT32_MIN, INT32_MAX);
  FIELD(CurrentHardCurrencyValue).Range(INT32_MIN, INT32_MAX);
  FIELD(CurrentMetaCurrencyValue).Range(INT32_MIN, INT32_MAX);
  FIELD(CurrentCoinsCurrencyValue).Range(INT32_MIN, INT32_MAX);
  FIELD(RewardsProgress).NonNegative();
  FIELD(ManagerCardsInInventory).NonNegative();
}

}  // namespace Tidewell
