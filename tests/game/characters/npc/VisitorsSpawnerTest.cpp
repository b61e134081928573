#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

class VisitorsSpawnerTests : public TestYard {
 protected:
  VisitorsSpawnerTests() {
    container->Bind<VisitorCharacterPositionManager>();
    Problems mistakes;
    const auto source = Template::FromText(R"({
      "components": { "VisitorsSpawner": { "_spawnDelay": 2, "_spawnPoints": ["Left", "Right"], "_exitPoint": "Exit",
        "_visitorsPrefabs": ["templates/characters/VisitorBoy", "templates/characters/VisitorGirl", "templates/characters/VisitorGrandpa"] } },
      "children": { "Left": { "position": [-5, 0, 0] }, "Right": { "position": [5, 0, 0] }, "Exit": {} }
    })",
                                           "gate", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    gate = source->Instantiate(*container);
    spawner = gate->Get<VisitorsSpawner>();
    spawner->Initialize();
  }
  // Requests four visitors at once.
  void Open() {
    for (int i = 0; i < 4; ++i) waiting.push_back(spawner->TrySpawnVisitor(token));
  }
  std::vector<VisitorCharacter*> Arrived() {
    std::vector<VisitorCharacter*> arrived;
    for (auto* visitor : scene->FindAll<VisitorCharacter>(false)) arrived.push_back(visitor);
    return arrived;
  }

  Ref<SceneObject> gate;
  VisitorsSpawner* spawner = nullptr;
  CancellationSource token;
  std::vector<Task<VisitorCharacter*>> waiting;
};

TEST_F(VisitorsSpawnerTests, SpawnsOnePerDelayAndAlternatesSpawnPoints) {
  Open();
  Advance(1.9);
  EXPECT_EQ(Arrived().size(), 0u);
  Advance(0.2);
  EXPECT_EQ(Arrived().size(), 1u);
  Advance(1.8);
  EXPECT_EQ(Arrived().size(), 1u);
  Advance(5);
  const auto arrived = Arrived();
  ASSERT_EQ(arrived.size(), 4u);
  std::map<float, int> places;
  for (auto* visitor : arrived) ++places[visitor->Owner().Position().x];
  EXPECT_THAT(places, testing::ElementsAre(std::pair(-5.f, 2), std::pair(5.f, 2)));
}

TEST_F(VisitorsSpawnerTests, SpawnsNothingWhileTemporarilyDisabled) {
  spawner->DisableTemporarilySpawning();
  Open();
  Advance(5);
  EXPECT_EQ(Arrived().size(), 0u);
  spawner->EnableByTemporarilyDisableSpawning();
  EXPECT_GE(Arrived().size(), 1u) << "inside the call";
}

TEST_F(VisitorsSpawnerTests, DisposeEndsPendingRequestsWithoutAVisitor) {
  Open();
  spawner->Dispose();
  Advance(3);
  for (auto& wait : waiting) EXPECT_TRUE(wait.IsDone());
  EXPECT_EQ(Arrived().size(), 0u);
}

}  // namespace
}  // namespace Tidewell
