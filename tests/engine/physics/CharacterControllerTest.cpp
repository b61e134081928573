#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/physics/WalkableGround.h"
#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

class CharacterControllerTest : public TestWorld {
 protected:
  CharacterControllerTest() : anna(scene->Create("anna")->Add<CharacterController>()) {}

  Collider& Wall(glm::vec3 position, glm::vec3 size, float turned = 0) {
    auto object = scene->Create("wall");
    object->SetPosition(position);
    object->SetRotation(Turned(turned));
    auto& wall = object->Add<Collider>();
    wall.SetSize(size);
    return wall;
  }
  void Ground(glm::vec3 middle, glm::vec2 size) {
    auto object = scene->Create("ground");
    object->SetPosition(middle);
    object->Add<WalkableGround>().SetSize(size);
  }
  void Walk(glm::vec3 velocity, double seconds, float frame = Frame) {
    for (double left = seconds; left > 1e-6; left -= frame) {
      world->Advance(frame);
      anna.SimpleMove(velocity);
    }
  }
  glm::vec3 Place() const { return anna.Owner().Position(); }
  void PlaceAt(glm::vec3 place) { anna.Owner().SetPosition(place); }

  CharacterController& anna;
};

#define EXPECT_NEAR_PLACE(place, x_, z_) \
  EXPECT_NEAR((place).x, x_, 0.01);      \
  EXPECT_NEAR((place).z, z_, 0.01)

TEST_F(CharacterControllerTest, SlidesAlongAWallAtItsSpeed) {
  Wall({0, 0, 2}, {100, 2, 1});
  Walk({3, 0, 3}, 2);
  EXPECT_NEAR_PLACE(Place(), 6, 1.2);
}

TEST_F(CharacterControllerTest, PassesAPostOrACornerThatIsNearlyStraightAheadButStopsAtAFlatSide) {
  struct Case {
    const char* Obstacle;
    glm::vec3 Size;
    ColliderShape Shape;
    float X;  // where he walks against it
    bool IsPassed;
  };
  for (const Case& there : {Case{"trunk", {0.8f, 2, 0.8f}, ColliderShape::Circle, 0, true},
                            Case{"rim of a well", {1.9f, 2, 1.9f}, ColliderShape::Circle, 0.1f, true},
                            Case{"gate post", {0.3f, 2, 0.3f}, ColliderShape::Box, 0, true},
                            Case{"corner of a desk", {1.6f, 2, 0.8f}, ColliderShape::Box, -0.7f, true},
                            Case{"post at the end of a wall", {6, 2, 0.3f}, ColliderShape::Box, 2.6f, true},
                            Case{"front of a desk", {1.6f, 2, 0.8f}, ColliderShape::Box, 0.3f, false}}) {
    auto& obstacle = Wall({0, 0, 2}, there.Size);
    obstacle.SetShape(there.Shape);
    PlaceAt({there.X, 0, 0});
    Walk({0, 0, 4}, 2);
    EXPECT_EQ(Place().z > 4, there.IsPassed) << there.Obstacle;
    if (!there.IsPassed) EXPECT_NEAR(Place().x, there.X, 0.01f);
    obstacle.Owner().DestroyNow();
  }
}

TEST_F(CharacterControllerTest, StopsAtAFlatSideAtAnyFrameRateAndSpeed) {
  Wall({0, 0, 2}, {1.6f, 2, 1});
  for (const float framesPerSecond : {60.f, 30.f, 15.f, 10.f})
    for (const float speed : {4.f, 9.f})
      for (float start = 0; start < 0.3f; start += 0.02f) {
        PlaceAt({0.3f, 0, start});
        Walk({0, 0, speed}, 1, 1 / framesPerSecond);
        EXPECT_NEAR_PLACE(Place(), 0.3f, 1.2) << framesPerSecond << " frames a second, speed " << speed;
      }
}

TEST_F(CharacterControllerTest, PassesACornerOfTheGroundThatIsNearlyStraightAheadButStopsFartherFromIt) {
  Ground({0, 0, 0}, {10, 10});
  Ground({10, 0, 3}, {10, 4});  // a road that leads on, above z = 1
  PlaceAt({3, 0, 0.9f});
  Walk({4, 0, 0}, 2);
  EXPECT_GT(Place().x, 8);
  PlaceAt({3, 0, 0});
  Walk({4, 0, 0}, 2);
  EXPECT_NEAR_PLACE(Place(), 4.7, 0);
}

TEST_F(CharacterControllerTest, StaysOutsideOfACornerAtTenFramesASecondAndGetsOutAgain) {
  for (float turned : {0.f, 30.f, 45.f, 110.f}) {
    const glm::quat turn = Turned(turned);
    auto& side = Wall(turn * glm::vec3(2, 0, 0), {0.2f, 2, 10}, turned);
    auto& front = Wall(turn * glm::vec3(0, 0, 2), {10, 2, 0.2f}, turned);
    PlaceAt({});
    Walk(turn * glm::vec3(9, 0, 8), 3, 0.1f);
    EXPECT_NEAR_PLACE(glm::inverse(turn) * Place(), 1.6, 1.6);
    Walk(turn * glm::vec3(-3, 0, 1), 1, 0.1f);
    EXPECT_NEAR_PLACE(glm::inverse(turn) * Place(), -1.4, 1.6);
    side.Owner().DestroyNow();
    front.Owner().DestroyNow();
  }
}

TEST_F(CharacterControllerTest, StandsStillInAnAcuteCornerBetweenTwoSolids) {
  Wall({0, 0, 2}, {4, 2, 1});
  Wall({0.7f, 0, 1.2f}, {0.2f, 2, 3}, 30);
  PlaceAt({0.5f, 0, 0});
  const glm::vec3 intoTheCorner(-1.5f, 0, 3.7f);
  Walk(intoTheCorner, 1);
  for (int frame = 0; frame < 10; ++frame) {
    const glm::vec3 before = Place();
    Walk(intoTheCorner, Frame);
    EXPECT_LT(glm::distance(Place(), before), 0.001f);
  }
}

TEST_F(CharacterControllerTest, StaysOutsideOfAGapThatIsTooNarrowAndWalksOn) {
  Wall({-5, 0, 1}, {9.42f, 2, 1});
  Wall({5, 0, 1}, {9.42f, 2, 1});
  Walk({0, 0, 9}, 1, 0.1f);
  EXPECT_NEAR(Place().z, 0.42f, 0.01f);
  Walk({4, 0, 0.5f}, 1, 0.1f);
  EXPECT_GT(Place().x, 3);
}

TEST_F(CharacterControllerTest, SolidCreatedOnTopOfTheCharacterPushesItOut) {
  Ground({0, 0, 0}, {20, 20});
  const glm::vec3 start{9, 0, 0.5f};
  PlaceAt(start);
  auto& house = Wall({8.5f, 0, 0}, {3, 2, 3});  // the shortest way out crosses the ground's edge
  auto& barn = Wall({8.5f, 0, 3}, {3, 2, 3});   // the next shortest leads into this one
  Walk({}, Frame);
  for (auto* building : {&house, &barn}) EXPECT_FALSE(Physics::Overlap(*building, anna));
  EXPECT_LT(Place().x, 9.71f);
  EXPECT_LT(glm::distance(Place(), start), 2.5f);
  const auto before = Place();
  Walk({}, 1);
  EXPECT_EQ(Place(), before);
}

TEST_F(CharacterControllerTest, SlidesAlongTheEdgeOfTheWorldAndStaysOnTheGround) {
  Ground({0, 0, 0}, {10, 10});
  Ground({10, 0.5f, 0}, {10, 4});  // a terrace beside it
  PlaceAt({0, 3, 1});
  Walk({5, 0, 1}, 5);
  EXPECT_NEAR_PLACE(Place(), 14.7, 1.7);
  EXPECT_FLOAT_EQ(Place().y, 0.5f);
  Walk({-5, 0, 4}, 5);
  EXPECT_NEAR_PLACE(Place(), -4.7, 4.7);
  EXPECT_FLOAT_EQ(Place().y, 0);
}

TEST_F(CharacterControllerTest, OtherCharactersAndLowSolidsDoNotBlock) {
  auto& other = scene->Create("other")->Add<CharacterController>();
  other.Owner().SetPosition({1, 0, 0});
  Wall({2, 0, 0}, {1, 0.2f, 5});
  Walk({5, 0, 0}, 1);
  EXPECT_NEAR_PLACE(Place(), 5, 0);
}

}  // namespace
}  // namespace Engine
