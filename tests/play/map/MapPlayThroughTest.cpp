#include "engine/platform/AtomicFile.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "tests/play/Milestones.h"
#include "tests/play/farm/PlayedFarm.h"
#include "tests/play/map/MapLedger.h"
#include "tests/play/map/MapPlayer.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;

// The farms are not played. A script command finishes the first one before the given visit; 0 is never.
struct Player {
  const char* Name;
  int FinishesFarmBeforeVisit;
  const char* LastMilestone;
  bool KeepsMilestones = false;
};

class MapPlayThrough : public FarmTest, public testing::WithParamInterface<Player> {};

TEST_P(MapPlayThrough, APlayerWhoReturnsEveryFourHoursAlwaysHasSomethingToCollectAndToBuy) {
  constexpr int MostVisits = 45;
  // Repairing a farm costs Money. Until one is finished, only playing the farm earns it.
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 500})");
  MapLedger::Totals totals;
  std::set<std::string> reached;
  int visit = 0, visitsToBuyTheMap = 0;
  while (!reached.contains(GetParam().LastMilestone) && !HasFailure()) {
    ASSERT_LE(++visit, MostVisits);
    const MapLedger::Totals before = totals;
    std::vector<std::string> milestones{"map-first-visit"};
    LaunchOptions options = Options(visit);
    options.ClockAhead = 4 * 3600;
    {
      PlayedMap map(options);
      if (visit == GetParam().FinishesFarmBeforeVisit) map.FinishFarm();
      map.OpenMap();
      const MapLedger ledger(map, totals);
      MapPlayer player(map);
      player.Visit();

      const HexMapStateProfileData& state = map.Get<MetaMapProgressProfile>().HexMapState;
      if (!player.IsMapBought()) {
        milestones.push_back(
            Format("map-region-{0}-{1}", state.CurrentActiveClusterIndex + 1, state.CurrentActiveRegionIndex + 1));
      } else {
        milestones.push_back("map-bought");
        if (visitsToBuyTheMap == 0) visitsToBuyTheMap = visit;
        if (std::ranges::all_of(std::array{HexType::Mall, HexType::Shop, HexType::Stock},
                                [&](HexType type) { return player.HasFullyUpgraded(type); }))
          milestones.push_back("map-upgraded");
      }
      std::cout << Format("visit {0}: {1} hexes, {2} levels, {3} repairs; left: {4} Coins, {5} Meta\n", visit,
                          totals.Purchases - before.Purchases, totals.Upgrades - before.Upgrades,
                          totals.Repairs - before.Repairs, map.Balance(Coins), map.Balance(Meta));
    }
    EXPECT_GT(totals.Collections, before.Collections) << "nothing to collect in visit " << visit;
    EXPECT_GT(totals.Purchases + totals.Upgrades, before.Purchases + before.Upgrades)
        << "nothing to buy in visit " << visit;
    for (const std::string& milestone : milestones)
      if (reached.insert(milestone).second && GetParam().KeepsMilestones) KeepMilestone(milestone, options.Data);
  }
  EXPECT_GE(totals.Repairs, 5);
  std::cout << Format("The map is bought after {0} visits.\n", visitsToBuyTheMap);
  if (reached.contains("map-upgraded"))
    std::cout << Format("One hex of each kind is fully upgraded after {0}.\n", visit);
  for (const auto currency : {Coins, Meta, Money, Crystals})
    std::cout << Format("{0}: {1} earned, {2} spent\n", currency, totals.Earned[currency], totals.Spent[currency]);
}

INSTANTIATE_TEST_SUITE_P(Players, MapPlayThrough,
                         testing::Values(Player{"FinishesAFarmSoon", 3, "map-upgraded", true},
                                         Player{"FinishesAFarmFirst", 1, "map-upgraded"},
                                         Player{"NeverFinishesAFarm", 0, "map-bought"}),
                         [](const auto& info) { return info.param.Name; });

}  // namespace
}  // namespace Tidewell
