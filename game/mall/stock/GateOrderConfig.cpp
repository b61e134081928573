#include "game/mall/stock/GateOrderConfig.h"

namespace Tidewell {

void BoxInOrderConfigData::DescribeFields(FieldList<BoxInOrderConfigData>& f) {
  FIELD(_weight).Range(0, 1e6);
  FIELD(_boxCount).Range(1, 1000);
}

void GateOrderConfig::DescribeFields(FieldList<GateOrderConfig>& f) {
  FIELD(_cooldownSeconds).Range(0, 1e6);
  FIELD(_fuelId).Required();
  FIELD(_neededFuelAmount).Range(1, 1000);
  FIELD(_metaCurrencyReward).Range(0, 1e6);
  FIELD(_itemsInOrder).Range(0, 100).Tip("kinds of box; at most the tables that stand when the gate opens");
  FIELD(_blockCondition);
  FIELD(_possibleBoxesCount);
  f.Check(&GateOrderConfig::FindMistake);
}

std::string GateOrderConfig::FindMistake() const {
  const bool canDraw = std::ranges::any_of(_possibleBoxesCount, [](auto& choice) { return choice.Weight() > 0; });
  return canDraw || _itemsInOrder == 0 ? "" : "no entry of _possibleBoxesCount has a weight";
}

}  // namespace Tidewell
