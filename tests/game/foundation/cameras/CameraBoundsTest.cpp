/*
 * Checks how a camera view is shifted so that it stays within a level's bounds. ViewOf builds the
 * bounds from JSON, aims a view at the target and adds the correction; the tests then project
 * points between ground and viewport to see where edges and target end up. Viewport coordinates
 * run from 0 to 1 with y upwards, and bounds are given as x and z on the ground.
 */
#include "game/foundation/cameras/CameraBounds.h"
#include "tests/engine/ui/TestScreen.h"

namespace Tidewell {
namespace {

class CameraBoundsTest : public TestScreen {
 protected:
  // Width divided by height, about 0.46, so the view is much narrower than it is high.
  static constexpr float Aspect = 1080.f / 2340;

  // The farm's camera, following `target` within `bounds`.
  CameraView ViewOf(glm::vec3 target, const std::string& bounds, float distance = 40) {
    ComponentRegister::Add<CameraBounds>();
    // Has to come before Current is asked, which then refers to the bounds just shown.
    Show(R"({ "components": { "CameraBounds": )" + bounds + " } }");
    CameraView view = CameraView::LookingAt(target, distance, 50);
    // Correction returns an offset to the position; the direction of the view stays as it was.
    view.Position += CameraBounds::Current()->Correction(view, Aspect, target);
    return view;
  }
  const std::string _large = R"({ "_minimum": [-20, -30], "_maximum": [20, 30] })";
};

TEST_F(CameraBoundsTest, FarFromTheEdgesTheTargetIsCentred) {
  const glm::vec2 seen = ViewOf({3, 0, 4}, _large).WorldToViewport({3, 0, 4}, Aspect);
  EXPECT_LT(glm::distance(seen, glm::vec2(0.5f)), 0.001f);
}

TEST_F(CameraBoundsTest, InACornerTheEdgesStopAtTheScreenSideAndAboveTheBottomBar) {
  // The target is 3 units from the right edge and 3 from the lower one, too close to be centred.
  // The right edge then meets the screen side, and the lower edge stops at 0.15 of the height.
  const CameraView view = ViewOf({17, 0, -27}, _large);
  EXPECT_NEAR(view.ViewportToPlane({1, 0.5f}, 0, Aspect).x, 20, 0.01f);
  EXPECT_NEAR(view.WorldToViewport({17, 0, -30}, Aspect).y, 0.15f, 0.001f);
}

TEST_F(CameraBoundsTest, LeanShowsATargetBelowItsLimitHigherOnTheScreenButNothingBeyondTheEdge) {
  const std::string leaning = R"({ "_minimum": [-20, -30], "_maximum": [20, 30], "_leanBelowZ": 5 })";
  // Both distances must give the same row, so the lean is a share of the screen and not a length
  // on the ground.
  for (const float distance : {40.f, 15.f}) {
    const auto row = [&](float z) { return ViewOf({0, 0, z}, leaning, distance).WorldToViewport({0, 0, z}, Aspect).y; };
    EXPECT_NEAR(row(4), 0.64f, 0.001f) << distance;
    EXPECT_NEAR(row(12), 0.5f, 0.001f) << distance;
  }
  // Near the lower edge the bounds win: the lean would show more ground below, so it is dropped
  // and the position equals that without a lean.
  EXPECT_EQ(ViewOf({0, 0, -27}, leaning).Position, ViewOf({0, 0, -27}, _large).Position);
}

TEST_F(CameraBoundsTest, LevelSmallerThanTheViewDoesNotScroll) {
  const std::string small = R"({ "_minimum": [-3, -6], "_maximum": [3, 6] })";
  EXPECT_LT(glm::distance(ViewOf({-2, 0, -5}, small).Position, ViewOf({2, 0, 5}, small).Position), 0.001f);
}

// The annex continues the main area downwards from z = -10 to -30, for x from 10 to 20. A target
// at x = 0 must not reveal it.
TEST_F(CameraBoundsTest, AnnexIsShownOnlyToATargetThatIsNear) {
  const std::string bounds = R"({ "_minimum": [-20, -10], "_maximum": [20, 30],
                                  "_annexes": [{ "Minimum": [10, -30], "Maximum": [20, -10] }] })";
  const auto lowestSeen = [&](glm::vec3 target) {
    return ViewOf(target, bounds).ViewportToPlane({0.5f, 0.15f}, 0, Aspect).z;
  };
  EXPECT_NEAR(lowestSeen({0, 0, -8}), -10, 0.01f);
  EXPECT_NEAR(lowestSeen({14, 0, -27}), -30, 0.01f);
  // The view must not jump on the way.
  for (float z = -2, last = lowestSeen({14, 0, z}); z > -14; z -= 0.1f) {
    const float seen = lowestSeen({14, 0, z});
    // The lowest visible z has 20 units to travel while the target moves about 12. A step of 0.1
    // may therefore shift the view by more than 0.1, but not by a leap.
    EXPECT_LT(std::abs(seen - last), 0.7f) << z;
    last = seen;
  }
}

TEST_F(CameraBoundsTest, ViewIsFittedToARoomAndDoesNotScrollUpAndDownInIt) {
  const std::string bounds = R"({ "_minimum": [-20, -30], "_maximum": [20, 30],
                                  "_rooms": [{ "Minimum": [-5, -4], "Maximum": [5, 4], "Bottom": -6, "Top": 6 }] })";
  const auto rowOfTheMiddle = [&](glm::vec3 target) {
    return ViewOf(target, bounds).WorldToViewport({0, 0, 0}, Aspect).y;
  };
  const float row = rowOfTheMiddle({0, 0, 0});
  EXPECT_NEAR(rowOfTheMiddle({0, 0, 4}), row, 0.001f);
  EXPECT_NEAR(rowOfTheMiddle({0, 0, -4}), row, 0.001f);
  // A target at z = 9.5 is beyond the room and its Top of 6, so the view must match the one for
  // bounds that have no room.
  EXPECT_NEAR(rowOfTheMiddle({0, 0, 9.5f}), ViewOf({0, 0, 9.5f}, _large).WorldToViewport({0, 0, 0}, Aspect).y, 0.001f);
}

TEST_F(CameraBoundsTest, TargetOutsideTheBoundsStaysOnScreen) {
  // Holding the view at the bounds would lose these targets, the first of which is 20 units past
  // the right edge. Here the visibility of the target comes before the bounds.
  for (const glm::vec3 target : {glm::vec3(40, 0, 0), glm::vec3(-40, 0, -60), glm::vec3(0, 0, 60)}) {
    const glm::vec2 seen = ViewOf(target, _large).WorldToViewport(target, Aspect);
    EXPECT_TRUE(seen.x > 0.1f && seen.x < 0.9f && seen.y > 0.15f && seen.y < 0.8f) << seen.x << " " << seen.y;
  }
}

}  // namespace
}  // namespace Tidewell
