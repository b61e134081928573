#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/grid/HexMapEntity.h"
#include "game/metamap/roads/HexMapRoad.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class BaseHex;
class CurrenciesProducerHexProfileDataFactory;
class CurrenciesProducerHexUpgradesConfig;
class HexCluster;
class HexMapGrid;
struct HexMapStateProfileData;
struct MetaMapConfig;
class MetaMapProgressProfile;

// Root of the map's hierarchy (clusters, regions, areas, hexes) and owner of its roads. Initialize() restores
// everything from the saved HexMapStateProfileData, which the hierarchy then keeps up to date. Nothing here writes to
// the disk.
class HexContinent : public Component {
 public:
  DECLARE_FIELDS(HexContinent);
  void Construct(MetaMapProgressProfile& progressProfile,
                 CurrenciesProducerHexProfileDataFactory& hexProfileDataFactory, AnalyticsService& analyticsService);

  // Synchronous: afterwards every hex shows its state and the camera looks at the active region. A saved position that
  // does not fit the map is corrected, with a warning.
  void Initialize();
  void Dispose();

  const MetaMapConfig& Config() const;
  const CurrenciesProducerHexUpgradesConfig& MallHexUpgradesConfig() const;
  HexMapGrid& MapGrid() const { return *_parentGrid; }
  const std::vector<Link<HexCluster>>& Clusters() const { return _hexClusters; }
  const std::vector<HexMapRoad>& HexMapRoads() const { return _hexMapRoads; }

  // The position of a stock, shop or mall hex among those of its kind, which is the key of its saved record.
  // Logs an error and returns -1 for any other hex.
  int GetUniqueIndexPerHexType(const BaseHex& baseHex) const;
  // Logs an error and returns null for kinds other than Stock, Shop and Mall.
  const std::vector<Link<BaseHex>>* TryGetHexesByType(HexType hexType) const;
  // Does not count the hexes before the configured start position.
  int CountBoughtHexes() const;

 private:
  void SetUpInitialState();
  void FitSavedStateToMap();
  void OnClusterCompleted();
  const std::vector<Link<BaseHex>>* FindHexList(HexType hexType) const;

  ConfigRef<MetaMapConfig> _config;
  ConfigRef<CurrenciesProducerHexUpgradesConfig> _mallHexUpgradesConfig;
  Link<HexMapGrid> _parentGrid;
  std::vector<Link<HexCluster>> _hexClusters;
  std::vector<Link<BaseHex>> _hexMalls, _hexStocks, _hexShops;
  std::vector<HexMapRoad> _hexMapRoads;

  HexMapStateProfileData* _hexMapState = nullptr;
  CurrenciesProducerHexProfileDataFactory* _hexProfileDataFactory = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  HexMapEntitySequence _clusters;
};

}  // namespace Tidewell
