#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

// A trigger of 2 x 2 units, four units from the player.
class PlayerTriggerTests : public TestYard {
 protected:
  PlayerTriggerTests() {
    zone->SetPosition({4, 0, 0});
    zone->Add<Collider>().SetSize({2, 2, 2});
    trigger = &zone->Add<CancellablePlayerTrigger>();
    subscriptions += trigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
      EXPECT_EQ(visit.Player, &player);
      visits.push_back(visit.Token);
    });
    subscriptions += trigger->PlayerExitedTrigger().Subscribe([this] { ++exits; });
  }
  void Walk(glm::vec2 stick, double seconds) {
    Push(stick);
    Advance(seconds);
  }
  void Stand(double seconds = 0.1) { Walk({0, 0}, seconds); }

  PlayerCharacter& player = AddPlayer();
  Ref<SceneObject> zone = scene->Create("zone");
  CancellablePlayerTrigger* trigger = nullptr;
  std::vector<CancellationToken> visits;
  int exits = 0;
  Subscriptions subscriptions;
};

TEST_F(PlayerTriggerTests, FiresWhenThePlayerStopsInsideButNotWhenWalkingThrough) {
  Walk({1, 0}, 2.5);  // through it and out again
  EXPECT_GT(player.Owner().Position().x, 6);
  EXPECT_EQ(visits.size(), 0u);
  EXPECT_EQ(exits, 0);

  Stand();
  EXPECT_EQ(visits.size(), 0u) << "nobody is there any more";

  Walk({-1, 0}, 1.3);
  EXPECT_EQ(visits.size(), 0u);
  Stand();
  ASSERT_EQ(visits.size(), 1u);
  EXPECT_TRUE(trigger->RxIsPlayerInZone());
  Walk({0, 0.5}, 0.1);
  Stand();
  EXPECT_EQ(visits.size(), 1u) << "a step inside the zone is no new visit";
  EXPECT_FALSE(visits[0].IsCancelled());

  Walk({-1, 0}, 1);
  EXPECT_TRUE(visits[0].IsCancelled());
  EXPECT_FALSE(trigger->RxIsPlayerInZone());
  EXPECT_EQ(exits, 1);
}

TEST_F(PlayerTriggerTests, CrossingSeveralTimesBeforeStoppingFiresOnce) {
  for (const float way : {1.f, -1.f, 1.f}) Walk({way, 0}, 2.5);
  Walk({-1, 0}, 1.3);
  Stand();
  EXPECT_EQ(visits.size(), 1u);
  Walk({-1, 0}, 1);
  Stand();
  EXPECT_EQ(visits.size(), 1u) << "he has stopped outside";
}

TEST_F(PlayerTriggerTests, DeactivatingTheTriggerCancelsTheVisit) {
  Walk({1, 0}, 1);
  Stand();
  ASSERT_EQ(visits.size(), 1u);
  zone->SetActive(false);
  EXPECT_TRUE(visits[0].IsCancelled());
  EXPECT_EQ(exits, 1);
  zone->SetActive(true);
  Stand();
  EXPECT_EQ(visits.size(), 2u) << "and whoever still stands there begins anew";
}

TEST_F(PlayerTriggerTests, IndicatorScalesUpAndReturnsFromItsCurrentScale) {
  auto mark = scene->Create("mark");
  mark->SetParent(zone.Get());
  mark->SetLocalScale(2);
  mark->Add<CancellablePlayerTriggerZoneIndicator>();
  Walk({1, 0}, 1);
  Stand(0.15);
  const float half = mark->LocalScale().x;
  EXPECT_GT(half, 2);
  EXPECT_LT(half, 2.4f);
  trigger->SetEnabled(false);
  Advance(Frame);
  EXPECT_LE(mark->LocalScale().x, half);
  EXPECT_GT(mark->LocalScale().x, 2);
  Stand(0.5);
  EXPECT_NEAR(mark->LocalScale().x, 2, 1e-4);
}

TEST_F(PlayerTriggerTests, TransmitterReportsEveryEntryButOnlyTheLastColliderExit) {
  auto gate = scene->Create("gate");
  gate->SetPosition({0, 0, 10});
  auto& collider = gate->Add<Collider>();
  collider.SetTrigger(true);
  auto& transmitter = gate->Add<TriggerTransmitter>();
  std::vector<std::string> heard;
  subscriptions +=
      transmitter.TriggerEntered().Subscribe([&](Collider* who) { heard.push_back("+" + who->Owner().Name()); });
  subscriptions +=
      transmitter.TriggerExited().Subscribe([&](Collider* who) { heard.push_back("-" + who->Owner().Name()); });
  const auto come = [&](const std::string& name) {
    auto somebody = scene->Create(name);
    somebody->SetPosition({0, 0, 10});
    somebody->Add<Collider>().SetMoving(true);
    Advance(Frame);
    return somebody;
  };
  const auto first = come("first");
  const auto second = come("second");
  first->SetPosition({9, 0, 0});
  Advance(Frame);
  gate->SetActive(false);
  EXPECT_THAT(heard, testing::ElementsAre("+first", "+second", "-second"));
}

TEST_F(PlayerTriggerTests, TransmitterIndicatorGrowsWhileThePlayerWalksThrough) {
  zone->Add<TriggerTransmitter>();
  auto mark = scene->Create("mark");
  mark->SetParent(zone.Get());
  mark->Add<TriggerTransmitterZoneIndicator>();

  Walk({1, 0}, 1.1);
  EXPECT_GT(mark->LocalScale().x, 1.1f);
  Walk({1, 0}, 1.4);
  EXPECT_NEAR(mark->LocalScale().x, 1, 1e-4);
}

}  // namespace
}  // namespace Tidewell
