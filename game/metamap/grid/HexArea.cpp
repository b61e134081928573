#include "game/metamap/grid/HexArea.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/grid/MetaMapConfig.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

namespace {

bool IsBought(const BaseHex* hex) { return hex->State().Get() == HexState::Bought; }

}  // namespace

void HexArea::DescribeFields(FieldList<HexArea>& f) {
  FIELD(_uniqueId).Required().Tip("names the area in analytics");
  FIELD(_parentGrid).Required();
  FIELD(_hexesInArea);
}

void HexArea::Initialize(CommonProfile& commonProfile, HexRegion& parentRegion, HexMapStateProfileData& hexMapState,
                         const HexCostsConfigData& hexCostsData, AnalyticsService& analyticsService,
                         float hexBuyCostCoefficient, float hexRepairCostCoefficient) {
  _commonProfile = &commonProfile;
  _parentRegion = &parentRegion;
  _hexMapState = &hexMapState;
  _analyticsService = &analyticsService;
  _hexRepairCostCoefficient = hexRepairCostCoefficient;
  for (const auto& hex : _hexesInArea)
    hex->Initialize(*this, analyticsService,
                    ScaleByCoefficient(hexCostsData.GetBaseHexCost(hex->Type()), hexBuyCostCoefficient));
}

void HexArea::Dispose() {
  DisposeState();
  _hexesStatesDisposables.Clear();
  for (const auto& hex : _hexesInArea) hex->Dispose();
}

Bounds HexArea::GetBounds() const { return _parentGrid->GetHexesBounds(_hexesInArea); }

int HexArea::CountBoughtHexes() const {
  if (!CanCountBoughtHexes()) return 0;
  if (State().Get() == HexMapEntityState::Completed) return HexesCount();
  return static_cast<int>(
      std::ranges::count(_hexMapState->CurrentHexesStatesInArea, HexState::Bought, &HexStateProfileData::State));
}

Task<> HexArea::ShowRegionActivatedAnimation() {
  Task<> last;
  for (const auto& hex : _hexesInArea) last = hex->ShowRegionActivatedAnimation();
  return last;
}

void HexArea::OnNotActive(bool) {
  for (const auto& hex : _hexesInArea) hex->UpdateState(HexState::NotActive);
}

void HexArea::OnActive(bool isImmediate) {
  if (!isImmediate) _analyticsService->LogEvent(MapAreaUnlockEvent(_uniqueId, _commonProfile->LevelNumber()));
  RestoreHexes();
  OfferHexesNextToBoughtOnes();
}

void HexArea::OnCompleted(bool) {
  _hexesStatesDisposables.Clear();
  for (const auto& hex : _hexesInArea) hex->UpdateState(HexState::Bought);
}

void HexArea::RestoreHexes() {
  auto& saved = _hexMapState->CurrentHexesStatesInArea;
  saved.resize(_hexesInArea.size(), {HexState::NotActive});
  for (std::size_t i = 0; i < _hexesInArea.size(); ++i) {
    _hexesInArea[i]->UpdateState(saved[i].State);
    _hexesStatesDisposables +=
        _hexesInArea[i]->State().SubscribeToChanges([this, i](HexState state) { OnHexStateChanged(i, state); });
  }
}

void HexArea::OfferHexesNextToBoughtOnes() {
  std::vector<BaseHex*> neighbours;
  for (const auto& hex : _hexesInArea) {
    _parentGrid->GetNeighbourHexesNonAlloc(*hex, neighbours);
    if (std::ranges::any_of(neighbours, IsBought)) hex->OnNeighbourWasBought();
  }
}

void HexArea::OnHexStateChanged(std::size_t index, HexState state) {
  _hexMapState->CurrentHexesStatesInArea.at(index).State = state;
  if (state != HexState::Bought) return;
  _hexMapState->TotalHexesBoughtCount = _hexMapState->TotalHexesBoughtCount + 1;
  if (std::ranges::all_of(_hexesInArea, IsBought, &Link<BaseHex>::Get))
    return UpdateState(HexMapEntityState::Completed, false);
  for (BaseHex* neighbour : _parentGrid->GetNeighbourHexes(*_hexesInArea[index])) neighbour->OnNeighbourWasBought();
}

}  // namespace Tidewell
