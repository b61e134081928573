#pragma once
#include "game/Game.h"
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

// The weight with which a box line of an order asks for this many boxes.
class BoxInOrderConfigData {
 public:
  FIELDS(BoxInOrderConfigData);
  int Weight() const { return _weight; }
  int BoxCount() const { return _boxCount; }

 private:
  int _weight = 0;
  int _boxCount = 1;
};

// The orders of one gate.
class GateOrderConfig {
 public:
  FIELDS(GateOrderConfig);
  // From completing an order until the truck starts back.
  int CooldownSeconds() const { return _cooldownSeconds; }
  const std::string& FuelId() const { return _fuelId; }
  int NeededFuelAmount() const { return _neededFuelAmount; }
  // Before the warehouse's income modifier.
  int MetaCurrencyReward() const { return _metaCurrencyReward; }
  // The number of different boxes in an order.
  int ItemsInOrder() const { return _itemsInOrder; }
  // The gate stays closed until this is completed.
  const ShopObjectPurchasedConditionData& BlockCondition() const { return _blockCondition; }
  const std::vector<BoxInOrderConfigData>& PossibleBoxesCount() const { return _possibleBoxesCount; }

 private:
  std::string FindMistake() const;

  int _cooldownSeconds = 0;
  std::string _fuelId;
  int _neededFuelAmount = 1;
  int _metaCurrencyReward = 0;
  int _itemsInOrder = 0;
  ShopObjectPurchasedConditionData _blockCondition;
  std::vector<BoxInOrderConfigData> _possibleBoxesCount;
};

}  // namespace Tidewell
