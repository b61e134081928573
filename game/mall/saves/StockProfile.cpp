/*
 * Lists the warehouse section's saved fields and resets the ones that belong to a single mall.
 */
#include "game/mall/saves/StockProfile.h"

namespace Tidewell {

void StockProfile::DescribeSection(FieldList<StockProfile>& f) {
  FIELD(StockLevelProgress);
  FIELD(StaffProgress);
  FIELD(BuiltFuelConverters);
  FIELD(BuiltPackingTables);
  FIELD(BuiltPackingTableCashiers);
  FIELD(BuiltHrRooms);
  FIELD(StockOrdersProgress);
  FIELD(OrderCompleteDate);
  FIELD(TableManagersLevelProgress).NonNegative();
}

// `TableManagersLevelProgress` persists across malls.
void StockProfile::ClearLevelData() {
  // Also puts the level index back to -1 rather than 0. A new per-mall field needs its own line
  // here, or its value carries over.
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
