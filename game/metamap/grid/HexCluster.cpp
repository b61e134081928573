/*
 * Plays a cluster's regions one after another. Activation restores them from the saved region
 * index, and each region finished in play advances that index and activates the next. When none is
 * left the cluster completes itself, and whoever watches its state moves on.
 */
#include "game/metamap/grid/HexCluster.h"

#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/grid/MetaMapConfig.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

void HexCluster::DescribeFields(FieldList<HexCluster>& f) { FIELD(_hexRegions); }

void HexCluster::Initialize(HexMapStateProfileData& hexMapState, const HexClusterCostsConfigData& clusterCostsData,
                            const HexCostsConfigData& hexCostsData) {
  _hexMapState = &hexMapState;
  _regions.Initialize(_hexRegions, [this] { OnRegionCompleted(); });
  for (int index = 0; const auto& region : _hexRegions)
    region->Initialize(hexMapState, clusterCostsData.RegionCosts(index++), hexCostsData);
}

void HexCluster::Dispose() {
  DisposeState();
  _regions.Dispose();
  for (const auto& region : _hexRegions) region->Dispose();
}

int HexCluster::CountBoughtHexes(int startFromRegionIndex, int startFromAreaIndex) const {
  if (!CanCountBoughtHexes()) return 0;
  int count = 0;
  // The start area applies to the first counted region only: from region 1, area 2, region 2 is
  // still counted from area 0.
  for (int i = startFromRegionIndex; i < std::ssize(_hexRegions); ++i)
    count += _hexRegions[i]->CountBoughtHexes(i == startFromRegionIndex ? startFromAreaIndex : 0);
  return count;
}

void HexCluster::OnNotActive(bool isImmediate) { _regions.UpdateAll(HexMapEntityState::NotActive, isImmediate); }

void HexCluster::OnActive(bool isImmediate) { _regions.Restore(_hexMapState->CurrentActiveRegionIndex, isImmediate); }

void HexCluster::OnCompleted(bool isImmediate) {
  // The watch goes first, so completing regions here cannot be taken for progress in play and
  // advance the saved index.
  _regions.Dispose();
  _regions.UpdateAll(HexMapEntityState::Completed, isImmediate);
}

void HexCluster::OnRegionCompleted() {
  // These resets must precede the activation, because the next region reads the area index when it
  // restores its areas.
  _hexMapState->CurrentActiveAreaIndex = 0;
  _hexMapState->CurrentHexesStatesInArea.clear();
  if (!_regions.TryActivate(++_hexMapState->CurrentActiveRegionIndex, false))
    UpdateState(HexMapEntityState::Completed, false);
}

}  // namespace Tidewell
