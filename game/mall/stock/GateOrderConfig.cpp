/*
 * Declares the limits of a gate's order settings and adds one check across fields: an order with
 * box lines needs a box count that the weighted draw can pick.
 */
#include "game/mall/stock/GateOrderConfig.h"

namespace Tidewell {

void GateOrderConfig::DescribeFields(FieldList<GateOrderConfig>& f) {
  CONFIG_FIELD(CooldownSeconds).Range(0, 1e6);
  CONFIG_FIELD(FuelId).Required();
  CONFIG_FIELD(NeededFuelAmount).Range(1, 1000);
  CONFIG_FIELD(MetaCurrencyReward).Range(0, 1e6);
  CONFIG_FIELD(ItemsInOrder).Range(0, 100).Tip("kinds of box; at most the tables that stand when the gate opens");
  CONFIG_FIELD(BlockCondition);
  CONFIG_FIELD(PossibleBoxesCount);
  f.Check(&GateOrderConfig::FindMistake);
}

std::string GateOrderConfig::FindMistake() const {
  // With ItemsInOrder at 0 no count is drawn, so an empty list passes.
  const bool canDraw = std::ranges::any_of(PossibleBoxesCount, [](auto& choice) { return choice.Weight > 0; });
  return canDraw || ItemsInOrder == 0 ? "" : "no entry of PossibleBoxesCount has a weight";
}

}  // namespace Tidewell
