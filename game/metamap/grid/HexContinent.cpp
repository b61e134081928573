/*
 * Restores the map from its save and moves it from cluster to cluster. Initialize() prepares or
 * corrects the saved position, hands the shared saved state to the clusters and then sets their
 * states, which spread down to regions and areas. In play a completed cluster comes back through
 * OnClusterCompleted(), which advances the saved position. Separate lists of stock, shop and mall
 * hexes give those hexes stable indexes. Construct() must run before Initialize().
 */
#include "game/metamap/grid/HexContinent.h"

#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexCluster.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/grid/MetaMapConfig.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/production/CurrenciesProducerHexProfileDataFactory.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

namespace {

// Returns true if `index` had to be changed.
bool ClampIndex(int& index, std::ptrdiff_t highest) {
  // An empty list gives a highest index of -1; raising it to 0 keeps the bounds of std::clamp in
  // order. With a highest index of 2, a saved 7 becomes 2.
  const int clamped = std::clamp(index, 0, static_cast<int>(std::max<std::ptrdiff_t>(highest, 0)));
  return std::exchange(index, clamped) != clamped;
}

// Returns true if `saved` had to be changed.
bool FitHexStates(std::vector<HexStateProfileData>& saved, const HexArea& area) {
  // Only surplus entries are cut. A short or empty list is normal, since the list is cleared
  // whenever the map moves on to another area.
  bool isChanged = saved.size() > area.Hexes().size();
  if (isChanged) saved.resize(area.Hexes().size());
  for (HexStateProfileData& hex : saved) {
    // The range check relies on the order of HexState: a value below NotActive or above Bought is
    // reset, and the hex's other saved data stays.
    if (hex.State >= HexState::NotActive && hex.State <= HexState::Bought) continue;
    hex.State = HexState::NotActive;
    isChanged = true;
  }
  return isChanged;
}

}  // namespace

void HexContinent::DescribeFields(FieldList<HexContinent>& f) {
  FIELD(_config).Required();
  FIELD(_mallHexUpgradesConfig).Required();
  FIELD(_parentGrid).Required();
  FIELD(_hexClusters);
  FIELD(_hexMalls);
  FIELD(_hexStocks);
  FIELD(_hexShops);
  FIELD(_hexMapRoads);
}

void HexContinent::Construct(MetaMapProgressProfile& progressProfile,
                             CurrenciesProducerHexProfileDataFactory& hexProfileDataFactory,
                             AnalyticsService& analyticsService) {
  // Points into the profile, so the profile must outlive this component. Changes made through the
  // pointer are changes to the profile itself.
  _hexMapState = &progressProfile.HexMapState;
  _hexProfileDataFactory = &hexProfileDataFactory;
  _analyticsService = &analyticsService;
}

const MetaMapConfig& HexContinent::Config() const { return *_config; }

const CurrenciesProducerHexUpgradesConfig& HexContinent::MallHexUpgradesConfig() const {
  return *_mallHexUpgradesConfig;
}

void HexContinent::Initialize() {
  // Older saves did not count purchases.
  const bool needsRecount = _hexMapState->IsInitialStateWasSetup && _hexMapState->TotalHexesBoughtCount == 0;
  // The recount flag above is read first, because this call sets IsInitialStateWasSetup and a new
  // save, which also has a count of 0, would otherwise look like an old one.
  if (!_hexMapState->IsInitialStateWasSetup) SetUpInitialState();
  // Must come before the clusters are restored, as they use the saved indexes as they are.
  FitSavedStateToMap();

  _clusters.Initialize(_hexClusters, [this] { OnClusterCompleted(); });
  for (int index = 0; const auto& cluster : _hexClusters)
    cluster->Initialize(*_hexMapState, _config->ClusterCosts(index++), _config->BaseHexCosts);
  // An index equal to the number of clusters completes them all and activates none.
  _clusters.Restore(_hexMapState->CurrentActiveClusterIndex, true);
  for (HexMapRoad& road : _hexMapRoads) road.Initialize();

  // Has to wait for the restore: a cluster without a state logs an error and counts as 0.
  if (needsRecount) _hexMapState->TotalHexesBoughtCount = CountBoughtHexes();
}

void HexContinent::Dispose() {
  // Ends the watch on the active cluster before the clusters themselves are disposed.
  _clusters.Dispose();
  for (HexMapRoad& road : _hexMapRoads) road.Dispose();
  for (const auto& cluster : _hexClusters) cluster->Dispose();
}

void HexContinent::SetUpInitialState() {
  // The configured numbers count from 1 and the saved indexes from 0, so cluster number 1 is
  // stored as 0.
  _hexMapState->CurrentActiveClusterIndex = _config->CurrentActiveClusterNumber - 1;
  _hexMapState->CurrentActiveRegionIndex = _config->CurrentActiveRegionNumber - 1;
  _hexMapState->CurrentActiveAreaIndex = _config->CurrentActiveAreaNumber - 1;
  _hexProfileDataFactory->GetCurrenciesProducerHexProfileData(*_mallHexUpgradesConfig, HexType::Mall, 0)
      ->SetProducedCurrencyValue(_config->InitialCurrencyTypeToCollectFromHex,
                                 _config->InitialCurrencyToCollectFromMallHex);
  _analyticsService->LogEvent(LocationOpenEvent("global_map"));
  // From now on Initialize() keeps the saved position instead of setting the configured start and
  // logging the event again.
  _hexMapState->IsInitialStateWasSetup = true;
}

// The save may have been written for another version of the map.
void HexContinent::FitSavedStateToMap() {
  HexMapStateProfileData& saved = *_hexMapState;
  // The areas before the start have no bought neighbours, so they cannot be played.
  auto position =
      std::tie(saved.CurrentActiveClusterIndex, saved.CurrentActiveRegionIndex, saved.CurrentActiveAreaIndex);
  const std::tuple start(_config->CurrentActiveClusterNumber - 1, _config->CurrentActiveRegionNumber - 1,
                         _config->CurrentActiveAreaNumber - 1);
  // Tuples compare cluster first, then region, then area: with a start of (0, 1, 3), a saved (0,
  // 2, 1) is later and stays, while (0, 1, 2) is moved.
  bool isChanged = position < start;
  // The tuple holds references, so this writes all three indexes into the save.
  if (isChanged) position = start;
  // An index equal to the number of clusters is valid: the map is finished.
  isChanged |= ClampIndex(saved.CurrentActiveClusterIndex, std::ssize(_hexClusters));
  if (saved.CurrentActiveClusterIndex < std::ssize(_hexClusters)) {
    // Each index is clamped before it selects the list that limits the next one, so the order
    // cluster, region, area matters.
    const auto& regions = _hexClusters[saved.CurrentActiveClusterIndex]->Regions();
    isChanged |= ClampIndex(saved.CurrentActiveRegionIndex, std::ssize(regions) - 1);
    const auto& areas = regions.at(saved.CurrentActiveRegionIndex)->Areas();
    isChanged |= ClampIndex(saved.CurrentActiveAreaIndex, std::ssize(areas) - 1);
    const HexArea& area = *areas.at(saved.CurrentActiveAreaIndex);
    isChanged |= FitHexStates(saved.CurrentHexesStatesInArea, area);

    // Only a purchase completes an area, so one with nothing left to buy would stop the map for good.
    if (std::ranges::count(saved.CurrentHexesStatesInArea, HexState::Bought, &HexStateProfileData::State) ==
        area.HexesCount()) {
      // Steps to the next area and carries like an odometer. In a cluster of 2 regions, finishing
      // the last area of region 1 gives area 0 of region 2, which does not exist, so the position
      // becomes region 0 of the next cluster. After the last cluster this yields the index that
      // means a finished map.
      isChanged = true;
      saved.CurrentHexesStatesInArea.clear();
      if (++saved.CurrentActiveAreaIndex == std::ssize(areas)) {
        saved.CurrentActiveAreaIndex = 0;
        ++saved.CurrentActiveRegionIndex;
      }
      if (saved.CurrentActiveRegionIndex == std::ssize(regions)) {
        saved.CurrentActiveRegionIndex = 0;
        ++saved.CurrentActiveClusterIndex;
      }
    }
  }
  if (isChanged) CoreLogger::Warning("HexContinent", "The saved state did not fit the map and was corrected");
}

void HexContinent::OnClusterCompleted() {
  // Reset before the activation below, since the next cluster reads the region index as soon as it
  // becomes active, and that region then reads the area index.
  _hexMapState->CurrentActiveAreaIndex = 0;
  _hexMapState->CurrentActiveRegionIndex = 0;
  _hexMapState->CurrentHexesStatesInArea.clear();
  // After the last cluster there is nothing to activate. The result is ignored and the index stays
  // equal to the number of clusters, which the next Initialize() accepts as finished.
  _clusters.TryActivate(++_hexMapState->CurrentActiveClusterIndex, false);
}

const std::vector<Link<BaseHex>>* HexContinent::FindHexList(HexType hexType) const {
  switch (hexType) {
    case HexType::Stock: return &_hexStocks;
    case HexType::Shop: return &_hexShops;
    case HexType::Mall: return &_hexMalls;
    // Silent here, because each caller logs an error of its own.
    default: return nullptr;
  }
}

int HexContinent::GetUniqueIndexPerHexType(const BaseHex& baseHex) const {
  if (const auto* hexes = FindHexList(baseHex.Type())) {
    // Compares addresses, so the hex must be the very object in the list. A stock, shop or mall
    // hex missing from its list ends in the same error as a hex of another kind.
    const auto found = std::ranges::find(*hexes, &baseHex, &Link<BaseHex>::Get);
    if (found != hexes->end()) return static_cast<int>(found - hexes->begin());
  }
  CoreLogger::LogError("HexContinent", Format("Cannot get unique index of hex of type: {0}", baseHex.Type()));
  return -1;
}

const std::vector<Link<BaseHex>>* HexContinent::TryGetHexesByType(HexType hexType) const {
  const auto* hexes = FindHexList(hexType);
  if (!hexes) CoreLogger::LogError("HexContinent", Format("Cannot get hexes for {0} type!", hexType));
  return hexes;
}

int HexContinent::CountBoughtHexes() const {
  const int first = _config->CurrentActiveClusterNumber - 1;
  int count = 0;
  for (int i = first; i < std::ssize(_hexClusters); ++i) {
    // Only the first cluster has a start offset; later ones are counted from their first region
    // and area.
    count += i == first ? _hexClusters[i]->CountBoughtHexes(_config->CurrentActiveRegionNumber - 1,
                                                            _config->CurrentActiveAreaNumber - 1)
                        : _hexClusters[i]->CountBoughtHexes(0, 0);
  }
  return count;
}

}  // namespace Tidewell
