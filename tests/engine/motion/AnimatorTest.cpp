#include "engine/data/JsonText.h"
#include "engine/model/Models.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/FollowNode.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Tween.h"
#include "engine/motion/WorldView.h"
#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;

class AnimatorTest : public TestWorld {
 protected:
  AnimatorTest() : person(scene->Create("Person")), animator(person->Add<Animator>()), view(person->Add<ModelView>()) {
    view.SetModel("Worker");
    animator.SetGraph("person");
  }
  void Walk(double seconds, float speed, float frame = Frame) {
    animator.SetFloat("moveSpeed", speed > 0 ? 0.f : -1.f);
    for (double left = seconds; left > 1e-6; left -= frame) {
      person->SetPosition(person->Position() + glm::vec3(0, 0, speed * frame));
      world->Advance(frame);
    }
  }
  float Height(const char* node) { return view.NodeInWorld(node)[3].y; }

  Ref<SceneObject> person;
  Animator& animator;
  ModelView& view;
};

TEST_F(AnimatorTest, SupportingFootDoesNotSlideAtAnyWalkingSpeed) {
  EXPECT_EQ(animator.CurrentState(), "Idle");
  Walk(1, 2);
  EXPECT_EQ(animator.CurrentState(), "Move");
  // The supporting foot is the lowest one and should be stationary in world space.
  const auto foot = [&] { return glm::vec3(view.NodeInWorld("LegL") * glm::vec4(0, -0.42f, 0, 1)); };
  for (const float speed : {1.5f, 2.5f, 3.5f, 5.f, 7.f}) {
    Walk(1, speed);
    std::vector<std::pair<float, float>> steps;  // height and speed of the foot
    constexpr float Moment = 0.002f;
    for (int i = 0; i < 600; ++i) {
      const glm::vec3 before = foot();
      Walk(Moment, speed, Moment);
      steps.emplace_back(foot().y, std::abs(foot().z - before.z) / Moment);
    }
    std::sort(steps.begin(), steps.end());
    float sliding = 0;
    for (int i = 0; i < 120; ++i) sliding += steps[i].second / 120;
    EXPECT_LT(sliding, speed * 0.2f) << "at speed " << speed;
  }
  Walk(0.5, 0);
  EXPECT_EQ(animator.CurrentState(), "Idle");
}

TEST_F(AnimatorTest, CarryingMovesOnlyTheUpperBody) {
  Walk(1, 2.5f);
  const int hands = animator.FindLayer("Hands");
  const float leg = Height("LegL"), hand = Height("HandL");
  animator.SetLayerWeight(hands, 1);
  EXPECT_EQ(Height("LegL"), leg);
  EXPECT_GT(std::abs(Height("HandL") - hand), 0.02f);
  Tween::To(
      animator, 0.f, 0.15f, [&] { return animator.LayerWeight(hands); },
      [&](float weight) { animator.SetLayerWeight(hands, weight); });
  Advance(0.2);
  EXPECT_EQ(animator.LayerWeight(hands), 0);
}

TEST_F(AnimatorTest, OverrideClipPlaysAtTheAnimatorSpeed) {
  const auto water = Models::GetClip("PersonClips:Water");
  ClipOverrides overrides;
  overrides.Set("Sow", water);
  animator.SetOverrides(overrides);
  animator.SetSpeed(water->Length() / 1.5f);  // one loop in 1.5 s
  animator.CrossFade("Body.InteractionLoop", 0.1f);
  EXPECT_EQ(animator.CurrentState(), "InteractionLoop");
  Advance(3);
  EXPECT_NEAR(animator.Turns(), 2, 0.02);

  Pose expected(view.GetModel());
  expected.Sample(*water, (animator.Turns() - std::floor(animator.Turns())) * water->Length());
  const int hand = view.GetModel().FindNode("HandR");
  EXPECT_LT(glm::distance(glm::vec3(view.NodeInWorld("HandR")[3]), glm::vec3(expected.NodeMatrix(hand)[3])), 1e-3f);

  animator.SetOverrides({});
  animator.Play("InteractionLoop");
  animator.SetSpeed(1);
  Advance(0.5);
  EXPECT_NEAR(animator.Turns(), 0.5, 0.02) << "a second of sowing";
}

TEST_F(AnimatorTest, InterruptedCrossFadeDoesNotJump) {
  Advance(0.3);
  const float start = Height("HandR");
  animator.CrossFade("InteractionLoop", 0.2f);
  EXPECT_EQ(Height("HandR"), start);
  float last = start, largestStep = 0;
  for (int i = 0; i < 20; ++i) {
    if (i == 5) animator.CrossFade("InteractionEnd", 0.2f);  // in the middle of the first one
    Advance(Frame);
    largestStep = std::max(largestStep, std::abs(Height("HandR") - last));
    last = Height("HandR");
  }
  EXPECT_LT(largestStep, 0.12f);
}

TEST_F(AnimatorTest, StateEnteredIsSentWhenAStateIsReentered) {
  std::vector<std::string> entered;
  auto subscription = animator.StateEntered().Subscribe([&](const Animator::Entry& entry) {
    entered.emplace_back(entry.State);
    animator.SetFloat("idle", float(entered.size()));
  });
  Advance(2.5);
  EXPECT_THAT(entered, ElementsAre("Idle")) << "one turn of breathing, then the game chooses how to go on";
  Advance(1);
  EXPECT_THAT(entered, ElementsAre("Idle"));
  Advance(2.4);
  EXPECT_THAT(entered, ElementsAre("Idle", "Idle")) << "looking around takes longer";
}

// ---- graphs

class GraphTest : public TestWorld {
 protected:
  static std::string Read(std::string_view text, AnimatorGraph& graph) {
    const Problems problems = ReadJson(text, graph, JsonMode::Authored, "test.json");
    return problems.empty() ? "" : problems[0].ToText();
  }
};

TEST_F(GraphTest, InvalidGraphIsReportedWithTheOffendingName) {
  const struct {
    const char* layers;
    const char* expected;
  } cases[] = {
      {R"("A": {"transitions": [{"to": "B"}]})", "has no state \"B\""},
      {R"("A": {"transitions": [{"to": "A", "when": ["speeed > 1"]}]})", "no parameter \"speeed\""},
      {R"("A": {"transitions": [{"to": "A", "when": ["speed > fast"]}]})", "when[0]"},
      {R"("A": {"clip": "Hen:Fly"})", "no clip \"Hen:Fly\""},
  };
  Log::SetQuiet(true);
  for (const auto& one : cases) {
    AnimatorGraph graph;
    EXPECT_THAT(
        Read(std::string(R"({"parameters": {"speed": 0}, "layers": [{"name": "L", "states": {)") + one.layers + "}}]}",
             graph),
        HasSubstr(one.expected));
  }
  Log::SetQuiet(false);
}

TEST_F(GraphTest, ThrowingEventListenerDoesNotHoldUpLaterAnimators) {
  AnimatorGraph graph;
  ASSERT_EQ(Read(R"({"layers": [{"name": "All", "states": {
    "Blink": {"seconds": 0.1, "events": [{"at": 0.05, "call": "Blink"}]}}}]})",
                 graph),
            "");
  auto& first = scene->Create("First")->Add<Animator>();
  auto& second = scene->Create("Second")->Add<Animator>();
  first.SetGraph(graph);
  second.SetGraph(graph);
  const Subscription blink = first.OnEvent("Blink", [] { throw std::runtime_error("a listener's fault"); });

  Log::SetQuiet(true);
  Advance(1);
  Log::SetQuiet(false);

  EXPECT_NEAR(first.Turns(), 10, 0.1f);
  EXPECT_FLOAT_EQ(second.Turns(), first.Turns());
}

// A panel that opens: no clips, only states that take their time.
TEST_F(GraphTest, StatesWithoutClipsFollowTriggersAndSendEvents) {
  AnimatorGraph graph;
  ASSERT_EQ(Read(R"({
    "triggers": ["show", "hide"],
    "layers": [{"name": "Panel",
      "states": {
        "Hidden": {},
        "Showing": {"seconds": 0.5, "isOnce": true, "events": [{"at": 0.2, "call": "Ring"}, {"at": 0.5, "call": "Land"}],
                    "transitions": [{"to": "Shown", "after": 1}]},
        "Shown": {"seconds": 0.1, "events": [{"at": 0.05, "call": "Tick"}]}
      },
      "fromAny": [{"to": "Showing", "when": ["show"]}, {"to": "Hidden", "when": ["hide"]}]}]})",
                 graph),
            "");
  auto& panel = scene->Create("Panel")->Add<Animator>();
  panel.SetGraph(graph);
  std::map<std::string, int> heard;
  Subscriptions subscriptions;
  for (const char* event : {"Ring", "Land", "Tick"})
    subscriptions += panel.OnEvent(event, [&heard, event] { ++heard[event]; });

  panel.SetTrigger("show");
  panel.ResetTrigger("show");
  panel.Evaluate();
  EXPECT_EQ(panel.CurrentState(), "Hidden");
  panel.SetTrigger("show");
  panel.Evaluate();
  EXPECT_EQ(panel.CurrentState(), "Showing");
  EXPECT_FALSE(panel.GetBool("show"));
  Advance(0.3);
  EXPECT_EQ(heard, (std::map<std::string, int>{{"Ring", 1}}));
  Advance(0.24);
  EXPECT_EQ(panel.CurrentState(), "Shown");
  EXPECT_EQ(heard["Land"], 1);
  Advance(1);
  EXPECT_NEAR(heard["Tick"], 10, 1);
  EXPECT_EQ(heard["Ring"], 1);
}

// ---- clips on props

class ClipPlayerTest : public TestWorld {
 protected:
  ClipPlayerTest() : well(scene->Create("Well")), view(well->Add<ModelView>()), player(well->Add<ClipPlayer>()) {
    view.SetModel("Well");
  }
  glm::vec3 Crank() { return glm::vec3(view.NodeInWorld("Crank")[1]); }

  Ref<SceneObject> well;
  ModelView& view;
  ClipPlayer& player;
};

TEST_F(ClipPlayerTest, ClipEndsAtItsSpeedAndStopKeepsThePose) {
  player.SetLooping(false);
  player.SetSpeed("Pump", player.Length("Pump") / 0.5f);
  ASSERT_TRUE(player.Play("Pump"));
  EXPECT_FALSE(player.Play("Fly"));
  Advance(0.2);
  EXPECT_TRUE(player.IsPlaying());
  player.Stop();
  const glm::vec3 stopped = Crank();
  Advance(0.2);
  EXPECT_EQ(Crank(), stopped);
  player.Play("Pump");
  Advance(0.6);
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(ClipPlayerTest, QueuedCrossFadeStartsAtTheEndOfTheLoop) {
  view.SetModel("Hen");
  player.Play("Idle");
  player.CrossFade("Peck", 0.5f);
  player.QueueCrossFade("Idle", 0.5f);
  Advance(player.Length("Peck") - 0.1);
  EXPECT_EQ(player.CurrentClip(), "Peck");
  Advance(0.2);
  EXPECT_EQ(player.CurrentClip(), "Idle");
  Advance(5);
  EXPECT_EQ(player.CurrentClip(), "Idle");
}

// ---- models in the world

TEST_F(AnimatorTest, FollowNodeMovesItsObjectToTheNodeWhenDrawn) {
  auto tool = scene->Create("Tool");
  tool->SetParent(person.Get(), false);
  tool->Add<FollowNode>().SetNode("HandR");
  Walk(0.3, 2);
  DrawList list;
  WorldView::Fill(list);
  EXPECT_LT(glm::distance(tool->Position(), glm::vec3(view.NodeInWorld("HandR")[3])), 1e-4f);
  EXPECT_GT(tool->Position().y, 0.3f);
}

using WorldViewTest = TestWorld;
TEST_F(WorldViewTest, OnlyActiveModelViewsAreRegistered) {
  auto& seen = world->System<WorldView>().Models();
  auto a = scene->Create("A"), b = scene->Create("B"), c = scene->Create("C");
  for (auto& object : {a, b, c}) object->Add<ModelView>();
  a->SetActive(false);
  EXPECT_THAT(seen, ::testing::UnorderedElementsAre(b->Get<ModelView>(), c->Get<ModelView>()));
  c->DestroyNow();
  a->SetActive(true);
  EXPECT_THAT(seen, ::testing::UnorderedElementsAre(a->Get<ModelView>(), b->Get<ModelView>()));
}

}  // namespace
}  // namespace Engine
