/*
 * Works out which single hint helps the player most in serving the truck at the gate. FindHint
 * derives the answer from the present state of the gate, hands, pallets, tray and table and
 * remembers no progress, so the player may do things in any order. Goods in hand are settled
 * first, then fuel, then boxes.
 */
#include "game/mall/tutorial/FillTruckTutorialStep.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/stock/GateOrderController.h"

namespace Tidewell {

void FillTruckTutorialStep::DescribeFields(FieldList<FillTruckTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_gate).Required();
  FIELD(_pump).Required();
  FIELD(_fuelPallet).Required();
  FIELD(_table).Required();
  FIELD(_tray).Required();
  FIELD(_boxPallet).Required();
  FIELD(_earn).Required().Tip("shown while only fuel is missing, and the player has no money for it");
  FIELD(_buyFuel).Required();
  FIELD(_takeFuel).Required();
  FIELD(_takeProducts).Required();
  FIELD(_fillTray).Required();
  FIELD(_pack).Required();
  FIELD(_takeBoxes).Required();
  FIELD(_load).Required();
  FIELD(_putBack).Required();
}

// FindHint gives an empty hint while the gate cannot be served, and that means no open order. The
// gate must therefore open before the base step begins to ask for hints.
Task<> FillTruckTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _gate->IsOpenGate().WaitFor(true, token);
  co_await GuideTutorialStep::DoAndWaitProtectedAsync(token);
}

GuideTutorialStep::Hint FillTruckTutorialStep::FindHint(const PlayerCharacter& player) const {
  if (!_gate->CanInteractWithWorker(player)) return {};
  const BaseProductsHolder& hands = player.ProductsHolder();
  const std::string& fuel = _fuelPallet->ProductId();
  const std::string& box = _boxPallet->ProductId();
  const bool isFuelWanted = _gate->Takes(fuel), areBoxesWanted = _gate->Takes(box);
  if ((isFuelWanted && hands.HasProduct(fuel)) || (areBoxesWanted && hands.HasProduct(box))) return *_load;

  if (areBoxesWanted && hands.HasProduct(_tray->ProductId())) {
    if (_tray->CanInteractWithWorker(player)) return *_fillTray;
    // The tray takes no more, so the player packs by hand to make room. At an automated table this
    // falls through to putting the products back.
    if (!_table->IsAutomated()) return *_pack;
  }
  if (hands.ProductsCount() > 0) return *_putBack;

  if (isFuelWanted && _fuelPallet->FillState().CurrentFill > 0) return *_takeFuel;
  if (isFuelWanted && CanGetFuel()) return *_buyFuel;
  if (areBoxesWanted) return FindHintForBoxes();
  // Reached with fuel wanted only if it can be neither taken nor bought and no boxes are wanted.
  // If boxes are wanted too, the player works on them instead of earning.
  return isFuelWanted ? *_earn : *_load;
}

GuideTutorialStep::Hint FillTruckTutorialStep::FindHintForBoxes() const {
  const int ready = _boxPallet->FillState().CurrentFill;
  // The lookup gives 0 for a box that the gate does not list, and then packing is never hinted
  // below.
  const int missing = _gate->GetProductIdsNeedByCountToFill()[_boxPallet->ProductId()];
  // Looks only at the recipe's first product, so the recipe must have one. If it needs 3, a tray
  // with 3 counts as a box on its way and a tray with 2 does not.
  const bool isBoxComing =
      _table->IsConversionInProcess() || _tray->CurrentFill() >= _table->Recipe().RequiredProducts().front().Count;
  if (isBoxComing && !_table->IsAutomated() && ready < missing) return *_pack;
  return ready > 0 || isBoxComing ? *_takeBoxes : *_takeProducts;
}

// A running pump will yield fuel without further payment, so money matters only when it stands
// idle.
bool FillTruckTutorialStep::CanGetFuel() const {
  return _pump->IsConversionInProcess() ||
         _currencyStorage->GetSpendableValue(ConsumableCurrencyTypes::Money) >= _pump->GetMissingMoneyCount();
}

}  // namespace Tidewell
