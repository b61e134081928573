#include "engine/core/Log.h"

#include "tests/engine/platform/LogLines.h"

namespace Engine {
namespace {

TEST(Log, AnErrorThatRepeatsWithoutEndIsDroppedButOtherLinesAreNot) {
  const LogLines log;
  for (int frame = 0; frame < 100; ++frame) {
    Log::Error("no ground");
    Log::Info("saved");
  }
  Log::Error("no seeds");

  EXPECT_EQ(std::ranges::count(log.Get(), "no ground"), 20);
  EXPECT_EQ(std::ranges::count(log.Get(), "saved"), 100);
  EXPECT_EQ(log.Get().back(), "no seeds");
}

}  // namespace
}  // namespace Engine
