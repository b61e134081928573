/*
 * Declares the warehouse's saved section and the level record inside it. The record can clear
 * itself, and the section's ClearLevelData builds on that.
 */
#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {

struct StockLevelSaveData {
  FIELDS(StockLevelSaveData) {
    FIELD(CurrentRangeIndex).NonNegative();
    // The lower bound has to admit -1, which is both the starting value and the one that Clear
    // restores.
    FIELD(CurrentLevelIndex).Range(-1, Field::LargeNumber);
    FIELD(CurrentIncomeBuffPercent).NonNegative();
  }
  Property<int> CurrentRangeIndex;
  Property<int> CurrentLevelIndex{-1};
  int CurrentIncomeBuffPercent = 0;

  // Repeats the member initializers by hand, so a changed default must be changed in both places.
  void Clear() {
    CurrentRangeIndex = 0;
    CurrentLevelIndex = -1;
    CurrentIncomeBuffPercent = 0;
  }
};

// Saved progress of the mall's warehouse.
class StockProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(StockProfile);
  void ClearLevelData() override;

  StockLevelSaveData StockLevelProgress;
  StaffProgressModel StaffProgress;
  ReactiveList<std::string> BuiltFuelConverters;
  ReactiveList<std::string> BuiltPackingTables;
  ReactiveList<std::string> BuiltPackingTableCashiers;
  ReactiveList<std::string> BuiltHrRooms;
  OrderedMap<std::string, std::deque<OrderProgressModel>> StockOrdersProgress;  // by gate
  OrderedMap<std::string, DateTime> OrderCompleteDate;                          // by gate
  // The values are shared pointers to properties, so code that keeps one sees later changes of
  // that level without another lookup.
  ReactiveMap<BaseCardType, std::shared_ptr<Property<int>>> TableManagersLevelProgress;
};

}  // namespace Tidewell
