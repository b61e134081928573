/*
 * Plays the farm, the mall and the map with failing subscribers, by wrapping their usual fixtures
 * in WithFaults. It collects the fault messages from the log and compares them with those thrown,
 * so an exception that was swallowed silently shows up. Other errors in the log fail the test,
 * apart from one known message.
 */
#include "tests/play/ListenerFaults.h"

#include "tests/play/farm/PlayedFarm.h"
#include "tests/play/mall/AutoplayedMall.h"
#include "tests/play/map/MapLedger.h"
#include "tests/play/map/MapPlayer.h"

// In each mode, every kind of subscriber fails once at a random moment. The game must go on, with balanced books.
namespace Tidewell {
namespace {

using testing::IsEmpty;

constexpr double Minutes = 60;

template <class TTest>
class WithFaults : public TTest {
 protected:
  WithFaults() {
    Log::Listen([this](LogLevel level, const std::string& line) {
      if (line.starts_with("listener fault"))
        _logged.push_back(line);
      else if (level >= LogLevel::Error && line.find("Not implemented properly") == line.npos)
        ADD_FAILURE() << line;
    });
  }
  void ExpectEachIsLoggedByName() const {
    std::cout << faults.Thrown().size() << " subscribers have failed.\n";
    EXPECT_GT(faults.Thrown().size(), 10u);
    // The messages are compared in order. Stopping here on unequal sizes keeps the index below
    // within both lists.
    ASSERT_EQ(_logged.size(), faults.Thrown().size());
    for (std::size_t i = 0; i < _logged.size(); ++i)
      EXPECT_TRUE(_logged[i].starts_with(faults.Thrown()[i] + " (in the subscriber ")) << _logged[i];
  }

  // As a member of the fixture, it exists before the test body creates a game, so subscribers that
  // run while it loads can fail, too.
  const ListenerFaults faults{ListenerFaults::Once};

 private:
  std::vector<std::string> _logged;
};

using FarmWithFaults = WithFaults<FarmTest>;
using MallWithFaults = WithFaults<MallTest>;

TEST_F(FarmWithFaults, IsFinishedWithBalancedBooks) {
  PlayedFarm game(Options());
  game.FramesPerSecond = 30;
  EXPECT_TRUE(game.PlayUntil([&] { return game.Ledger.Farms() == 2; }, 45 * Minutes)) << game.Farmer.Tell();
  EXPECT_THAT(game.Ledger.Faults(), IsEmpty());
  ExpectEachIsLoggedByName();
}

TEST_F(MallWithFaults, IsFinishedWithBalancedBooks) {
  AutoplayedMall mall(Options());
  const auto isFinished = [&] { return mall.CompletedShops() == 9 && mall.HasTakenAllGoals(); };
  EXPECT_TRUE(mall.PlayUntil(isFinished, 45 * Minutes)) << mall.Keeper.Tell();
  mall.Keeper.Spends = false;
  // The condition never holds, so 35 more seconds pass without spending before the books are read.
  mall.PlayUntil([] { return false; }, 35);
  EXPECT_THAT(mall.Ledger.Faults(), IsEmpty());
  ExpectEachIsLoggedByName();
}

TEST_F(FarmWithFaults, MapIsBoughtHexByHexAndCollected) {
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 500})");
  MapLedger::Totals totals;
  // The faults outlast all four visits, so a kind of subscriber that has failed in one doesn't
  // fail again in a later one.
  for (int visit = 1; visit <= 4; ++visit) {
    const MapLedger::Totals before = totals;
    LaunchOptions options = Options(visit);
    options.ClockAhead = 4 * 3600;
    PlayedMap map(options);
    map.OpenMap();
    const MapLedger ledger(map, totals);
    MapPlayer(map).Visit();
    EXPECT_GT(totals.Purchases + totals.Upgrades, before.Purchases + before.Upgrades) << "visit " << visit;
  }
  ExpectEachIsLoggedByName();
}

}  // namespace
}  // namespace Tidewell
