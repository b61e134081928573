#include "engine/data/JsonText.h"
#include "engine/motion/Particles.h"
#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

class ParticlesTest : public TestWorld {
 protected:
  Particles& Make(std::string_view settings) {
    object = scene->Create("Effect");
    object->SetActive(false);
    auto& particles = object->Add<Particles>();
    EXPECT_TRUE(ReadJson(settings, particles, JsonMode::Fill).empty());
    object->SetActive(true);
    return particles;
  }
  Ref<SceneObject> object;
};

TEST_F(ParticlesTest, BurstFollowsGravityAndThenDestroysItsObject) {
  auto& confetti = Make(R"({"_duration": 1, "_bursts": [{"at": 0.5, "count": 20}], "_life": [1, 1],
                            "_speed": [2, 2], "_spread": 0, "_gravity": 4, "_destroysItself": true})");
  EXPECT_TRUE(confetti.Flying().empty());
  Advance(1);
  ASSERT_EQ(confetti.Flying().size(), 20u);
  EXPECT_NEAR(confetti.Flying()[7].Position.y, 2 * 0.5 - 4 * 0.25 / 2, 0.01);
  confetti.SetSimulationSpeed(2);
  Advance(0.3);
  EXPECT_TRUE(confetti.Flying().empty());
  Weak<SceneObject> gone(object);
  Advance(0.3);
  EXPECT_FALSE(gone);
}

TEST_F(ParticlesTest, StoppedStreamRunsOutAndRestartsOnActivation) {
  auto& stream = Make(R"({"_isLooping": true, "_rate": 100, "_life": [0.5, 0.5]})");
  Advance(10);
  EXPECT_NEAR(stream.Flying().size(), 50, 1);
  const glm::vec3 before = stream.Flying()[30].Position;
  EXPECT_EQ(stream.Flying()[30].Position, before) << "looking changes nothing";
  stream.Stop();
  Advance(0.25);
  EXPECT_NEAR(stream.Flying().size(), 25, 2);
  Advance(0.3);
  EXPECT_FALSE(stream.IsPlaying());
  object->SetActive(false);
  object->SetActive(true);
  Advance(0.25);
  EXPECT_NEAR(stream.Flying().size(), 25, 2);
}

TEST_F(ParticlesTest, HomingParticlesArcFromTheOffsetToTheObject) {
  auto& notes = Make(R"({"_isLooping": true, "_rate": 50, "_life": [1, 1], "_comesHome": true, "_gravity": 3})");
  object->SetPosition({5, 1, 0});
  notes.SetOffset({-5, 0, 2});
  Advance(2);
  const auto& flying = notes.Flying();
  EXPECT_LT(glm::distance(flying.front().Position, {5, 1, 0}), 0.3f);
  EXPECT_LT(glm::distance(flying.back().Position, {0, 1, 2}), 0.3f);
  EXPECT_GT(flying[25].Position.y, 1.3f) << "in an arc";
}

TEST_F(ParticlesTest, StreamFlowsAfterAWeek) {
  auto& stream = Make(R"({"_isLooping": true, "_rate": 100, "_life": [0.5, 0.5], "_speed": [1, 1]})");
  Advance(1);
  constexpr int FramesOfAWeek = 7 * 86400 * 50;
  for (int i = 0; i < FramesOfAWeek; ++i) stream.Update();
  EXPECT_NEAR(stream.Flying().size(), 50, 1);
  const glm::vec3 before = stream.Flying()[30].Position;
  Advance(Frame);
  EXPECT_NE(stream.Flying()[30].Position, before);
}

}  // namespace
}  // namespace Engine
