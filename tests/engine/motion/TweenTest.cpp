#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;
using ::testing::FloatNear;

class TweenTest : public TestWorld {
 protected:
  TweenTest() : object(scene->Create("Indicator")) {}
  float Scale() const { return object->LocalScale().x; }
  std::function<void()> Note(std::string what) {
    return [this, what] { notes.push_back(what); };
  }

  Ref<SceneObject> object;
  std::vector<std::string> notes;
};

TEST_F(TweenTest, ReachesItsEndValueAndCallsOnCompleteOnce) {
  Tween tween = Tween::Scale(*object, 3, 1).SetEase(Ease::Linear).OnComplete(Note("done"));
  Advance(0.5);
  EXPECT_NEAR(Scale(), 2, 0.01);
  EXPECT_TRUE(tween.IsPlaying());
  Advance(1);
  EXPECT_EQ(Scale(), 3);
  EXPECT_FALSE(tween.IsPlaying());
  EXPECT_THAT(notes, ElementsAre("done"));
  EXPECT_EQ(world->System<Tweens>().Count(), 0u);
}

TEST_F(TweenTest, StartValueIsReadAfterTheDelayUnlessFromSetsIt) {
  Tween::Scale(*object, 3, 1).SetEase(Ease::Linear).SetDelay(1);
  Tween::MoveLocal(*object, {2, 0, 0}, 1).From(glm::vec3(1, 0, 0)).SetEase(Ease::Linear).SetDelay(1);
  EXPECT_EQ(object->LocalPosition().x, 1) << "a given start shows at once";
  Advance(0.5);
  object->SetLocalScale(2);
  Advance(1);
  EXPECT_NEAR(Scale(), 2.5, 0.02);
  EXPECT_NEAR(object->LocalPosition().x, 1.5, 0.02);
}

TEST_F(TweenTest, DestroyingTargetOrOwnerKillsItWithoutOnComplete) {
  float value = 0;
  auto owner = scene->Create("Owner");
  Tween tween = Tween::Value(*owner, 0.f, 1.f, 1, [&](float now) { value = now; }).OnComplete(Note("done"));
  Tween other = Tween::Scale(*object, 2, 1).LiveWith(*owner);
  Advance(0.5);
  const float before = value;
  owner->DestroyNow();
  EXPECT_FALSE(tween.IsPlaying());
  Advance(1);
  tween.Restart();
  tween.Complete();
  EXPECT_EQ(value, before);
  EXPECT_LT(Scale(), 2);
  EXPECT_TRUE(notes.empty());
}

TEST_F(TweenTest, LoopsRestartAndYoyoReverses) {
  Tween::ScaleX(*object, 2, 1).SetEase(Ease::Linear).SetLoops(2).OnComplete(Note("done"));
  Tween back = Tween::ScaleY(*object, 2, 1).SetEase(Ease::Linear).SetYoyo();
  Advance(1.25);
  EXPECT_NEAR(object->LocalScale().x, 1.25, 0.02);
  EXPECT_NEAR(object->LocalScale().y, 1.75, 0.02);
  Advance(1.5);
  EXPECT_EQ(object->LocalScale().x, 2);
  EXPECT_NEAR(object->LocalScale().y, 1.75, 0.02);
  EXPECT_TRUE(back.IsPlaying());
  EXPECT_THAT(notes, ElementsAre("done"));
}

TEST_F(TweenTest, OnlyUnscaledTweensRunAtTimeScaleZero) {
  Time::SetScale(0);
  Tween::ScaleX(*object, 2, 1);
  Tween::ScaleY(*object, 2, 1).SetUnscaled();
  Advance(1.1);
  Time::SetScale(1);
  EXPECT_EQ(object->LocalScale(), glm::vec3(1, 2, 1));
}

TEST_F(TweenTest, KillKeepsTheValueAndCompleteJumpsToTheEnd) {
  Tween killed = Tween::ScaleX(*object, 3, 1).SetEase(Ease::Linear).OnComplete(Note("killed"));
  Tween completed = Tween::ScaleY(*object, 3, 1).OnComplete(Note("completed"));
  Advance(0.5);
  killed.Kill();
  completed.Complete();
  Advance(1);
  EXPECT_NEAR(object->LocalScale().x, 2, 0.02);
  EXPECT_EQ(object->LocalScale().y, 3);
  EXPECT_THAT(notes, ElementsAre("completed"));
}

TEST_F(TweenTest, PathLeadsThroughItsPoints) {
  const std::vector<glm::vec3> points{{0, 0, 0}, {1, 1, 0}, {2, 0, 0}};
  Tween::MoveAlongLocal(*object, points, 1, 5).SetEase(Ease::Linear);
  Advance(0.5);
  EXPECT_THAT(object->LocalPosition().x, FloatNear(1, 0.01f));
  EXPECT_THAT(object->LocalPosition().y, FloatNear(1, 0.01f));
  Advance(0.6);
  EXPECT_EQ(object->LocalPosition(), points[2]);
}

TEST_F(TweenTest, PunchSwingsBothWaysAndComesToRest) {
  object->SetLocalScale(2);
  Tween::PunchScale(*object, glm::vec3(0.5f), 0.4f, 2, 1);
  float lowest = 2, highest = 2;
  for (int i = 0; i < 30; ++i) {
    Advance(Frame);
    lowest = std::min(lowest, Scale());
    highest = std::max(highest, Scale());
  }
  EXPECT_NEAR(highest, 2.5, 0.05);
  EXPECT_NEAR(lowest, 1.8, 0.02) << "less than the way out";
  EXPECT_EQ(Scale(), 2);
}

TEST_F(TweenTest, RotationTakesTheShorterWay) {
  object->SetLocalRotation(Turned(350));
  Tween::RotateLocal(*object, {0, 10, 0}, 1).SetEase(Ease::Linear);
  Advance(0.5);
  EXPECT_NEAR(object->Forward().z, 1, 1e-3);
}

// ---- sequences

TEST_F(TweenTest, SequencePlaysItsPartsInTurn) {
  Sequence sequence(*object);
  sequence.Append(Tween::ScaleX(*object, 2, 1).OnStart(Note("x starts")).OnComplete(Note("x ends")))
      .Join(Tween::ScaleY(*object, 2, 0.5f))
      .AppendInterval(1)
      .AppendCallback(Note("callback"))
      .Append(Tween::ScaleX(*object, 1, 1))
      .OnStart(Note("starts"))
      .OnComplete(Note("ends"));
  Advance(0.6);
  EXPECT_EQ(object->LocalScale().y, 2);
  Advance(0.9);
  EXPECT_THAT(notes, ElementsAre("starts", "x starts", "x ends"));
  EXPECT_EQ(object->LocalScale().x, 2);
  Advance(2);
  EXPECT_THAT(notes, ElementsAre("starts", "x starts", "x ends", "callback", "ends"));
  EXPECT_EQ(object->LocalScale().x, 1);
}

TEST_F(TweenTest, SequenceCompletesWithOrWithoutInnerCallbacks) {
  for (bool withInner : {false, true}) {
    notes.clear();
    Sequence sequence(*object);
    sequence.Append(Tween::Scale(*object, 2, 1).OnComplete(Note("part"))).AppendCallback(Note("step"));
    sequence.OnComplete(Note("whole"));
    Advance(0.1);
    sequence.Complete(withInner);
    EXPECT_EQ(Scale(), 2);
    EXPECT_EQ(notes,
              withInner ? (std::vector<std::string>{"part", "step", "whole"}) : std::vector<std::string>{"whole"});
  }
}

// A blinking light: waits, fades in, waits, and all of it backwards.
TEST_F(TweenTest, SequenceRunsBackAndStartsAgainWithItsDelay) {
  float light = -1;
  Sequence blink(*object);
  blink.Append(Tween::Value(*object, 0.f, 1.f, 1, [&](float value) { light = value; }).SetEase(Ease::Linear))
      .AppendInterval(1)
      .SetDelay(1)
      .SetYoyo();
  Advance(1.5);
  EXPECT_NEAR(light, 0.5, 0.03);
  Advance(1);
  EXPECT_EQ(light, 1);
  Advance(2);  // 4.5: half of the way back
  EXPECT_NEAR(light, 0.5, 0.03);
  blink.Complete();
  const float end = light;
  Advance(1);
  EXPECT_EQ(light, end);
  blink.Restart();
  EXPECT_EQ(light, 0);
  Advance(0.9);
  EXPECT_EQ(light, 0);
  Advance(0.6);
  EXPECT_NEAR(light, 0.5, 0.03);
}

TEST_F(TweenTest, CallbacksMayKillRestartOrDestroyTheTarget) {
  Sequence sequence(*object);
  sequence.AppendCallback([&] { sequence.Kill(); }).Append(Tween::Scale(*object, 2, 0)).OnComplete(Note("never"));
  Tween again;
  int turns = 0;
  again = Tween::ScaleY(*object, 2, 0.1f).OnComplete([&] {
    if (++turns < 3) again.Restart();
  });
  Tween::ScaleZ(*object, 2, 0.1f).OnComplete([&] { object->DestroyNow(); }).OnUpdate([&] { Note("alive")(); });
  Advance(0.08);
  EXPECT_EQ(Scale(), 1);
  Advance(1);
  EXPECT_EQ(turns, 1) << "the other one has taken the target away";
}

// ---- waiting

Task<> WaitFor(Ref<SceneObject> object, Tween tween, CancellationToken token, bool isKilled, std::string* state) {
  *state = "waits";
  if (isKilled)
    co_await tween.KillOn(token);
  else
    co_await tween.Until(token);
  *state = "over";
}

TEST_F(TweenTest, WaitEndsWithoutErrorWhenCancelled) {
  for (bool isKilled : {false, true}) {
    object->SetLocalScale(1);
    CancellationSource source;
    std::string state;
    Tween tween = Tween::Scale(*object, 3, 1).SetEase(Ease::Linear);
    WaitFor(object, tween, source, isKilled, &state).Forget();
    Advance(0.5);
    EXPECT_EQ(state, "waits");
    source.Cancel();
    Advance(Frame);
    EXPECT_EQ(state, "over");
    EXPECT_EQ(tween.IsPlaying(), !isKilled);
    Advance(1);
    EXPECT_NEAR(Scale(), isKilled ? 2 : 3, 0.02);
  }
}

TEST_F(TweenTest, WaitEndsOnCompletionKillOrDestroyedTarget) {
  std::string finished, killed, orphaned;
  Tween other = Tween::ScaleY(*object, 2, 5);
  auto target = scene->Create("Target");
  WaitFor(object, Tween::ScaleX(*object, 2, 0.5f), {}, true, &finished).Forget();
  WaitFor(object, other, {}, true, &killed).Forget();
  WaitFor(object, Tween::Scale(*target, 2, 5), {}, true, &orphaned).Forget();
  Advance(0.6);
  EXPECT_EQ(finished, "over");
  EXPECT_EQ(killed, "waits");
  other.Kill();
  EXPECT_EQ(killed, "over");
  target->Destroy();
  Advance(2 * Frame);
  EXPECT_EQ(orphaned, "over");
}

// ---- easing

TEST(EasingTest, EveryEaseLeadsFromStartToTarget) {
  for (const auto& entry : EnumTableOf(Ease{}).Entries) {
    const EaseFunction ease(static_cast<Ease>(entry.Value));
    EXPECT_NEAR(ease(0), 0, 1e-5) << entry.Name;
    EXPECT_NEAR(ease(1), 1, 1e-5) << entry.Name;
    float largestStep = 0;
    for (int i = 0; i < 1000; ++i)
      largestStep = std::max(largestStep, std::abs(ease((i + 1) / 1000.f) - ease(i / 1000.f)));
    EXPECT_LT(largestStep, 0.05) << entry.Name << " jumps";
  }
}

TEST(EasingTest, EasesMatchReferenceValues) {
  const struct {
    EaseFunction ease;
    float time, value;
  } cases[] = {
      {Ease::Default, 0.5f, 0.75f},         {Ease::InQuad, 0.5f, 0.25f},    {Ease::InOutCubic, 0.25f, 0.0625f},
      {Ease::OutSine, 1 / 3.f, 0.5f},       {Ease::OutBounce, 4 / 11.f, 1}, {Ease::OutBounce, 6 / 11.f, 0.75f},
      {Ease::OutBounce, 9 / 11.f, 0.9375f}, {{Ease::Flash, 2}, 1, 0},       {{Ease::Flash, 2}, 0.5f, 1},
      {Curve::Soft(0, 2), 0.5f, 1},         {Curve(), 0.5f, 0.75f},
  };
  for (const auto& one : cases) EXPECT_NEAR(one.ease(one.time), one.value, 1e-4) << &one - cases;
  const auto highest = [](EaseFunction ease) {
    float found = 0;
    for (float time = 0; time < 1; time += 0.01f) found = std::max(found, ease(time));
    return found;
  };
  EXPECT_GT(highest(Ease::OutElastic), 1.2);
  EXPECT_GT(highest({Ease::OutElastic, 2}), highest(Ease::OutElastic) + 0.1) << "the amplitude counts";
}

}  // namespace
}  // namespace Engine
