#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "tests/play/mall/KeptMall.h"

namespace Tidewell {
namespace {

using testing::IsEmpty;

constexpr double Minutes = 60;

class MallPlayThrough : public MallTest {};

TEST_F(MallPlayThrough, FromAnEmptyFolderTheCityMallIsFinishedAtAGoodPace) {
  KeptMall mall(Options());
  EXPECT_TRUE(mall.PlayUntil([&] { return mall.HasTakenAllGoals(); }, std::atof(std::getenv("MIN")) * Minutes)) << mall.Keeper.Tell();
  std::cout << mall.Timeline();
  EXPECT_THAT(mall.Ledger.Faults(), IsEmpty());
}

}  // namespace
}  // namespace Tidewell
