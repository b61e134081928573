#include "framework/core/util/AwaitableExtensions.h"
#include "framework/core/util/EnumExtensions.h"
#include "framework/core/util/StringExtension.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {

enum class Crop { Wheat, Pumpkin };
ENUM_NAMES(Crop, Wheat, Pumpkin)
const char* DescriptionOf(Crop crop) { return crop == Crop::Pumpkin ? "a round one" : nullptr; }

namespace {

using testing::ElementsAre;

TEST(ExponentialBackoffTests, DelaysGrowUpToTheMaximum) {
  auto backoff = New<ExponentialBackoff>(1000, 64000);
  std::vector<std::uint64_t> delays;
  for (int i = 0; i < 9; ++i) delays.push_back(backoff->NextDelay());
  EXPECT_THAT(delays, ElementsAre(500, 1500, 3500, 7500, 15500, 31500, 63500, 64000, 64000));
  for (int i = 0; i < 100; ++i) EXPECT_EQ(backoff->NextDelay(), 64000u);
  backoff->Reset();
  EXPECT_EQ(backoff->NextDelay(), 500u);
}

class RepeatWhileTests : public TestApplication {
 protected:
  Task<> Attempt() {
    ++attempts;
    if (attempts == failsAt) throw std::runtime_error("the shop is closed");
    return {};
  }
  Task<> Repeat(Ref<ExponentialBackoff> backoff = {}) {
    return AwaitableExtensions::RepeatWhile([this] { return Attempt(); }, [this] { return attempts == wanted; }, token,
                                            std::move(backoff));
  }
  int attempts = 0, wanted = 3, failsAt = -1;
  CancellationSource token;
};

TEST_F(RepeatWhileTests, RetriesWithBackoffUntilTheConditionHolds) {
  wanted = 1;
  EXPECT_TRUE(Repeat().IsDone());
  wanted = 4;
  auto series = Repeat(New<ExponentialBackoff>(1000, 64000));
  EXPECT_EQ(attempts, 2);
  Advance(0.45);
  EXPECT_EQ(attempts, 2);
  Advance(0.1);
  EXPECT_EQ(attempts, 3);
  Advance(1.6);
  EXPECT_EQ(attempts, 4);
  EXPECT_TRUE(series.IsDone());
}

TEST_F(RepeatWhileTests, SynchronousAttemptsYieldToTheFrameLoop) {
  wanted = 1'000'000;
  Repeat().Forget();
  Advance(1);
  EXPECT_LT(attempts, 120);
  token.Cancel();
  const int before = attempts;
  Advance(1);
  EXPECT_LE(attempts, before + 1);
}

TEST_F(RepeatWhileTests, ExceptionInAnAttemptEndsTheLoop) {
  failsAt = 2;
  Repeat().Forget();
  Advance(1);
  EXPECT_EQ(attempts, 2);
  EXPECT_THAT(problems, ElementsAre(testing::HasSubstr("the shop is closed")));
}

TEST(TextExtensionTests, DescriptionsFallBackToNamesAndTruncateCountsCharacters) {
  EXPECT_EQ(Utilities::EnumExtensions::ToDescription(Crop::Pumpkin), "a round one");
  EXPECT_EQ(Utilities::EnumExtensions::ToDescription(Crop::Wheat), "Wheat");
  EXPECT_EQ(Utilities::EnumExtensions::ToMemberName(Crop::Pumpkin), "Pumpkin");
  EXPECT_EQ(Utilities::StringExtension::Truncate("Kürbisfeld", 6), "Kürbis");
  EXPECT_EQ(Utilities::StringExtension::Truncate("Kür", 3), "Kür");
}

}  // namespace
}  // namespace Zolt::Core
