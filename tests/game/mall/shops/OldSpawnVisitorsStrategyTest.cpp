#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/mall/shops/OldSpawnVisitorsStrategy.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

// Offers wheat while it is open.
struct Offer : Object {
  Task<std::vector<std::string>> Wait() {
    co_await IsOpen.WaitFor(true);
    co_return std::vector<std::string>{"Test/Wheat"};
  }
  Property<bool> IsOpen{true};
};

class OldSpawnVisitorsStrategyTest : public TestYard {
 protected:
  OldSpawnVisitorsStrategyTest() {
    container->Bind<VisitorCharacterPositionManager>();
    Problems mistakes;
    const auto source = Template::FromText(R"({
      "components": { "VisitorsSpawner": { "_spawnDelay": 1, "_spawnPoints": ["Door"], "_exitPoint": "Door",
                                           "_visitorsPrefabs": ["templates/characters/VisitorBoy"] } },
      "children": { "Door": { "position": [-5, 0, 0] } }
    })",
                                           "door", mistakes);
    VisitorsSpawner& spawner = *source->Instantiate(*container)->Get<VisitorsSpawner>();
    spawner.Initialize();
    std::vector<Link<SceneObject>> openingPoints(3);
    for (int i = 0; i < 3; ++i) {
      const auto point = scene->Create("point");
      point->SetPosition({i, 0, 0});
      openingPoints[i].Connect(point.Get());
    }
    strategy = New<OldSpawnVisitorsStrategy>(visitors, openingPoints, spawner, Entrance, ShopTypes::FoodMarket);
  }
  ~OldSpawnVisitorsStrategyTest() override { strategy->Dispose(); }

  static constexpr glm::vec3 Entrance{3, 0, 4};
  ShopVisitors visitors;
  Ref<Offer> offer = New<Offer>();
  OldSpawnVisitorsStrategy::ProductsWait wait = [this] { return offer->Wait(); };
  Ref<OldSpawnVisitorsStrategy> strategy;
};

TEST_F(OldSpawnVisitorsStrategyTest, ARunFillsUpToItsOwnCapAndIgnoresRequestsMeanwhile) {
  strategy->SpawnVisitors(3, wait);
  Advance(1.5);
  strategy->SpawnVisitors(9, wait);
  Advance(10);
  EXPECT_EQ(visitors.Count(), 3u);

  strategy->SpawnVisitors(5, wait);
  Advance(10);
  EXPECT_EQ(visitors.Count(), 5u);
}

TEST_F(OldSpawnVisitorsStrategyTest, OpeningUsesEachPointOncePerPassAndPausesAfterTheLast) {
  strategy->SpawnVisitorOnMallOpen(7, wait);
  ASSERT_EQ(visitors.Count(), 3u);
  EXPECT_EQ(visitors[2]->Character().CurrentPosition().x, 2);
  Advance(0.6);
  EXPECT_EQ(visitors.Count(), 6u);
  Advance(0.6);
  EXPECT_EQ(visitors.Count(), 7u);

  strategy->SpawnVisitorOnMallOpen(8, wait);
  EXPECT_EQ(visitors.Count(), 7u) << "the run is still in its last pause";
  Advance(0.5);
  strategy->SpawnVisitorOnMallOpen(8, wait);
  EXPECT_EQ(visitors.Count(), 8u);
}

TEST_F(OldSpawnVisitorsStrategyTest, AVisitorComesOnlyOnceThereIsAnOfferAndKnowsItsProductsAndEntrance) {
  offer->IsOpen = false;
  strategy->SpawnVisitors(1, wait);
  Advance(5);
  EXPECT_TRUE(visitors.IsEmpty());

  offer->IsOpen = true;
  Advance(Frame);
  ASSERT_EQ(visitors.Count(), 1u);
  EXPECT_THAT(visitors[0]->GetNeededProducts(), testing::ElementsAre("Test/Wheat"));
  visitors[0]->Character().MoveToShopEntranceAsyncTask({}).Forget();
  Advance(10);
  EXPECT_LT(glm::distance(visitors[0]->Character().CurrentPosition(), Entrance), 0.1f);
}

TEST_F(OldSpawnVisitorsStrategyTest, DisposeEndsAWaitingRun) {
  offer->IsOpen = false;
  strategy->SpawnVisitorOnMallOpen(3, wait);
  strategy->Dispose();
  offer->IsOpen = true;
  Advance(5);
  EXPECT_TRUE(visitors.IsEmpty());
}

}  // namespace
}  // namespace Tidewell
