/*
 * Declares a guide step that turns the state of one gate and its supplies into hints. The first
 * six links are the objects whose state is read, and the nine after them are the places a hint can
 * point to. The base class asks for hints through FindHint.
 */
#pragma once
#include "game/tutorials/steps/GuideTutorialStep.h"

namespace Tidewell {

class BaseProductContainer;
class ConverterProductSource;
class CurrencyStorage;
class FuelConverter;
class GateOrderController;
class PackingTableConverter;

// Leads the player through all the work for one truck, and completes when no order is open.
class FillTruckTutorialStep : public GuideTutorialStep {
 public:
  using Super = GuideTutorialStep;
  DECLARE_FIELDS(FillTruckTutorialStep);
  // Keeps only the address, so the storage must outlive the step. Call it before hints are sought,
  // because CanGetFuel dereferences the pointer.
  void Construct(CurrencyStorage& currencyStorage) { _currencyStorage = &currencyStorage; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;
  Hint FindHint(const PlayerCharacter& player) const override;

 private:
  Hint FindHintForBoxes() const;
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
