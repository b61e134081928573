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
  constexpr int FramesPerSecond = 60, Patience = 60 * 60;
  constexpr double LongestWait = 4 * 60;
  Host host(Options(), {"boot", AddGameComponents});
  Farmer farmer(host);
  Ledger ledger;
  std::size_t told = 0;
  double lastPurchase = 0;

  for (int frame = 0; frame < Patience * FramesPerSecond && ledger.Farms() < 2; ++frame) {
    host.Frame(1.0f / FramesPerSecond);
    farmer.Play();
    ledger.Watch(host.GetWorld());
    if (getenv("SHOT") && frame == 60 * atoi(getenv("SHOT"))) host.SavePicture("/tmp/shot.png");
    if (_isTold && frame % FramesPerSecond == 0) std::printf("%d %s\n", frame / FramesPerSecond, farmer.Tell().c_str());
    for (; told < ledger.Purchases().size(); ++told) {
      const auto& purchase = ledger.Purchases()[told];
      std::printf("%5.0f s  %s for %d\n", purchase.time, purchase.what.c_str(), purchase.price);
      EXPECT_LT(purchase.time - std::exchange(lastPurchase, purchase.time), LongestWait);
    }
  }
  std::printf("%5.0f s  %s\n%s", Time::UnscaledNow(), farmer.Tell().c_str(), ledger.Summary().c_str());
  EXPECT_EQ(ledger.Farms(), 2) << "the next farm never opened";
  EXPECT_THAT(ledger.Faults(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Seed, PlayThrough, testing::Values(1, 2));
// For whoever changes prices: --gtest_also_run_disabled_tests.
INSTANTIATE_TEST_SUITE_P(DISABLED_MoreSeeds, PlayThrough, testing::Range(3, 9));

}  // namespace
}  // namespace Tidewell
