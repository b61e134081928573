/*
 * Builds a level from its layout and tests whether the result can be played through. CheckMap()
 * runs the build, and a MapCheck then walks the finished continent, adding its findings to the
 * same list the build wrote to. ListAreas() has to come first, because it flattens clusters,
 * regions and areas into one numbered sequence. The later checks compare positions in that
 * sequence to decide what a player owns by the time a hex is for sale. They cover reachability,
 * the first purchase, roads, upgrade coefficients and mesh tones.
 */
#include "game/metamap/level/MapRules.h"

#include "engine/world/Template.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexCluster.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/grid/MetaMapConfig.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/hexes/HexMeshControllers.h"
#include "game/metamap/hexes/HexVisualSettingsConfig.h"
#include "game/metamap/hexes/StockHex.h"
#include "game/metamap/hexes/StockHexUpgradeController.h"
#include "game/metamap/level/MapLevelBuilder.h"
#include "game/metamap/production/ShopHex.h"
#include "game/metamap/roads/HexMapRoad.h"

namespace Tidewell {

namespace {

using HexSet = std::set<const BaseHex*>;

// Holds references to the continent, its config and the caller's problem list, so it must not
// outlive them. Run() is the single entry point, and the private checks rely on the tables that it
// fills first.
class MapCheck {
 public:
  MapCheck(const HexContinent& continent, std::string file, Problems& problems)
      : _continent(continent), _config(continent.Config()), _file(std::move(file)), _problems(problems) {}

  // Findings accumulate, so one run can report several mistakes. Only a bad start position ends
  // the run early.
  void Run(int farmCount) {
    ListAreas();
    // Index 0 stands both for a start position that matched no area and for one naming the first
    // area. Both are refused, since the later checks need at least one owned area before the start
    // and index _areas with this value.
    if (_startArea == 0 || _startArea >= std::ssize(_areas))
      return Report("the start position must be an area after the first one");
    CheckAreasAreReachable();
    CheckFirstPurchase();
    CheckRoads();
    CheckUpgrades();
    CheckTones();
    // Equality passes: with 5 farms, 5 mall hexes are accepted and a sixth is reported.
    if (Count(HexType::Mall) > farmCount)
      Report(Format("there are {0} mall hexes but only {1} farms", Count(HexType::Mall), farmCount));
  }

 private:
  // One entry of the flattened sequence, pairing an area with the factor applied to the base cost
  // of its hexes.
  struct Area {
    const HexArea* Object;
    float BuyCostCoefficient;
  };

  // The file is the layout's text form for each finding, while the position stays at zero and
  // empty because these rules concern the map as a whole.
  void Report(std::string what) { _problems.push_back({_file, 0, "", std::move(what)}); }
  // The result is dereferenced directly, so the continent must have a list for each type asked
  // for. An empty list is fine, and callers test Count() before they use front().
  const std::vector<Link<BaseHex>>& HexesOf(HexType type) const { return *_continent.TryGetHexesByType(type); }
  std::ptrdiff_t Count(HexType type) const { return std::ssize(HexesOf(type)); }

  // Flattens the hierarchy in the order of play, beside the coefficient lists that have to mirror it.
  void ListAreas() {
    // The configured numbers count from one and the loop counters from zero, hence the + 1 below.
    // A start of (1, 1, 3) matches c = 0, r = 0, a = 2.
    const glm::ivec3 start(_config.CurrentActiveClusterNumber, _config.CurrentActiveRegionNumber,
                           _config.CurrentActiveAreaNumber);
    for (int c = 0; const auto& cluster : _continent.Clusters()) {
      for (int r = 0; const auto& region : cluster->Regions()) {
        for (int a = 0; const auto& area : region->Areas()) {
          if (glm::ivec3(c, r, a) + 1 == start) _startArea = static_cast<int>(_areas.size());
          // The current size is the index this area is about to get, so hexes must be recorded
          // before the push_back() below.
          for (const auto& hex : area->Hexes()) _areaOf[&*hex] = static_cast<int>(_areas.size());
          // The increment sits here because the comparison with the start above still needs the
          // old value of a.
          const HexAreaCostsConfigData* costs = FindCosts(c, r, a++);
          if (!costs) Report(Format("the area {0} has no cost coefficients", area->Id()));
          // An area without coefficients is still added, with a neutral factor of 1. Skipping it
          // would shift the index of the areas after it away from what _areaOf recorded.
          _areas.push_back({&*area, costs ? costs->HexBuyCostCoefficient : 1});
          const bool hasShop =
              std::ranges::any_of(area->Hexes(), [](const auto& hex) { return hex->Type() == HexType::Shop; });
          if (hasShop && !region->RegionStockHex())
            Report(Format("the area {0} has a shop, but its region has no stock", area->Id()));
        }
        ++r;
      }
      ++c;
    }
  }

  // The coefficient lists are nested like the map and matched by position alone. Each level is
  // bounds-checked, so a list that is too short gives null, which ListAreas() reports.
  const HexAreaCostsConfigData* FindCosts(int cluster, int region, int area) const {
    const auto& clusters = _config.HexClustersCostCoefficients;
    if (cluster >= std::ssize(clusters)) return nullptr;
    const auto& regions = clusters[cluster].HexRegionsCostCoefficients;
    if (region >= std::ssize(regions)) return nullptr;
    const auto& areas = regions[region].HexAreasCostCoefficients;
    return area < std::ssize(areas) ? &areas[area] : nullptr;
  }

  // True if a neighbour belongs to an area before `area` or is in `bought`.
  bool TouchesOwnedHex(const BaseHex& hex, int area, const HexSet& bought = {}) const {
    // An area counts as owned when its index is lower, as areas are taken in sequence. The lookup
    // uses at(), so each neighbour in the grid must have been recorded by ListAreas().
    return std::ranges::any_of(_continent.MapGrid().GetNeighbourHexes(hex), [&](const BaseHex* neighbour) {
      return _areaOf.at(neighbour) < area || bought.contains(neighbour);
    });
  }

  // Spreads ownership outwards from the earlier areas until it can go no further. Areas before the
  // start position are not tested, as they count as owned already.
  void CheckAreasAreReachable() {
    for (int index = _startArea; index < std::ssize(_areas); ++index) {
      const auto& hexes = _areas[index].Object->Hexes();
      HexSet bought;
      // As many passes as there are hexes always suffice, because a pass that adds nothing has
      // reached the end and any other adds at least one. A chain of three listed from far to near
      // needs all three passes: near, middle, far.
      for (std::size_t pass = 0; pass < hexes.size(); ++pass)
        for (const auto& hex : hexes)
          if (TouchesOwnedHex(*hex, index, bought)) bought.insert(&*hex);
      for (const auto& hex : hexes)
        if (!bought.contains(&*hex))
          Report(Format("{0} can never be bought: nothing joins it to an earlier area", hex->CellId()));
    }
  }

  // Follows a new player's first step: collect the initial amount from the first mall hex, then
  // spend it in the start area. The early returns protect the later lines, which look up base
  // costs and rely on a mall hex.
  void CheckFirstPurchase() {
    const HexCostsConfigData& costs = _config.BaseHexCosts;
    for (const HexType type : {HexType::Empty, HexType::Road, HexType::Stock, HexType::Shop, HexType::Mall})
      if (!costs.HasBaseHexCost(type)) return Report(Format("{0} hexes have no base cost", type));
    // Hexes of one kind are ordered by area, so testing the front one is enough. The count is
    // tested first because front() needs a non-empty list.
    if (Count(HexType::Mall) == 0 || _areaOf.at(&*HexesOf(HexType::Mall).front()) >= _startArea)
      return Report("the first mall hex must lie before the start position");

    const int initial = _config.InitialCurrencyToCollectFromMallHex;
    const auto& mall = _continent.MallHexUpgradesConfig();
    if (_config.InitialCurrencyTypeToCollectFromHex != ConsumableCurrencyTypes::Coins)
      Report("the initial currency must be Coins");
    // An empty coefficient list is skipped here because front() would be invalid. CheckUpgrades()
    // reports that shortage itself.
    if (!mall.HexCoefficients.empty() &&
        initial > ScaleByCoefficient(mall.BaseCoinsCapacityLimit,
                                     mall.HexCoefficients.front().CurrenciesAndCapacityCoefficient))
      Report("the initial amount exceeds the capacity of the first mall hex");
    const Area& area = _areas[_startArea];
    // A hex qualifies only if it borders an owned area and its scaled cost is covered. No bought
    // set is passed, since nothing in the start area has been bought yet.
    const auto isAffordable = [&](const Link<BaseHex>& hex) {
      return TouchesOwnedHex(*hex, _startArea) &&
             ScaleByCoefficient(costs.GetBaseHexCost(hex->Type()), area.BuyCostCoefficient) <= initial;
    };
    if (std::ranges::none_of(area.Object->Hexes(), isAffordable)) Report("the initial amount does not buy any hex");
  }

  // BuildMapLevel() has already reported roads without road hexes.
  void CheckRoads() {
    HexSet targets;
    for (const HexMapRoad& road : _continent.HexMapRoads()) {
      const BaseHex& target = road.ToHex();
      if (!targets.insert(&target).second) Report(Format("{0} is the target of more than one road", target.CellId()));
      // Path hexes may lie at most one area beyond the target. A target in area 4 may depend on a
      // hex in area 5, but one in area 6 is reported.
      for (const BaseHex* hex : road.GetFullPath())
        if (_areaOf.at(hex) > _areaOf.at(&target) + 1)
          Report(Format("{0} waits for {1}, which is sold more than one area later", target.CellId(), hex->CellId()));
    }
  }

  void CheckUpgrades() {
    // Coefficients are matched to hexes by index, so there must be at least as many as hexes of
    // that kind. Spare entries are accepted.
    const auto checkCoefficients = [this](HexType type, std::size_t count) {
      if (count < HexesOf(type).size())
        Report(Format("there are {0} {1} hexes but only {2} coefficients", Count(type), type, count));
    };
    const auto& mall = _continent.MallHexUpgradesConfig();
    checkCoefficients(HexType::Mall, mall.HexCoefficients.size());
    for (const auto& coefficients : mall.HexCoefficients) {
      // All four values are scaled by the same coefficient, so testing the smallest covers the
      // others. Coins are not part of this test.
      const int least = std::min(
          {mall.BaseMetaProduction, mall.BaseMetaCapacityLimit, mall.BaseMoneyProduction, mall.BaseMoneyCapacityLimit});
      if (ScaleByCoefficient(least, coefficients.CurrenciesAndCapacityCoefficient) <= 0)
        Report("a mall hex would produce no Meta or no Money");
    }
    // The configs below are read from the first hex of each kind, so the method stops where a kind
    // is absent from the map.
    if (Count(HexType::Stock) == 0) return;
    const auto& stock = dynamic_cast<const StockHex&>(*HexesOf(HexType::Stock).front()).StockConfig();
    checkCoefficients(HexType::Stock, stock.CostCoefficients.size());
    if (Count(HexType::Shop) == 0) return;
    const auto& shop = dynamic_cast<const ShopHex&>(*HexesOf(HexType::Shop).front()).UpgradesConfig();
    checkCoefficients(HexType::Shop, shop.HexCoefficients.size());
    if (shop.RequiredStockHexLevelConditions.size() != shop.LevelsRanges.size())
      Report("each level range of the shops needs one required stock level");
    // A level equal to the maximum is allowed, because the stock can still reach it.
    for (const int level : shop.RequiredStockHexLevelConditions)
      if (level > stock.MaxLevel()) Report(Format("shops wait for stock level {0}, which does not exist", level));
  }

  void CheckTones() {
    // Many hexes share a mesh, and the set reduces their identical messages to one each, in sorted
    // order.
    std::set<std::string> mistakes;
    for (const auto& hex : _continent.MapGrid().Hexes()) {
      const HexVisualSettingsConfig& settings = hex->VisualSettings();
      const std::string& tile = hex->MeshController().GetTileMesh();
      const std::string& decor = hex->MeshController().GetDecorMesh();
      if (!settings.FindHexTones(tile)) mistakes.insert(Format("the tile {0} has no grey tones", tile));
      // A hex without decor has nothing left to compare, so even a road hex passes here.
      if (decor.empty()) continue;
      if (!settings.FindDecorTone(decor)) mistakes.insert(Format("the decor {0} has no grey tone", decor));
      // The comparison works both ways: a road hex with ordinary decor and an ordinary hex with
      // road decor are both reported.
      if (settings.IsRoadMesh(decor) != (hex->Type() == HexType::Road))
        mistakes.insert(Format("the name of the decor {0} must mark it as a road exactly if it is one", decor));
    }
    for (const std::string& mistake : mistakes) Report(mistake);
  }

  const HexContinent& _continent;
  const MetaMapConfig& _config;
  const std::string _file;
  Problems& _problems;
  std::vector<Area> _areas;
  std::map<const BaseHex*, int> _areaOf;  // index into _areas
  int _startArea = 0;
};

}  // namespace

// The local reference to the level has to live until the checks are done, because the continent
// pointer leads into it.
Problems CheckMap(const ConfigRef<MapLayout>& layout, int farmCount) {
  Problems problems;
  const Ref<Template> level = BuildMapLevel(layout, problems);
  const auto* continent = level->ExampleInChildren<HexContinent>();
  // The builder leaves out what it could not resolve, so checking after a failed build would add
  // misleading follow-up messages.
  if (continent && problems.empty()) MapCheck(*continent, layout.ToText(), problems).Run(farmCount);
  return problems;
}

}  // namespace Tidewell
