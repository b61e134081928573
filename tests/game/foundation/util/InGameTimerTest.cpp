/*
 * Runs countdowns frame by frame and checks in what order their callbacks are heard. A frame lasts
 * 0.02 s here, so each short duration ends in a known frame. Disposing the subscription that
 * StartTimer returns stops its countdown, even from within a callback.
 */
#include "game/foundation/util/InGameTimer.h"
#include "tests/engine/TestWorld.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;

class InGameTimerTests : public TestWorld {
 protected:
  InGameTimerTests() { timer.Initialize(); }
  ~InGameTimerTests() override { timer.Dispose(); }
  auto Note(std::string what) {
    return [this, what] { heard.push_back(what); };
  }

  InGameTimer timer;
  std::vector<std::string> heard;
};

TEST_F(InGameTimerTests, CompletesInTheFrameOfTheLastUpdate) {
  // 0.03 s takes two frames, leaving 0.01 and then -0.01. The negative rest is still reported
  // before the completion.
  auto text = timer.StartTimer(0.03f, Note("end"), [&](const std::string& left) { heard.push_back(left); });
  std::vector<float> seconds;
  auto number = timer.StartTimer(0.03f, Note("other end"), [&](float left) { seconds.push_back(left); });
  Advance(1);
  EXPECT_THAT(heard, ElementsAre("0s", "0s", "end", "other end"));
  EXPECT_THAT(seconds, ElementsAre(testing::FloatNear(0.01f, 1e-4f), testing::FloatNear(-0.01f, 1e-4f)));
}

// With a float counter, rounding each frame's step would add up to minutes.
TEST_F(InGameTimerTests, MultiDayCountdownDoesNotDrift) {
  constexpr float FourDays = 4 * 86400;
  float left = 0;
  auto countdown = timer.StartTimer(FourDays, {}, [&](float seconds) { left = seconds; });
  // Near 345,600 a float moves in steps of 1/32 s, so taking off 0.02 would really take off
  // 0.03125: 312.5 s after 10,000 frames instead of 200.
  for (int i = 0; i < 10'000; ++i) Advance(Frame);
  EXPECT_NEAR(left, FourDays - 200, 0.1);
}

TEST_F(InGameTimerTests, CallbacksMayStartAndStopCountdowns) {
  Subscription stopped, own, late, next;
  // Stopping an earlier timer must not make the next one skip its update.
  stopped = timer.StartTimer(0.03f, Note("never"));
  auto stopping = timer.StartTimer(0.01f, [&] {
    heard.push_back("stopping");
    stopped.Dispose();
    late = timer.StartTimer(0.01f, Note("started and ended in this frame"));
  });
  next = timer.StartTimer(0.01f, Note("next"));
  // The update callback disposes its own timer in the very frame in which it would complete, so
  // the completion is dropped.
  own = timer.StartTimer(0.01f, Note("never"), [&](float) { own.Dispose(); });
  Advance(Frame);
  EXPECT_THAT(heard, ElementsAre("stopping", "next", "started and ended in this frame"));
  Advance(1);
  EXPECT_EQ(heard.size(), 3u);
}

TEST_F(InGameTimerTests, ThrowingCallbackHoldsUpNoTimer) {
  // Throws in each of its three updates and must still complete, one frame after the other timer.
  auto failing =
      timer.StartTimer(0.05f, Note("failing"), [](float) { throw std::runtime_error("a callback's fault"); });
  auto next = timer.StartTimer(0.03f, Note("next"));
  Log::SetQuiet(true);
  Advance(1);
  Log::SetQuiet(false);
  EXPECT_THAT(heard, ElementsAre("next", "failing"));
}

TEST_F(InGameTimerTests, TimerThatRestartsItselfLetsTheFrameEnd) {
  int completions = 0;
  Subscription countdown;
  std::function<void()> restart = [&] {
    if (++completions < 1000) countdown = timer.StartTimer(0, restart);
  };
  countdown = timer.StartTimer(0, restart);
  Advance(Frame);
  // The countdown from before the frame ends, and so does the one it starts. The third waits for
  // the next frame, or zero-length restarts would keep one frame busy until the limit of 1000.
  EXPECT_EQ(completions, 2);
  Advance(Frame);
  EXPECT_EQ(completions, 4);
}

}  // namespace
}  // namespace Tidewell
