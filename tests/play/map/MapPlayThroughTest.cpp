#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "tests/play/Milestones.h"
#include "tests/play/PlayedFarm.h"
#include "tests/play/map/MapLedger.h"
#include "tests/play/map/MapPlayer.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using MapPlayThrough = FarmTest;

// The farms are not played: the first is finished by a script command before the third visit.
TEST_F(MapPlayThrough, APlayerWhoReturnsEveryFourHoursBuysTheMapAndUpgradesEveryKindOfHex) {
  constexpr int MostVisits = 40;
  MapLedger::Totals totals;
  std::set<std::string> reached;
  int visit = 0, visitsToBuyTheMap = 0;
  while (!reached.contains("map-upgraded") && !HasFailure()) {
    ASSERT_LE(++visit, MostVisits);
    const MapLedger::Totals before = totals;
    std::vector<std::string> milestones{"map-first-visit"};
    LaunchOptions options = Options(visit);
    options.ClockAhead = 4 * 3600;
    {
      PlayedMap map(options);
      if (visit == 3) map.FinishFarm();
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
      if (reached.insert(milestone).second) KeepMilestone(milestone, options.Data);
  }
  EXPECT_GE(totals.Repairs, 5);
  std::cout << Format("The map is bought after {0} visits, and one hex of each kind is fully upgraded after {1}.\n",
                      visitsToBuyTheMap, visit);
  for (const auto currency : {Coins, Meta, Money, Crystals})
    std::cout << Format("{0}: {1} earned, {2} spent\n", currency, totals.Earned[currency], totals.Spent[currency]);
}

}  // namespace
}  // namespace Tidewell
