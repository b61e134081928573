/*
 * Compares a model's simplified shapes made on a background thread with those an identical model
 * gets directly when asked.
 */
#include "engine/model/Shapes.h"
#include "engine/view/DetailLevels.h"

#include <thread>

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(DetailLevels, ModelIsWholeUntilABackgroundThreadHasSimplifiedItAndThenAsSimpleAsAnyOther) {
  constexpr float Tolerance = 0.05f;
  const Model ball("Ball", MakeBall(1, {1, 1, 1}, 40)), other("Other", MakeBall(1, {1, 1, 1}, 40));
  const size_t simplified = DetailLevels::Of(other, {}).Shaded(Tolerance).Indices.size();
  ASSERT_LT(simplified, other.Shape().Indices.size());

  DetailLevels& levels = DetailLevels::Of(ball, {});
  // Only the first call starts work; the second finds it under way and returns false.
  EXPECT_TRUE(levels.PrepareInBackground());
  EXPECT_FALSE(levels.PrepareInBackground());
  // Until the thread's result is in use, the whole shape is handed out. The loop below asks
  // through Of again on each try and ends once the index count matches the other ball's.
  EXPECT_EQ(levels.Shaded(Tolerance).Indices.size(), ball.Shape().Indices.size());
  while (DetailLevels::Of(ball, {}).Shaded(Tolerance).Indices.size() != simplified) std::this_thread::yield();
  EXPECT_EQ(levels.Shadow(Tolerance).Indices, DetailLevels::Of(other, {}).Shadow(Tolerance).Indices);

  const auto shortLived = std::make_unique<Model>("Short-lived", MakeBall(1, {1, 1, 1}, 40));
  DetailLevels::Of(*shortLived, {}).PrepareInBackground();  // destroyed while the thread works
}

}  // namespace
}  // namespace Engine
