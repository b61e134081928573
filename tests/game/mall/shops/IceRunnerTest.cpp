#include "engine/motion/ModelView.h"
#include "game/mall/shops/IceRunner.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

class IceRunnerTest : public TestYard {
 protected:
  IceRunnerTest() {
    Problems mistakes;
    const auto source = Template::FromText(R"({ "children": {
      "Skater": { "components": {
        "IceRunner": { "_animationController": ".", "_characterMover": ".", "_meshRenderer": ".", "_meshes": ["Skater"],
                       "_skatePoints": ["../A", "../B"], "_startPoint": "../Start" },
        "AutoNavigationCharacterMover": { "baseCharacter": "." },
        "SimpleMovementAnimationController": {}, "ModelView": {} } },
      "A": { "position": [3, 0, 0] }, "B": { "position": [3, 0, 3] }, "Start": { "position": [0, 0, 3] }
    } })",
                                           "rink", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    rink = source->Instantiate(*container);
    skater = rink->GetInChildren<IceRunner>();
    skater->Initialize();
  }

  Ref<SceneObject> rink;
  Ref<IceRunner> skater;
};

TEST_F(IceRunnerTest, SkatesThroughItsPointsInOrderAndHidesAtTheStartPoint) {
  EXPECT_FALSE(skater->Owner().IsActive());
  skater->StartSkating();
  EXPECT_TRUE(skater->Owner().IsActive());

  for (const glm::vec3 point : {glm::vec3(3, 0, 0), glm::vec3(3, 0, 3), glm::vec3(0, 0, 3)}) {
    Advance(1);  // each leg is 3 long, at speed 3
    EXPECT_LT(glm::distance(skater->CurrentPosition(), point), 0.4f);
  }
  Advance(0.3);
  EXPECT_FALSE(skater->Owner().IsActive());
  EXPECT_FALSE(skater->IsSkating());
}

TEST_F(IceRunnerTest, AStartDuringARoundIsRefused) {
  skater->StartSkating();
  Advance(1.5);
  skater->StartSkating();
  EXPECT_THAT(problems, testing::ElementsAre(testing::HasSubstr("Trying to start skate on already skating object")));
  Advance(1.8);
  EXPECT_FALSE(skater->IsSkating());
}

TEST_F(IceRunnerTest, DisposeEndsTheRoundWhereItIs) {
  skater->StartSkating();
  Advance(0.5);
  skater->Dispose();
  Advance(2 * Frame);
  EXPECT_FALSE(skater->IsSkating());
  EXPECT_FALSE(skater->Owner().IsActive());
  EXPECT_LT(skater->CurrentPosition().x, 2);
}

TEST_F(IceRunnerTest, DestroyingTheRinkEndsTheRoundWithoutAnError) {
  skater->StartSkating();
  Advance(0.5);
  rink->Destroy();
  Advance(3 * Frame);
  EXPECT_THAT(problems, testing::IsEmpty());
  EXPECT_FALSE(skater->IsSkating());
}

}  // namespace
}  // namespace Tidewell
