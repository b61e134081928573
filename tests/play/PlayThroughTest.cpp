#include "engine/data/Assets.h"
#include "game/GameComponents.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/Farmer.h"
#include "tests/play/Ledger.h"

namespace Tidewell {
namespace {

class PlayThrough : public ::testing::TestWithParam<int> {
 protected:
  PlayThrough() {
    Assets::FindFolder();
    Log::SetQuiet(!_isTold);
    Log::Listen([](LogLevel level, const std::string& line) {
      if (level >= LogLevel::Error) ADD_FAILURE() << line;
    });
  }
  ~PlayThrough() override {
    Log::Listen({});
    Log::SetQuiet(false);
  }
  LaunchOptions Options() const {
    LaunchOptions options;
    options.isHeadless = true;
    options.data = _folder.Path();
    options.seed = static_cast<std::uint32_t>(GetParam());
    return options;
  }

  // QUILLMOOR_TELL=1 tells what the game says, and what the farmer does, second by second.
  const bool _isTold = std::getenv("QUILLMOOR_TELL");
  TemporaryFolder _folder;
};

TEST_P(PlayThrough, FromAnEmptyFolderToTheNextFarm) {
  constexpr int FramesPerSecond = 60, Patience = 40 * 60;
  constexpr double LongestWait = 4 * 60;
  Host host(Options(), {"boot", AddGameComponents});
  Farmer farmer(host);
  Ledger ledger;
  double lastPurchase = 0;
  std::string goods;

  // The next farm has opened when something can be bought there, too.
  for (int frame = 0; frame < Patience * FramesPerSecond && ledger.PurchasesOnFarm(2) == 0; ++frame) {
    host.Frame(1.0f / FramesPerSecond);
    farmer.Play();
    const std::size_t before = ledger.Purchases().size();
    ledger.Watch(host.GetWorld());
    if (frame % FramesPerSecond == 0) {
      if (_isTold) std::printf("%d %s\n", frame / FramesPerSecond, farmer.Tell().c_str());
      if (ledger.Farms() == 1) goods = ledger.Summary();
    }
    for (std::size_t i = before; i < ledger.Purchases().size(); ++i) {
      const auto& purchase = ledger.Purchases()[i];
      std::printf("%5.0f s  %s for %d\n", purchase.time, purchase.what.c_str(), purchase.price);
      EXPECT_LT(purchase.time - std::exchange(lastPurchase, purchase.time), LongestWait);
    }
  }
  std::printf("%5.0f s  %s\n%s", Time::UnscaledNow(), farmer.Tell().c_str(), goods.c_str());
  EXPECT_GT(ledger.PurchasesOnFarm(2), 0);
  EXPECT_THAT(ledger.Faults(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Seed, PlayThrough, testing::Values(1, 2));
// For whoever changes prices: --gtest_also_run_disabled_tests.
INSTANTIATE_TEST_SUITE_P(DISABLED_MoreSeeds, PlayThrough, testing::Range(3, 9));

}  // namespace
}  // namespace Tidewell
