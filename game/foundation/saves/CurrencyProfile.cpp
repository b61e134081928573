#include "game/foundation/saves/CurrencyProfile.h"

namespace Tidewell {

void CurrencyProfile::DescribeSection(FieldList<CurrencyProfile>& f) {
  FIELD(CurrentGoldValue);
  FIELD(CurrentHardCurrencyValue);
  FIELD(CurrentMetaCurrencyValue);
  FIELD(CurrentCoinsCurrencyValue);
  FIELD(RewardsProgress);
  FIELD(ManagerCardsInInventory);
}

}  // namespace Tidewell
