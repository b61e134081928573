/*
 * Checks that an exception from a component callback, an event subscriber, a tween or a wait
 * condition ends up in the log and does not stop the rest of the world. Each test sets up
 * something that throws beside something sound, advances the time and compares the log lines in
 * order.
 */
#include "engine/motion/Tween.h"
#include "engine/physics/Collider.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/LogLines.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;

// Throws from every callback.
struct Broken : Component {
  void Created() override { Fail("Created"); }
  void Enabled() override { Fail("Enabled"); }
  void Started() override { Fail("Started"); }
  // Fails differently from the others: no object is called Bench, so following the link is what
  // throws.
  void Update() { _friend->SetActive(false); }
  void LateUpdate() { Fail("LateUpdate"); }
  void PhysicsStep() { Fail("PhysicsStep"); }
  void TriggerEntered(Collider&) override { Fail("TriggerEntered"); }
  void TriggerExited(Collider&) override { Fail("TriggerExited"); }
  void Disabled() override { Fail("Disabled"); }
  void Destroyed() override { Fail("Destroyed"); }
  static void Fail(const char* where) { throw std::runtime_error(where); }
  Link<SceneObject> _friend{"Bench"};
};
struct Counting : Component {
  void Update() { ++updates; }
  int updates = 0;
};

class CallbackTest : public TestWorld {};

TEST_F(CallbackTest, ThrowingCallbackIsLoggedOnceAndOtherComponentsKeepRunning) {
  LogLines log;
  auto broken = scene->Create("Broken");
  broken->Add<Broken>();
  broken->Add<Collider>().SetTrigger(true);
  auto sound = scene->Create("Sound");
  auto& counting = sound->Add<Counting>();
  // Both objects stay where they were created, so this moving collider overlaps the trigger and
  // sets off TriggerEntered.
  sound->Add<Collider>().SetMoving(true);
  Advance(Frame * 10);
  // One update for each frame, although Broken throws beside it all the time.
  EXPECT_EQ(counting.updates, 10);
  // Brings on the last three messages, which come during the next Advance. The whole list holds
  // each callback once, even those that ran in all ten frames.
  broken->Destroy();
  Advance(Frame);
  EXPECT_THAT(log.Get(), ElementsAre(HasSubstr("Created (in Broken of /Broken)"), HasSubstr("Enabled"),
                                     HasSubstr("PhysicsStep"), HasSubstr("Started"), HasSubstr("There is no \"Bench\""),
                                     HasSubstr("TriggerEntered"), HasSubstr("LateUpdate"), HasSubstr("Disabled"),
                                     HasSubstr("TriggerExited"), HasSubstr("Destroyed")));
}

TEST_F(CallbackTest, ObjectIsRemovedCompletelyAlthoughAWhenDestroyedSubscriberThrows) {
  const LogLines log;
  auto parent = scene->Create("Parent");
  auto child = New<SceneObject>("Child");
  child->SetParent(parent.Get(), false);
  // Keeps the component alive after its object is gone, so that its owner can still be asked for
  // below.
  const Ref<Counting> component(&child->Add<Counting>());
  const Subscription listener = child->WhenDestroyed().Subscribe([] { throw std::runtime_error("no end"); });

  child->Destroy();
  EXPECT_NO_THROW(Advance(Frame));

  EXPECT_TRUE(parent->Children().empty());
  EXPECT_EQ(&component->Owner(), child.Get());
  EXPECT_THAT(log.Get(), ElementsAre(HasSubstr("no end")));
}

TEST_F(CallbackTest, ThrowingTweenStopsAndThrowingWaitConditionFailsItsTask) {
  LogLines log;
  auto object = scene->Create("Object");
  Tween broken = Tween::Move(*object, {1, 0, 0}, 1).OnUpdate([] { throw std::runtime_error("no way"); });
  Tween sound = Tween::Scale(*object, 2, 1);
  struct Waiter : Object {
    Task<> Wait() {
      // The first two checks return false and the third throws, so the task fails while it waits
      // and not at its start.
      co_await WaitUntil([count = 0]() mutable { return ++count > 2 ? throw std::runtime_error("no answer") : false; });
    }
  };
  New<Waiter>()->Wait().Forget();
  // Slightly more than the one second the tweens last, so the sound one must have reached its end
  // value.
  Advance(1.1);
  EXPECT_FALSE(broken.IsPlaying());
  EXPECT_FLOAT_EQ(object->LocalScale().x, 2);
  EXPECT_THAT(log.Get(), ElementsAre(HasSubstr("no way"), HasSubstr("no answer")));
  EXPECT_THAT(log.Get()[1], HasSubstr("Wait"));
}

}  // namespace
}  // namespace Engine
