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

Task<> FillTruckTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // A product that flies into or out of the hands is nowhere, so a new request has to last for this long.
  constexpr double SettlingSeconds = 0.6;
  const auto player = co_await WaitForPlayer(_lazyPlayerInstanceProvider, token);
  co_await _gate->IsOpenGate().WaitFor(true, token);

  CancellationSource asking(token);
  const SceneObject *asked = nullptr, *next = nullptr;
  double since = 0;
  for (; _gate->CanInteractWithWorker(*player) && !token.IsCancelled(); co_await NextFrame()) {
    const SceneObject& request = FindRequest(*player);
    if (std::exchange(next, &request) != &request) since = Time::Now();
    if (next == asked || (asked && Time::Now() < since + SettlingSeconds)) continue;
    asked = next;
    StartTask(PlayAside(request, asking.Renew()));
  }
  asking.Cancel();
}

const SceneObject& FillTruckTutorialStep::FindRequest(const PlayerCharacter& player) const {
  const BaseProductsHolder& hands = player.ProductsHolder();
  const std::string& fuel = _fuelPallet->ProductId();
  const std::string& box = _boxPallet->ProductId();
  const bool isFuelWanted = _gate->Takes(fuel), areBoxesWanted = _gate->Takes(box);
  if ((isFuelWanted && hands.HasProduct(fuel)) || (areBoxesWanted && hands.HasProduct(box))) return *_load;

  if (areBoxesWanted && hands.HasProduct(_tray->ProductId())) {
    if (_tray->CanInteractWithWorker(player)) return *_fillTray;
    if (!_table->IsAutomated()) return *_pack;
  }
  if (hands.ProductsCount() > 0) return *_putBack;

  if (isFuelWanted && _fuelPallet->FillState().CurrentFill > 0) return *_takeFuel;
  if (isFuelWanted && CanGetFuel()) return *_buyFuel;
  if (areBoxesWanted) return FindRequestForBoxes();
  return isFuelWanted ? *_earn : *_load;
}

const SceneObject& FillTruckTutorialStep::FindRequestForBoxes() const {
  const int ready = _boxPallet->FillState().CurrentFill;
  const int missing = _gate->GetProductIdsNeedByCountToFill()[_boxPallet->ProductId()];
  const bool isBoxComing =
      _table->IsConversionInProcess() || _tray->CurrentFill() >= _table->Recipe().RequiredProducts().front().Count;
  if (isBoxComing && !_table->IsAutomated() && ready < missing) return *_pack;
  return ready > 0 || isBoxComing ? *_takeBoxes : *_takeProducts;
}

bool FillTruckTutorialStep::CanGetFuel() const {
  return _pump->IsConversionInProcess() ||
         _currencyStorage->GetSpendableValue(ConsumableCurrencyTypes::Money) >= _pump->GetMissingMoneyCount();
}

}  // namespace Tidewell
