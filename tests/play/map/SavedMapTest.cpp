/*
 * Opens the map from saves left by killed games, by time away or by hand-written profile sections,
 * and checks that play can go on from there. A test first produces the save with PlayAndKill,
 * PutSave or an ordinary run, then calls OpenMap and compares states and balances. Several go on
 * to buy hexes or tap them, because a map can load with plausible values and still be stuck.
 */
#include "tests/play/map/MapTest.h"

namespace Tidewell {
namespace {

using namespace MapCells;

class SavedMap : public MapTest {
 protected:
  int BoughtCount() { return map->Get<MetaMapProgressProfile>().HexMapState.TotalHexesBoughtCount.Get(); }
};

TEST_F(SavedMap, AKillDuringAPurchaseKeepsTheHexAndItsPayment) {
  PlayAndKill([&] {
    Tap(Farm);
    Tap(Road);
  });
  OpenMap();
  EXPECT_EQ(StateOf(Road), HexState::Bought);
  EXPECT_EQ(map->Balance(Coins), 85);
  EXPECT_LT(CoinsIn(Farm), 10) << "the initial amount is given once";
  BuyHexes(1);
}

TEST_F(SavedMap, AKillDuringAnUnlockLeavesTheNextRegionOnSale) {
  // The pauses put the kill at different moments of the unlock that follows the region's last
  // purchase. That no hex can be bought after the pause shows that the unlock has not ended yet.
  for (const double seconds : {0.0, 2.0, 3.0}) {
    SCOPED_TRACE(seconds);
    PlayAndKill([&] {
      Give(Coins, 5000);
      BuyHexes(HexesOnSaleInFirstRegion);
      map->Wait(seconds);
      EXPECT_FALSE(MapPlayer(*map).BuyCheapestHex()) << "the unlock is already over";
    });
    OpenMap();
    EXPECT_EQ(map->Get<MetaMapProgressProfile>().HexMapState.CurrentActiveRegionIndex, 1);
    EXPECT_EQ(BoughtCount(), HexesOnSaleInFirstRegion);
    BuyHexes(2);
  }
}

TEST_F(SavedMap, AKillDuringABreakdownKeepsItAndItsRepairIsRewardedOnce) {
  PlayAndKill([&] {
    Give(Coins, 5000);
    BuyHexes(7);
    EXPECT_TRUE(map->WaitUntil([&] { return map->BrokenHex(); }, 30));
    BuyHexes(1);  // saves
  });
  OpenMap();
  ASSERT_TRUE(map->BrokenHex());
  MapPlayer(*map).RepairBrokenHex();
  EXPECT_FALSE(map->BrokenHex());
  // Loading once more shows whether the repair itself was saved; a second reward would raise the
  // balance above 12.
  OpenMap();
  EXPECT_FALSE(map->BrokenHex());
  EXPECT_EQ(map->Balance(Meta), 12);
}

TEST_F(SavedMap, ABreakdownOfAHexThatIsNotThereIsDroppedAndOthersFollow) {
  PutSave(
      "ActivitiesProfile",
      R"({"HexBreakdownProfileData": {"HexType": {"Value": "Road"}, "HexGridCellPos": {"x": 40, "y": 1, "z": 0}}})");
  std::vector<std::string> errors;
  Log::Listen([&](LogLevel level, const std::string& line) {
    if (level >= LogLevel::Error) errors.push_back(line);
  });
  OpenMap();
  Give(Coins, 5000);
  BuyHexes(7);
  EXPECT_TRUE(map->WaitUntil([&] { return map->BrokenHex(); }, 30));
  // The game ends while the listener is still set, so errors at closing count too. The listener
  // refers to a local vector and has to be replaced before that goes out of scope.
  map.reset();
  Log::Listen({});
  EXPECT_EQ(errors.size(), 1u);
}

TEST_F(SavedMap, TheTimeAwayIsCreditedBetweenNothingAndTheCapacity) {
  constexpr double Day = 24 * 3600;
  for (const auto& [secondsAway, coins] : {std::pair{300.0, 50}, {-Day, 0}, {365 * Day, 100}}) {
    SCOPED_TRACE(secondsAway);
    OpenMap(3600);
    // The tap takes out what the farm has gathered so far, so the coins found after the second
    // opening come from the time away alone.
    Tap(Farm);
    OpenMap(secondsAway);
    EXPECT_EQ(CoinsIn(Farm), coins);

    // At 50 coins in 300 seconds, 61 seconds add 10: the three cases collect 60, 10 and, cut off
    // at the capacity, 100.
    map->Wait(61);
    const int balance = map->Balance(Coins);
    Tap(Farm);
    EXPECT_EQ(map->Balance(Coins), balance + std::min(coins + 10, 100));
  }
}

TEST_F(SavedMap, ASleepWithTheMapOpenIsCreditedLikeTheSameTimeClosed) {
  constexpr double Seconds = 400;
  const auto tapAndReturn = [&](const std::function<void()>& beAway) {
    Tap(Farm);
    beAway();
    return CoinsIn(Farm);
  };
  OpenMap();
  const int closed = tapAndReturn([&] { OpenMap(Seconds); });
  const int asleep = tapAndReturn([&] {
    map->Sleep(Seconds);
    map->OpenMap();
  });
  // Two results near zero would agree as well, hence the lower bound; at 50 coins in 300 seconds,
  // 400 seconds give about 66.
  EXPECT_GT(closed, 60);
  EXPECT_NEAR(asleep, closed, 1);  // the visits take different times
}

TEST_F(SavedMap, ASaveThatDoesNotFitTheMapContinuesWithSomethingOnSale) {
  struct Case {
    const char* Name;
    int Cluster, Region, Area;
    std::vector<int> States;
  };
  for (const Case& saved : std::vector<Case>{{"more hexes than the area", 0, 0, 1, {2, 3, 2, 2, 3, 3, 3, 3}},
                                             {"fewer hexes than the area", 0, 0, 1, {3}},
                                             {"only bought hexes", 0, 0, 1, {3, 3, 3, 3}},
                                             {"no hex on sale", 0, 0, 1, {1, 1, 1, 1}},
                                             {"area after the last", 0, 0, 9, {3, 2}},
                                             {"region after the last", 0, 5, 0, {}},
                                             {"negative position", -1, -1, -1, {}}}) {
    SCOPED_TRACE(saved.Name);
    // Destruction saves, so the run of the previous case has to end before the new section is
    // written, or it would overwrite it.
    map.reset();
    std::string states;
    for (const int state : saved.States)
      states += (states.empty() ? "" : ",") + ("{\"State\":" + std::to_string(state) + "}");
    PutSave(
        "MetaMapProgressProfile",
        "{\"HexMapState\": {" +
            Format(R"("CurrentActiveClusterIndex": {0}, "CurrentActiveRegionIndex": {1}, "CurrentActiveAreaIndex": {2},
                          "CurrentHexesStatesInArea": [{3}], "IsInitialStateWasSetup": true)",
                   saved.Cluster, saved.Region, saved.Area, states) +
            "}}");
    OpenMap();
    Give(Coins, 5000);
    BuyHexes(2);
  }
}

TEST_F(SavedMap, RecordsWithoutProductionOrBeyondTheLastLevelStillOpenTheirPopup) {
  PutSave("MetaMapProgressProfile", R"({
      "HexMapState": {"CurrentActiveClusterIndex": 7, "IsInitialStateWasSetup": true},
      "MallHexesProgress": [{"CurrentRangeIndex": 40, "LastProductionStartTime": "2020-01-01T00:00:00Z"}, {}, {}, {}, {}],
      "ShopHexesProgress": [{"CurrentLevelIndex": 40}],
      "StockHexesProgressNew": [{"CurrentRangeIndex": {"Value": 40}}]})");
  OpenMap();
  EXPECT_TRUE(MapPlayer(*map).IsMapBought());
  for (const glm::ivec2 cell : {Farm, Bakery, Stock}) {
    Tap(cell);
    map->Wait(1);
    // Tap returns false for an element that cannot be tapped, so a popup that has not opened fails
    // here.
    EXPECT_TRUE(map->Tap("Window/Close"));
    map->Wait(1);
  }
  EXPECT_EQ(map->Balance(Coins), 0);
}

}  // namespace
}  // namespace Tidewell
