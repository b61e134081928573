#pragma once
#include "game/Game.h"
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

// The weight with which a box line of an order asks for this many boxes.
struct BoxInOrderConfigData {
  FIELDS(BoxInOrderConfigData) {
    CONFIG_FIELD(Weight).Range(0, 1e6);
    CONFIG_FIELD(BoxCount).Range(1, 1000);
  }
  int Weight = 0;
  int BoxCount = 1;
};

// The orders of one gate.
struct GateOrderConfig {
  DECLARE_FIELDS(GateOrderConfig);
  // From completing an order until the truck starts back.
  int CooldownSeconds = 0;
  std::string FuelId;
  int NeededFuelAmount = 1;
  // Before the warehouse's income modifier.
  int MetaCurrencyReward = 0;
  // The number of different boxes in an order.
  int ItemsInOrder = 0;
  // The gate stays closed until this is completed.
  ShopObjectPurchasedConditionData BlockCondition;
  std::vector<BoxInOrderConfigData> PossibleBoxesCount;

  std::string FindMistake() const;
};

}  // namespace Tidewell
