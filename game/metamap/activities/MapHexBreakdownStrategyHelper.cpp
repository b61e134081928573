/*
 * Turns the saved breakdown record into a broken hex on the map and back. A kind appearing in the
 * record leads to a choice of hex, which Break() disables and marks with a bubble. TryRepair()
 * takes the payment, undoes this and empties the record, which in turn ends the waiting activity.
 * The chosen cell is saved too, so that the same hex breaks again after a reload. Initialize()
 * must run before the record is acted on, because the hexes are looked up in its continent.
 */
#include "game/metamap/activities/MapHexBreakdownStrategyHelper.h"

#include "engine/core/Random.h"
#include "framework/core/util/CoreLogger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceChangeInfo.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/metamap/camera/CameraFocusController.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexCell.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/grid/HexMapEntity.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/production/HexProductionControllers.h"
#include "game/metamap/roads/HexMapRoad.h"
#include "game/metamap/roads/HexWorkStatusController.h"
#include "game/metamap/ui/HexBubbles.h"

namespace Tidewell {

namespace {

void LogError(const std::string& message) { CoreLogger::LogError("MapHexBreakdownStrategyHelper", message); }

}  // namespace

void MapHexBreakdownStrategyHelper::Construct(Container& container, const MapActivitiesConfig& config,
                                              CurrencyStorage& currencyStorage, ActivitiesProfile& profile,
                                              CameraFocusController& focusController) {
  _container = &container;
  _config = &config;
  _currencyStorage = &currencyStorage;
  _profileData = &profile.HexBreakdownProfileData;
  _focusController = &focusController;
}

void MapHexBreakdownStrategyHelper::Initialize(HexContinent& hexContinent) {
  _hexContinent = &hexContinent;
  // Must precede the subscription, which acts on the record's current value as well as on later
  // ones.
  DiscardStaleRecord();
  _hexTypeDisposable = _profileData->HexType.Subscribe([this](const std::optional<HexType>& hexType) {
    // Clearing the record also arrives here, as an empty value, and needs no action.
    if (hexType) OnHexBreakdownActivityTriggered(*hexType);
  });
  // The subscription above has set the target if a saved breakdown was restored.
  if (_targetHex) _focusController->FocusToObjectAsync(_targetHex->Owner().Position(), true).Forget();
}

void MapHexBreakdownStrategyHelper::Dispose() {
  // The record is left as it is, so an unpaid breakdown can be restored later.
  _hexTypeDisposable.Dispose();
  _currencyDisposable.Dispose();
}

// A breakdown that cannot be repaired would block all later ones, and its cell would be reused by the next.
void MapHexBreakdownStrategyHelper::DiscardStaleRecord() {
  const std::optional<HexType> hexType = _profileData->HexType;
  // A kind that has lost its config entry has no price, so it is dropped. Clearing also removes a
  // cell left without a kind.
  if (!hexType || !_config->TryGetBreakDownSettings(*hexType)) return _profileData->Clear();
  const std::optional<glm::ivec3> cell = _profileData->HexGridCellPos;
  // A kind without a cell found no working hex earlier. It is kept, and the subscription tries to
  // pick one again.
  if (!cell) return;
  const BaseHex* hex = _hexContinent->MapGrid().TryGetHexByCellPos(*cell);
  // The saved hex is expected to work at this point, since Break() is applied to it only
  // afterwards.
  if (hex && hex->Type() == *hexType && hex->WorkStatusController().CanWork()) return;
  LogError(Format("Can't get hex at {0} pos", CellToText(*cell)));
  _profileData->Clear();
}

void MapHexBreakdownStrategyHelper::OnHexBreakdownActivityTriggered(HexType hexType) {
  const MapHexBreakdownConfigModel* settings = _config->TryGetBreakDownSettings(hexType);
  if (!settings) return;
  const auto& savedCell = _profileData->HexGridCellPos;
  // A restored breakdown keeps its hex; a new one draws a hex at random.
  BaseHex* hex = savedCell ? _hexContinent->MapGrid().TryGetHexByCellPos(*savedCell) : TryGetTargetHex(hexType);
  if (hex)
    Break(*hex, settings->RepairCurrencyType,
          ScaleByCoefficient(settings->DefaultRepairCost, hex->ParentArea().HexRepairCostCoefficient()));
}

BaseHex* MapHexBreakdownStrategyHelper::TryGetTargetHex(HexType hexType) const {
  std::vector<BaseHex*> hexes;
  if (hexType == HexType::Road) {
    hexes = RoadHexesOfUnlockedRegions();
  } else if (const auto* ofType = _hexContinent->TryGetHexesByType(hexType)) {
    for (const auto& hex : *ofType) hexes.push_back(&*hex);
  } else {
    LogError(Format("No hexes of {0} type to select from.", hexType));
    return nullptr;
  }
  // Applies to roads and other kinds alike, and leaves the list empty if nothing works, which must
  // be checked before picking.
  std::erase_if(hexes, [](const BaseHex* hex) { return !hex->WorkStatusController().CanWork(); });
  if (!hexes.empty()) return Random::Pick(hexes);
  LogError(hexType == HexType::Road ? "No suitable road hexes found" : Format("No bought hexes of {0} type", hexType));
  return nullptr;
}

// A hex that several roads share is listed once for each, so it breaks more often.
std::vector<BaseHex*> MapHexBreakdownStrategyHelper::RoadHexesOfUnlockedRegions() const {
  std::vector<BaseHex*> hexes;
  for (const HexMapRoad& road : _hexContinent->HexMapRoads()) {
    // The region at the road's ToHex() end alone decides whether the road counts.
    if (!IsUnlocked(road.ToHex().ParentArea().ParentRegion().State())) continue;
    // With ten working entries in the list, a hex on two of the roads holds two of them and is
    // picked with a chance of 2 in 10 rather than 1 in 10.
    for (const auto& hex : road.RoadHexes()) hexes.push_back(&*hex);
  }
  return hexes;
}

void MapHexBreakdownStrategyHelper::Break(BaseHex& hex, ConsumableCurrencyTypes currency, int cost) {
  const auto tryRepair = [this, currency, cost] { TryRepair(currency, cost); };
  // Set before the callback is handed out, because TryRepair() does nothing without a target.
  _targetHex = &hex;
  _profileData->HexGridCellPos = hex.GridCellPos();
  // The hex and the bubble share one callback, so either can trigger the repair.
  hex.WorkStatusController().BreakHex(tryRepair);
  _bubble = _config->HexIsBrokenBubblePrefab.Instantiate(*_container, &hex.Owner());
  // Without a bubble there is no colour to update, and the hex can still be repaired through its
  // own callback.
  if (!_bubble) return;
  _bubble->Initialize(currency, cost, _currencyStorage->HasEnoughCurrency(currency, cost), tryRepair);
  _currencyDisposable =
      _currencyStorage->RxCurrencyValueChanged().Subscribe([this, currency, cost](const ResourceChangeInfo& change) {
        // An exact amount is enough: at a cost of 50, a balance of 50 passes and 49 does not.
        if (change.Type() == currency) _bubble->UpdateTextColor(change.NewValue() >= cost);
      });
}

void MapHexBreakdownStrategyHelper::TryRepair(ConsumableCurrencyTypes currency, int cost) {
  if (!_targetHex || !_currencyStorage->HasEnoughCurrency(currency, cost)) return;
  // Emptying the target before paying makes a repeated call stop at the check above, so the cost
  // is taken once.
  BaseHex& hex = *std::exchange(_targetHex, nullptr);
  _currencyStorage->RemoveCurrencyAsync(currency, cost, {"Fix broken hex", hex.CellId(), hex.Owner().Position()})
      .Forget();
  hex.WorkStatusController().FixBrokenHex();
  // The handler uses the bubble without a check, so it must be gone before the bubble is
  // destroyed.
  _currencyDisposable.Dispose();
  if (_bubble) _bubble->Owner().Destroy();
  // Rewards other than crystals fly from here, too.
  SingleHexCurrencyProductionController::LastCurrencyCollectedPosition = hex.Owner().Position();
  // Comes last, because it ends the strategy's wait and so brings on the reward, which needs the
  // position set above.
  _profileData->Clear();
}

}  // namespace Tidewell
