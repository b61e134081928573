#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Physics.h"
#include "engine/physics/WalkableGround.h"
#include "tests/engine/TestWorld.h"

#include <random>

namespace Engine {
namespace {

class NavigationTest : public TestWorld {
 protected:
  NavigationTest() : navigation(world->GetNavigation()) {}

  SceneObject& Ground(glm::vec3 middle, glm::vec2 size) {
    auto ground = scene->Create("ground");
    ground->SetPosition(middle);
    ground->Add<WalkableGround>().SetSize(size);
    return *ground;
  }
  SceneObject& House(glm::vec3 position, glm::vec3 size, float turned = 0) {
    auto house = scene->Create("house");
    house->SetPosition(position);
    house->SetRotation(Turned(turned));
    house->Add<Collider>().SetSize(size);
    house->Add<NavigationObstacle>();
    return *house;
  }
  // Describes the first solid that the path comes too close to; empty if there is none.
  std::string Touched(const NavigationPath& path) {
    std::string touched;
    for (std::size_t i = 1; i < path.Corners.size(); ++i)
      for (float share = 0; share <= 1; share += 0.01f) {
        const glm::vec3 at = glm::mix(path.Corners[i - 1], path.Corners[i], share);
        for (auto* solid : world->GetPhysics().InCircle(at, 0.25f))
          return solid->Owner().Name() + " at " + std::to_string(at.x) + ", " + std::to_string(at.z) + "\n" + Map(path);
      }
    return {};
  }
  // An ASCII map for failure messages, one character per unit.
  std::string Map(const NavigationPath& path) {
    std::string map;
    for (int z = 20; z >= -20; --z, map += '\n')
      for (int x = -20; x <= 20; ++x) {
        char letter = navigation.CanStand({x, 0, z}) ? '.' : '#';
        for (std::size_t i = 0; i < path.Corners.size(); ++i)
          if (glm::distance(path.Corners[i], glm::vec3(x, 0, z)) < 0.71f) letter = static_cast<char>('0' + i % 10);
        map += letter;
      }
    return map;
  }

  Navigation& navigation;
};

TEST_F(NavigationTest, AWallAppearsAcrossThePathAndTheNextPathGoesRoundIt) {
  Ground({0, 0, 0}, {40, 40});
  const glm::vec3 from{-10, 0, 1}, to{10, 0, 1};
  EXPECT_NEAR(navigation.FindPath(from, to).Length(), 20, 0.01);
  auto& wall = House({0, 0, 0}, {1, 2, 12});
  auto around = navigation.FindPath(from, to);
  EXPECT_EQ(around.Status, PathStatus::Complete);
  EXPECT_EQ(Touched(around), "");
  EXPECT_NEAR(around.Length(), 2 * std::hypot(10, 5.4), 0.3) << Map(around);
  // It turns, and a frame later the way is free again.
  wall.SetRotation(Turned(90));
  wall.SetPosition({0, 0, -3});
  Advance(Frame);
  EXPECT_NEAR(navigation.FindPath(from, to).Length(), 20, 0.01);
  wall.SetPosition({0, 0, 1});
  Advance(Frame);
  EXPECT_GT(navigation.FindPath(from, to).Length(), 20.1f);
  wall.SetActive(false);
  EXPECT_NEAR(navigation.FindPath(from, to).Length(), 20, 0.01);
}

TEST_F(NavigationTest, ChangedObstacleRebuildsOnlyTheTilesItTouches) {
  Ground({0, 0, 0}, {160, 160});
  ASSERT_TRUE(navigation.CanStand({0, 0, 0}));  // a query completes the mesh
  int before = navigation.BuildCount();
  auto built = [&] {
    Advance(5 * Frame);
    return navigation.BuildCount() - std::exchange(before, navigation.BuildCount());
  };
  EXPECT_EQ(built(), 0);
  auto& house = House({8, 0, 8}, {4, 2, 4});
  EXPECT_EQ(built(), 1);
  house.Get<Collider>()->SetSize({16, 2, 4});  // grows over two edges
  EXPECT_EQ(built(), 3);
  house.Destroy();
  EXPECT_EQ(built(), 3);
  Ground({85, 0, 8}, {10, 4});  // a new meadow behind the edge
  EXPECT_LE(built(), 6);
  EXPECT_EQ(navigation.FindPath({0, 0, 8}, {89, 0, 8}).Status, PathStatus::Complete);
}

TEST_F(NavigationTest, HeldFootprintIsInTheWayAtFullSizeAndBuiltOnlyOnceWhileItsObjectGrows) {
  Ground({0, 0, 0}, {20, 20});
  auto& house = House({4, 0, 4}, {4, 2, 4});
  auto& obstacle = *house.Get<NavigationObstacle>();
  obstacle.HoldFootprint(true);
  house.SetLocalScale(0);
  EXPECT_FALSE(navigation.CanStand({5, 0, 5}));
  const int before = navigation.BuildCount();

  for (const float size : {0.5f, 1.0f}) {
    house.SetLocalScale(size);
    Advance(3 * Frame);
  }
  obstacle.HoldFootprint(false);
  Advance(3 * Frame);

  EXPECT_EQ(navigation.BuildCount(), before);
  house.SetLocalScale(0.5f);
  Advance(3 * Frame);
  EXPECT_TRUE(navigation.CanStand({5.5f, 0, 5.5f}));
}

TEST_F(NavigationTest, WithoutQueriesEachFrameBuildsAFewTilesUntilAllAreBuilt) {
  Ground({0, 0, 0}, {60, 60});  // 4 x 4 tiles
  for (int frame = 1; frame <= 10; ++frame) {
    Advance(Frame);
    ASSERT_EQ(navigation.BuildCount(), std::min(2 * frame, 16));
  }
  EXPECT_EQ(navigation.FindPath({-28, 0, -28}, {28, 0, 28}).Status, PathStatus::Complete);
  EXPECT_EQ(navigation.BuildCount(), 16);
}

TEST_F(NavigationTest, FrameThatAddsOrRemovesAnObstacleLeavesItsTilesToTheNext) {
  Ground({0, 0, 0}, {20, 20});
  ASSERT_TRUE(navigation.CanStand({4, 0, 4}));
  int before = navigation.BuildCount();
  auto built = [&] {
    Advance(Frame);
    return navigation.BuildCount() - std::exchange(before, navigation.BuildCount());
  };
  auto& house = House({4, 0, 4}, {2, 2, 2});
  EXPECT_EQ(built(), 0);
  EXPECT_EQ(built(), 1);
  house.Destroy();
  EXPECT_EQ(built(), 0);
  EXPECT_EQ(built(), 1);
}

TEST_F(NavigationTest, QueryAfterAnObstacleMovedOverManyTilesSeesItOnlyInItsNewPlace) {
  Ground({0, 0, 0}, {60, 60});
  auto& wall = House({0, 0, -8}, {56, 2, 2});
  ASSERT_FALSE(navigation.CanStand({0, 0, -8}));

  wall.SetPosition({0, 0, 8});
  Advance(Frame);

  for (const float x : {-24.f, -8.f, 8.f, 24.f}) {
    EXPECT_TRUE(navigation.CanStand({x, 0, -8})) << x;
    EXPECT_FALSE(navigation.CanStand({x, 0, 8})) << x;
  }
}

TEST_F(NavigationTest, ObstacleThatMovesInEveryFrameDoesNotKeepOtherTilesWaiting) {
  Ground({0, 0, 0}, {60, 60});
  auto& cart = House({-16, 0, -24}, {4, 2, 4});  // on the first two tiles
  for (int frame = 0; frame < 9; ++frame) {      // the first one adds the cart and builds nothing
    cart.SetPosition(cart.Position() + glm::vec3(0.01f, 0, 0));
    Advance(Frame);
  }
  const int before = navigation.BuildCount();
  EXPECT_TRUE(navigation.CanStand({24, 0, 24}));
  EXPECT_LE(navigation.BuildCount() - before, 2) << "only the cart's tiles may be left for the query";
}

TEST_F(NavigationTest, HugeObstacleBuildsOnlyTheTilesOfTheGround) {
  Ground({0, 0, 0}, {20, 20});
  House({0, 0, 0}, {1e8f, 1, 1e8f});
  EXPECT_FALSE(navigation.CanStand({0, 0, 0}));
  EXPECT_LT(navigation.BuildCount(), 100);
}

TEST_F(NavigationTest, NearestPointIsOnTheMeshAndWithinTheRadius) {
  Ground({0, 0, 0}, {20, 20});
  House({0, 0, 0}, {4, 2, 4});
  EXPECT_EQ(navigation.NearestPoint({5, 1, 5}, 5), glm::vec3(5, 0, 5)) << "from above";
  EXPECT_FALSE(navigation.NearestPoint({5, 6, 5}, 5));
  EXPECT_FALSE(navigation.NearestPoint({16, 0, 0}, 5));
  const auto edge = navigation.NearestPoint({14, 0, 0}, 5);
  ASSERT_TRUE(edge);
  EXPECT_NEAR(edge->x, 9.6, 0.15);
  const auto counter = navigation.NearestPoint({1.5f, 0, 0}, 5);
  ASSERT_TRUE(counter);
  EXPECT_NEAR(counter->x, 2.4, 0.15);
  EXPECT_TRUE(navigation.CanStand({3, 0, 0}));
  EXPECT_FALSE(navigation.CanStand({1.9f, 0, 0}));
  EXPECT_FALSE(navigation.CanStand({11, 0, 0}));
}

TEST_F(NavigationTest, StatusIsPartialForUnreachableAndInvalidForOffMeshEnds) {
  EXPECT_EQ(navigation.FindPath({0, 0, 0}, {1, 0, 0}).Status, PathStatus::Invalid) << "there is no ground";
  Ground({0, 0, 0}, {20, 20});
  Ground({30, 0, 0}, {20, 20});
  const auto partial = navigation.FindPath({0, 0, 0}, {25, 0, 0});
  EXPECT_EQ(partial.Status, PathStatus::Partial);
  EXPECT_NEAR(partial.Corners.back().x, 9.6, 0.15);
  EXPECT_EQ(navigation.FindPath({0, 0, 0}, {15, 0, 0}).Status, PathStatus::Invalid);
  Ground({15, 0, 0}, {10, 3});  // a bridge
  EXPECT_EQ(navigation.FindPath({0, 0, 0}, {25, 0, 0}).Status, PathStatus::Complete);
  EXPECT_EQ(navigation.FindPath({1, 0, 1}, {1, 0, 1}).Corners.size(), 2u);
}

TEST_F(NavigationTest, PathsAmongRandomObstaclesKeepClearAndAreShort) {
  Ground({0, 0, 0}, {40, 40});
  std::mt19937 random(7);
  auto any = [&](float low, float high) { return low + (high - low) * static_cast<float>(random() % 10001) / 10000; };
  for (int i = 0; i < 25; ++i)
    House({any(-17, 17), 0, any(-17, 17)}, {any(1, 4), 2, any(1, 4)}, i % 2 ? any(0, 90) : 0);
  for (int i = 0; i < 200; ++i) {
    const auto from = navigation.NearestPoint({any(-19, 19), 0, any(-19, 19)}, 5);
    const auto to = navigation.NearestPoint({any(-19, 19), 0, any(-19, 19)}, 5);
    ASSERT_TRUE(from && to);
    const auto path = navigation.FindPath(*from, *to);
    if (path.Status != PathStatus::Complete) continue;
    ASSERT_EQ(Touched(path), "");
    EXPECT_LT(path.Length(), glm::distance(*from, *to) * 1.5f + 2) << Map(path);
    EXPECT_NEAR(path.Length(), navigation.FindPath(*to, *from).Length(), 0.01f) << "the way back\n" << Map(path);
  }
}

}  // namespace
}  // namespace Engine
