#include "engine/host/LaunchOptions.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(LaunchOptionsTest, ClockTakesADateOrAPossibleNumberOfSeconds) {
  std::string error;
  for (const char* time : {"2026-06-15T12:00:00Z", "+0", "+3600", "+1.5"})
    EXPECT_TRUE(LaunchOptions::Parse({"--clock", time}, error)) << time;
  for (const char* time : {"", "+", "+nan", "+inf", "+-inf", "+1e300", "+-5", "+5s"})
    EXPECT_FALSE(LaunchOptions::Parse({"--clock", time}, error)) << time;
}

}  // namespace
}  // namespace Engine
