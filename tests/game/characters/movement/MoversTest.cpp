#include "engine/motion/Animator.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/movement/MoveToTargetDebugger.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class MoversTest : public TestYard {
 protected:
  // Cancellation source and completion count of one RunAsync call.
  struct Walk : Object {
    int ends = 0;
    CancellationSource stop;
  };
  static Task<> Follow(Ref<Walk> walk, Ref<AutoNavigationCharacterMover> mover, glm::vec3 target) {
    co_await mover->RunAsync(target, walk->stop);
    ++walk->ends;
  }
  Ref<Walk> Send(BaseCharacter& character, glm::vec3 target) {
    auto walk = New<Walk>();
    Follow(walk, character.Owner().Get<AutoNavigationCharacterMover>(), target).Forget();
    return walk;
  }
};

TEST_F(MoversTest, AvoidsAWallAndStopsAtTheTargetAtAnyFrameRate) {
  AddWall({0, 0, 5}, {6, 2, 0.5f});
  const glm::vec3 target(0, 0, 10);
  for (const float frame : {1 / 60.0f, 0.1f, 0.3f}) {
    auto& worker = AddWorker();
    auto walk = Send(worker, target);
    EXPECT_TRUE(worker.RxIsMove());
    float seconds = 0;
    for (; walk->ends == 0 && seconds < 10; seconds += frame) {
      world->Advance(frame);
      EXPECT_THAT(world->GetPhysics().At(worker.CurrentPosition()), IsEmpty()) << "walks through the wall";
    }
    EXPECT_NEAR(seconds, 12 / 3.0f, 0.6f + frame) << "12 units at 3 a second; frames of " << frame;
    EXPECT_LT(glm::distance(worker.CurrentPosition(), target), 0.03f);
    EXPECT_FALSE(worker.RxIsMove());
    EXPECT_EQ(worker.Velocity(), glm::vec3(0));
  }
}

TEST_F(MoversTest, RecalculatingAfterAWallIsRemovedTakesTheShorterPath) {
  auto& wall = AddWall({0, 0, 5}, {20, 2, 0.5f});
  auto& worker = AddWorker();
  auto walk = Send(worker, {0, 0, 10});
  Advance(1);
  EXPECT_GT(std::abs(worker.CurrentPosition().x), 2) << "on the long way round";
  wall.SetActive(false);
  worker.RecalculateRote();
  Advance(3.6);
  EXPECT_EQ(walk->ends, 1);
  EXPECT_LT(glm::distance(worker.CurrentPosition(), glm::vec3(0, 0, 10)), 0.03f);
}

TEST_F(MoversTest, WalkerLeansIntoATurnAndStandsUprightOnAStraightPath) {
  auto& worker = AddWorker();
  const SceneObject& body = *worker.Owner().Find("Body");
  const auto leanOf = [&] { return glm::degrees(glm::angle(body.LocalRotation())); };
  auto walk = Send(worker, {10, 0, 0});
  Advance(0.1);
  EXPECT_GT(leanOf(), 1) << "turns from z to x";
  EXPECT_LT(body.LocalRotation().z, 0) << "to the inside, which is on the right";
  Advance(1.5);
  EXPECT_LT(leanOf(), 0.1f);
  EXPECT_EQ(walk->ends, 0);
}

TEST_F(MoversTest, WalkerSwitchedOffInATurnStandsUprightWhenSwitchedOn) {
  auto& worker = AddWorker();
  const SceneObject& body = *worker.Owner().Find("Body");
  auto walk = Send(worker, {10, 0, 0});
  Advance(0.1);
  ASSERT_GT(glm::degrees(glm::angle(body.LocalRotation())), 1);
  walk->stop.Cancel();
  worker.Owner().SetActive(false);
  Advance(0.1);
  worker.Owner().SetActive(true);
  Advance(1);
  EXPECT_LT(glm::degrees(glm::angle(body.LocalRotation())), 0.1f);
}

TEST_F(MoversTest, AnimationFollowsAChangeOfSpeedDuringAWalk) {
  auto& worker = AddWorker();
  const Animator& animator = *worker.Owner().GetInChildren<Animator>();
  Send(worker, {0, 0, 20});
  for (const float speed : {3.0f, 4.0f, 5.0f}) {
    worker.SetMoveSpeed(speed);
    Advance(0.2);
    EXPECT_NEAR(animator.GetFloat("moveSpeed"), (speed - 2) / 3.5f, 0.01f) << "2 to 5.5 units a second give 0 to 1";
  }
}

TEST_F(MoversTest, CancelledMoveEndsAtOnceWithoutCallingEndMove) {
  auto& worker = AddWorker();
  auto first = Send(worker, {0, 0, 10});
  Advance(1);
  first->stop.Cancel();
  auto second = Send(worker, {5, 0, 3});
  Advance(Frame);
  EXPECT_EQ(first->ends, 1);
  EXPECT_TRUE(worker.RxIsMove());
  Advance(2);
  EXPECT_EQ(second->ends, 1);
  EXPECT_LT(glm::distance(worker.CurrentPosition(), glm::vec3(5, 0, 3)), 0.03f) << "the second walk was disturbed";

  auto last = Send(worker, {0, 0, 0});
  worker.Owner().Get<AutoNavigationCharacterMover>()->Dispose();
  Advance(Frame);
  EXPECT_EQ(last->ends, 1);
  EXPECT_TRUE(worker.RxIsMove());
}

TEST_F(MoversTest, MoveWithoutAPathLogsAnErrorAndEndsInTheNextFrame) {
  auto& worker = AddWorker({100, 0, 0});
  auto walk = Send(worker, {0, 0, 0});
  EXPECT_EQ(walk->ends, 0);
  Advance(Frame);
  EXPECT_EQ(walk->ends, 1);
  EXPECT_FALSE(worker.RxIsMove());
  EXPECT_THAT(problems, testing::Contains(HasSubstr("There is no way for")));
}

TEST_F(MoversTest, PlayerFollowsTheJoystickAtTheCurrentSpeed) {
  auto& player = AddPlayer();
  const auto& isMoving = player.Owner().Get<SimpleInputCharacterMover>()->IsMoving();
  Push({1, 1});  // longer than 1, so it is clamped
  Advance(1);
  EXPECT_TRUE(isMoving);
  EXPECT_NEAR(glm::length(player.CurrentPosition()), 4, 0.1f);
  EXPECT_NEAR(player.Owner().Forward().x, std::sqrt(0.5f), 0.01f) << "looks where it goes";
  Push({0, -0.001f});
  Advance(Frame);
  EXPECT_TRUE(isMoving);
  Push({0, 0});
  const glm::vec3 place = player.CurrentPosition();
  Advance(0.5);
  EXPECT_FALSE(isMoving);
  EXPECT_EQ(player.CurrentPosition(), place);
  stats.Speed = 8;
  Push({0, -0.5f});
  Advance(1);
  EXPECT_NEAR(glm::distance(player.CurrentPosition(), place), 4, 0.1f) << "half a push at twice the speed";
}

TEST_F(MoversTest, AWalkStartsOneStepSound) {
  AddPlayer();
  Push({0, 1});
  Advance(1);
  // The yard has no sounds, and the service reports each that is to be played.
  EXPECT_EQ(std::ranges::count(problems, "[ERROR][Audio]: There is no sound GameSounds.PlayerSteps"), 1);
}

TEST_F(MoversTest, DebuggerRunAgainReplacesTheWalkInProgress) {
  auto& object = AddFromText(R"({ "children": { "Target": { "position": [0, 0, 10] },
    "Worker": { "base": "templates/characters/Worker",
      "components": { "MoveToTargetDebugger": { "autoNavigationCharacterMover": ".", "target": "../Target" } } } } })");
  SceneObject& worker = *object.Find("Worker");
  worker.Get<MoveToTargetDebugger>()->Run();
  Advance(1);
  EXPECT_GT(worker.Position().z, 1);
  object.Find("Target")->SetPosition({5, 0, 0});
  worker.Get<MoveToTargetDebugger>()->Run();
  Advance(5);
  EXPECT_LT(glm::distance(worker.Position(), glm::vec3(5, 0, 0)), 0.03f);
}

}  // namespace
}  // namespace Tidewell
