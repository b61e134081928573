#include "game/mall/saves/StockProfile.h"

namespace Tidewell {

// The managers at the tables keep what they have learnt.
void StockProfile::ClearLevelData() {
  StockLevelProgress.Clear();
  StaffProgress.Clear();
  BuiltFuelConverters.Clear();
  BuiltPackingTables.Clear();
  BuiltPackingTableCashiers.Clear();
  BuiltHrRooms.Clear();
  StockOrdersProgress.Clear();
  OrderCompleteDate.Clear();
}

}  // namespace Tidewell
