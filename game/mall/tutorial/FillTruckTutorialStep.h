#pragma once
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {

class BaseProductContainer;
class ConverterProductSource;
class CurrencyStorage;
class FuelConverter;
class GateOrderController;
class PackingTableConverter;

// Leads the player through all the work for one truck, and completes when no order is open. At any moment it asks for
// what he can do next, with what he carries and what is ready. Each request is an inactive object, whose steps show it.
class FillTruckTutorialStep : public BasePlayerTutorialStep {
 public:
  using Super = BasePlayerTutorialStep;
  DECLARE_FIELDS(FillTruckTutorialStep);
  void Construct(CurrencyStorage& currencyStorage) { _currencyStorage = &currencyStorage; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  const SceneObject& FindRequest(const PlayerCharacter& player) const;
  const SceneObject& FindRequestForBoxes() const;
  bool CanGetFuel() const;

  Link<GateOrderController> _gate;
  Link<FuelConverter> _pump;
  Link<ConverterProductSource> _fuelPallet;
  Link<PackingTableConverter> _table;
  Link<BaseProductContainer> _tray;
  Link<ConverterProductSource> _boxPallet;

  Link<SceneObject> _earn;
  Link<SceneObject> _buyFuel;
  Link<SceneObject> _takeFuel;
  Link<SceneObject> _takeProducts;
  Link<SceneObject> _fillTray;
  Link<SceneObject> _pack;
  Link<SceneObject> _takeBoxes;
  Link<SceneObject> _load;
  Link<SceneObject> _putBack;

  const CurrencyStorage* _currencyStorage = nullptr;
};

}  // namespace Tidewell
