#include "engine/core/Time.h"
#include "engine/platform/AtomicFile.h"
#include "tests/play/PlayedFarm.h"

namespace Tidewell {
namespace {

class PlayThrough : public FarmTest, public ::testing::WithParamInterface<int> {};

TEST_P(PlayThrough, BotReachesTheSecondFarmWithBalancedBooks) {
  constexpr double Patience = 40 * 60, LongestWait = 4 * 60;
  PlayedFarm game(Options(GetParam()));
  const Ledger& ledger = game.Ledger;
  std::size_t told = 0;
  double lastPurchase = 0;
  std::string goods;

  // Play until the first purchase on the second farm.
  while (ledger.PurchasesOnFarm(2) == 0 && Time::UnscaledNow() < Patience) {
    game.Play(1);
    if (std::getenv("QUILLMOOR_TELL")) std::printf("%.0f %s\n", Time::UnscaledNow(), game.Farmer.Tell().c_str());
    if (ledger.Farms() == 1) goods = ledger.Summary();
    for (; told < ledger.Purchases().size(); ++told) {
      const auto& purchase = ledger.Purchases()[told];
      std::printf("%5.0f s  %s for %d\n", purchase.Time, purchase.What.c_str(), purchase.Price);
      EXPECT_LT(purchase.Time - std::exchange(lastPurchase, purchase.Time), LongestWait);
    }
  }
  std::printf("%5.0f s  %s\n%s", Time::UnscaledNow(), game.Farmer.Tell().c_str(), goods.c_str());
  EXPECT_GT(ledger.PurchasesOnFarm(2), 0);
  EXPECT_THAT(ledger.Faults(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Seed, PlayThrough, testing::Values(1, 2));
// Run these after changing prices: --gtest_also_run_disabled_tests.
INSTANTIATE_TEST_SUITE_P(DISABLED_MoreSeeds, PlayThrough, testing::Range(3, 9));

// Three workers, two cash boxes, and a bot that keeps abandoning its jobs.
TEST_F(FarmTest, NoGoodsOrMoneyAreLostWithWorkersAndAnErraticPlayer) {
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({
    "RxBoughtObjects": ["Farm1/Well", "Farm1/WheatField", "Farm1/Desk1", "Farm1/PumpkinField", "Farm1/Desk2"],
    "GalleriesProgress": {
      "Farm1/WheatField": {"UpgradesProgress": {"FarmGardensCount": {"Value": 3}, "FarmGardenGrowthTime": {"Value": 3}}},
      "Farm1/PumpkinField": {"UpgradesProgress": {"FarmGardensCount": {"Value": 3}, "FarmGardenGrowthTime": {"Value": 2}}},
      "MarketGallery": {"UpgradesProgress": {
        "WorkersCount": {"Value": 3}, "WorkersCapacity": {"Value": 2}, "WorkersSpeed": {"Value": 2}}}},
    "PlayerUpgradesSaveData": {"MovementSpeedProgress": {"Value": 2}, "ProductsCapacityProgress": {"Value": 2}}
  })");
  // Keeps the earnings goal out of reach, so that the bot stays on this farm.
  AtomicFile::Write(File("profiles/GoalsProfile.json"), R"({"AccumulatedCurrencies": {"Money": {"Value": -1000000}}})");
  PlayedFarm game(Options());
  game.Farmer.LoseHisHead();
  game.Play(15 * 60);
  std::printf("%s", game.Ledger.Summary().c_str());
  EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
}

}  // namespace
}  // namespace Tidewell
