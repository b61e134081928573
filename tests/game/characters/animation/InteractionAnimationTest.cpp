#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "game/characters/animation/CharacterInteractionAnimationController.h"
#include "game/characters/animation/LegacyAnimationClipsRandomizer.h"
#include "game/characters/animation/RandomIdleAnimationStateMachineBehaviour.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;

class InteractionAnimationTest : public TestYard {
 protected:
  InteractionAnimationTest()
      : body(AddWorker().Owner()),
        control(*body.Get<CharacterInteractionAnimationController>()),
        animator(*body.Find("Body")->Get<Animator>()) {}

  template <class T>
  static T Read(const char* text) {
    T data;
    for (auto& mistake : ReadJson(text, data, JsonMode::Authored)) ADD_FAILURE() << mistake.ToText();
    return data;
  }
  static PartialCharacterInteractionAnimationClipData Sowing() {  // the clip lasts one second
    return Read<PartialCharacterInteractionAnimationClipData>(
        R"({ "_interactionType": "Loop", "_interactionClip": "PersonClips:Sow" })");
  }

  SceneObject& body;
  CharacterInteractionAnimationController& control;
  Animator& animator;
};

TEST_F(InteractionAnimationTest, AnimatorSpeedIsScaledSoThatClipsFillTheirTime) {
  const auto work = Read<ComplexCharacterFixedTimeInteractionData>(R"({ "_clipsData": [
    { "_interactionType": "Start", "_interactionTimeSeconds": 0.45, "_interactionClip": "PersonClips:Take" },
    { "_interactionType": "Loop", "_interactionTimeSeconds": 3, "_interactionClip": "PersonClips:Sow", "_interactionClipCyclesCount": 2 }
  ] })");
  std::vector<std::string> clips;
  auto playing = control.PlayFixedTimeInteraction(work, {}, [&](const InteractionClipChange& clip) {
    clips.push_back(Format("{0} {1} {2}", clip.Type, clip.InteractionTimeSeconds, clip.CycleTimeSeconds));
  });
  EXPECT_NEAR(animator.Speed(), 2, 0.01f);
  Advance(0.5);
  EXPECT_EQ(animator.CurrentState(), "InteractionLoop");
  EXPECT_NEAR(animator.Speed(), 1 / 1.5f, 0.01f);
  Advance(2.9);
  EXPECT_FALSE(playing.IsDone());
  Advance(0.1);
  EXPECT_TRUE(playing.IsDone());
  EXPECT_THAT(clips, ElementsAre("Start 0.45 0.45", "Loop 3 1.5"));
  EXPECT_EQ(animator.CurrentState(), "Idle");
  EXPECT_EQ(animator.Speed(), 1);
}

TEST_F(InteractionAnimationTest, RuntimeCycleCountIsDurationOverClipLengthAndAtLeastOne) {
  const std::pair<float, int> cases[] = {{3, 3}, {1.5f, 1}, {0.5f, 1}, {0, 1}};
  for (auto [seconds, cycles] : cases) {
    const RuntimeCharacterFixedTimeInteractionData data(Sowing(), seconds, false);
    EXPECT_EQ(data.GetClipsData()[0]->InteractionClipCyclesCount(), cycles) << seconds;
  }
}

TEST_F(InteractionAnimationTest, CarryingSkipsInteractionsUnlessTheyIgnoreIt) {
  const RuntimeCharacterFixedTimeInteractionData careful(Sowing(), 1, false), anyway(Sowing(), 1, true);
  const auto waving = Read<CharacterNonFixedTimeInteractionData>(R"({ "_interactionClip": "PersonClips:IdleWave" })");
  control.PlayNonFixedTimeInteraction(waving);
  Advance(5);
  EXPECT_EQ(animator.CurrentState(), "InteractionLoop");
  control.ChangeCarryObjectsState(true);
  EXPECT_EQ(animator.CurrentState(), "Idle");
  Advance(0.2);
  EXPECT_EQ(animator.LayerWeight(1), 1);
  EXPECT_TRUE(control.PlayFixedTimeInteraction(careful, {}).IsDone());
  EXPECT_FALSE(control.PlayFixedTimeInteraction(anyway, {}).IsDone());
  control.ChangeCarryObjectsState(false);
  Advance(0.2);
  EXPECT_EQ(animator.LayerWeight(1), 0);
}

TEST_F(InteractionAnimationTest, CancellingAnOlderInteractionDoesNotStopTheNewerOne) {
  CancellationSource old;
  control.PlayFixedTimeInteraction(RuntimeCharacterFixedTimeInteractionData(Sowing(), 2, false), old).Forget();
  Advance(0.5);
  control.PlayFixedTimeInteraction(RuntimeCharacterFixedTimeInteractionData(Sowing(), 1, false), {}).Forget();
  old.Cancel();
  Advance(0.5);
  EXPECT_EQ(animator.CurrentState(), "InteractionLoop");
  Advance(0.6);
  EXPECT_EQ(animator.CurrentState(), "Idle");
}

TEST_F(InteractionAnimationTest, MoveSpeedIsNormalizedBetweenTheReferenceSpeeds) {
  const std::pair<float, float> cases[] = {{0, -1}, {1, 0}, {3.75f, 0.5f}, {20, 1}};
  for (auto [speed, expected] : cases) {
    control.SetMoveSpeed(speed);
    EXPECT_NEAR(animator.GetFloat("moveSpeed"), expected, 0.001f) << speed;
  }
}

TEST_F(InteractionAnimationTest, RandomIdleIsChosenAfterTheConfiguredCycles) {
  RandomIdleAnimationStateMachineBehaviour idle;
  idle.SetData(Read<RandomIdleAnimationsConfig>(
      R"({ "_cyclesCountBeforeIdleRandom": 3, "_animationIndexWeightPairs": [{ "_index": "IdleWaitWatch" }] })"));
  std::string ways;
  for (int i = 0; i < 9; ++i) {
    idle.OnStateEnter(animator);
    ways += std::to_string(int(animator.GetFloat("idle")));
  }
  EXPECT_EQ(ways, "000300030");
}

TEST_F(InteractionAnimationTest, ClipRandomizerInterruptsTheDefaultClipOnlyWhileEnabled) {
  auto& object = AddFromText(R"({ "components": { "ModelView": { "_model": "Worker" },
    "ClipPlayer": { "_isAutomatic": false },
    "LegacyAnimationClipsRandomizer": { "_animation": ".", "_defaultClip": "PersonClips:Idle",
      "_secondsBeforeRandomizingClip": 2, "_clipWeights": [{ "_clip": "PersonClips:Sow" }] } } })");
  const auto& clips = *object.Get<ClipPlayer>();
  Advance(1.9);
  EXPECT_EQ(clips.CurrentClip(), "PersonClips:Idle");
  Advance(0.2);
  EXPECT_EQ(clips.CurrentClip(), "PersonClips:Sow");
  Advance(clips.Length("PersonClips:Sow"));
  object.Get<LegacyAnimationClipsRandomizer>()->SetEnabled(false);
  for (int step = 0; step < 100; ++step) {
    ASSERT_EQ(clips.CurrentClip(), "PersonClips:Idle") << "step " << step;
    Advance(0.2);
  }
}

}  // namespace
}  // namespace Tidewell
