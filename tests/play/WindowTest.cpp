#include "tests/play/PlayedGame.h"

namespace Tidewell {
namespace {

const std::string Farm = "until 30 Show panel GameScreen\nwait 2\n";

TEST_F(PlayedGame, EscapeClosesThePopupAndLeavesTheHudAlone) {
  const std::string open = "tap Settings\nuntil 2 Show panel Settings\nwait 1\n";
  // The second Escape finds no popup; opening the settings again shows that the HUD is still there.
  Play(Farm + open + "key Escape\nuntil 2 Hide panel Settings\nwait 1\nkey Escape\nwait 1\n" + open);
}

TEST_F(PlayedGame, FirstScreenIsWithinTheTriangleAndDrawCallBudgets) {
  const std::string said = Play(Farm + "print triangles\nprint drawcalls\n", {"--size", "424x918"});
  EXPECT_THAT(Printed(said, "triangles"),
              testing::ElementsAre(testing::AllOf(testing::Gt(10'000), testing::Lt(120'000))));
  EXPECT_THAT(Printed(said, "drawcalls"), testing::ElementsAre(testing::Lt(120)));
}

}  // namespace
}  // namespace Tidewell
