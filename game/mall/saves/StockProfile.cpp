#include "game/mall/saves/StockProfile.h"

namespace Tidewell {

void StockLevelSaveData::DescribeFields(FieldList<StockLevelSaveData>& f) {
  FIELD(CurrentRangeIndex);
  FIELD(CurrentLevelIndex);
  FIELD(CurrentIncomeBuffPercent);
}

void StockProfile::DescribeSection(FieldList<StockProfile>& f) {
  FIELD(StockLevelProgress);
  FIELD(StaffProgress);
  FIELD(BuiltFuelConverters);
  FIELD(BuiltPackingTables);
  FIELD(BuiltPackingTableCashiers);
  FIELD(BuiltHrRooms);
  FIELD(StockOrdersProgress);
  FIELD(OrderCompleteDate);
  FIELD(TableManagersLevelProgress);
}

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
