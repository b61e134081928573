#include "engine/physics/CharacterController.h"
#include "engine/view/Camera.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/IPlayerPayment.h"
#include "game/characters/triggers/PlayerZoneSelector.h"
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

// Seen like the farm, from above and the south, with a second trigger behind the first.
class PlayerZoneSelectorTest : public PlayerTriggerTests {
 protected:
  PlayerZoneSelectorTest() {
    camera->Add<Camera>();
    camera->SetPosition({4, 30, -25});
    behind->SetPosition({4, 0, 2.2f});
    behind->Add<Collider>().SetSize({2, 2, 2});
    other = &behind->Add<CancellablePlayerTrigger>();
  }
  void StopAt(float z) {
    player.Owner().SetPosition({4, 0, z});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand(0.8);
  }
  // The mark of a window in which something can be bought while its child "Badge" is active.
  Ref<SceneObject> AddWindow(float z, glm::vec3 size = glm::vec3(2)) {
    const Ref<SceneObject> mark(&AddFromText(R"({ "components": { "Collider": {}, "CancellablePlayerTrigger":
        { "_ignoresShortStops": true, "_badge": "Badge" } }, "children": { "Badge": {} } })"));
    mark->SetPosition({4, 0, z});
    mark->Get<Collider>()->SetSize(size);
    return mark;
  }

  Ref<SceneObject> camera = scene->Create("camera");
  Ref<SceneObject> behind = scene->Create("behind");
  CancellablePlayerTrigger* other = nullptr;
};

TEST_F(PlayerZoneSelectorTest, TheTriggerNearestToWhatThePlayersBodyCoversFires) {
  struct Case {
    float Feet;
    bool IsFirst, IsOther;
  };
  for (const Case& stop :
       {Case{-2.7f, false, false}, Case{-2.4f, true, false}, Case{-2, true, false}, Case{0, true, false},
        Case{0.8f, false, true}, Case{2.2f, false, true}, Case{3.7f, false, false}}) {
    StopAt(stop.Feet);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), stop.IsFirst) << "feet at " << stop.Feet;
    EXPECT_EQ(other->RxIsPlayerInZone(), stop.IsOther) << "feet at " << stop.Feet;
  }
}

TEST_F(PlayerZoneSelectorTest, ATriggerThatLostFiresOnlyAtTheNextStopButANewOneAtOnce) {
  StopAt(0);
  zone->SetActive(false);
  Stand();
  EXPECT_FALSE(other->RxIsPlayerInZone()) << "the player didn't ask for it";

  zone->SetActive(true);
  Stand();
  EXPECT_TRUE(trigger->RxIsPlayerInZone());

  zone->SetActive(false);
  StopAt(0);
  EXPECT_TRUE(other->RxIsPlayerInZone());
}

class TestPile : public Component, public IPlayerInteractObject {
 public:
  void Created() override { Owner().Get<CancellablePlayerTrigger>()->SetWorkplace(*this); }
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder&) const override { return IsOpen; }
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder>, CancellationToken) override { return {}; }
  Transform& GetWorkerInteractionPoint() const override { return Owner(); }
  PlayerActionEvent GetPlayerInteractionEvent(int total) const override { return {"test", "pile", total, {}, 1}; }
  std::string GivenProductId() const override { return Product; }
  bool Refuses(const BaseCharacterWithProductHolder&) const override { return DoesRefuse; }

  bool IsOpen = true, DoesRefuse = false;
  std::string Product;
};

TEST_F(PlayerZoneSelectorTest, GoodsAtThePlayersFeetComeBeforeAPlaceWithNothingToDo) {
  auto& goods = zone->Add<TestPile>();
  goods.Product = "Wheat";
  auto& plot = behind->Add<TestPile>();
  struct Case {
    float Feet;
    bool AreGoodsOpen, IsPlotOpen, TakesGoods;
  };
  constexpr float OnlyAtGoods = 0.8f, BetweenThem = 1.1f, OnThePlot = 1.3f;
  for (const Case& stop : {Case{OnlyAtGoods, true, true, false}, Case{OnlyAtGoods, true, false, true},
                           Case{OnlyAtGoods, false, false, false}, Case{BetweenThem, true, true, false},
                           Case{BetweenThem, true, false, true}, Case{OnThePlot, true, false, true}}) {
    goods.IsOpen = stop.AreGoodsOpen;
    plot.IsOpen = stop.IsPlotOpen;
    StopAt(stop.Feet);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), stop.TakesGoods) << "feet at " << stop.Feet;
    EXPECT_EQ(other->RxIsPlayerInZone(), !stop.TakesGoods) << "feet at " << stop.Feet;
  }
}

TEST_F(PlayerZoneSelectorTest, GoodsThatThePlayerOnlyGrazesAreNotTakenAfterWorkNorWhileATutorialWantsHisHandsEmpty) {
  zone->Add<TestPile>().Product = "Wheat";
  behind->Add<TestPile>().IsOpen = false;  // a plot that he has just harvested
  auto& productInHands = container->Get<TutorialPlayStateProxy>().OnlyProductInHands;
  constexpr float FeetsEdge = 1.25f, OnlyHat = -1.9f;
  struct Case {
    float Feet;
    bool HasWorked, MustBeEmpty, TakesGoods;
  };
  for (const Case& stop : {Case{FeetsEdge, false, false, true}, Case{FeetsEdge, true, false, false},
                           Case{OnlyHat, false, false, true}, Case{OnlyHat, false, true, false}}) {
    SCOPED_TRACE(Format("feet at {0}, has worked {1}, must be empty {2}", stop.Feet, stop.HasWorked, stop.MustBeEmpty));
    player.Owner().SetPosition({-20, 0, 0});
    Advance(4);
    productInHands = stop.MustBeEmpty ? std::optional<std::string>("") : std::nullopt;
    player.Owner().SetPosition({4, 0, stop.Feet});
    if (stop.HasWorked) player.RememberWork();
    StopAt(stop.Feet);
    Stand(1);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), stop.TakesGoods);
    Stand(1.5);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), !stop.HasWorked) << "who stays longer means them";
  }
}

TEST_F(PlayerZoneSelectorTest, WhileATutorialWantsHisHandsEmptyAPlayerWhoWaitsAtAPlotTakesNoGoodsFromACrateAtHisSide) {
  zone->Add<TestPile>().Product = "Wheat";
  behind->Add<TestPile>().IsOpen = false;
  container->Get<TutorialPlayStateProxy>().OnlyProductInHands = "";
  constexpr float BesideTheCrate = 1.25f, AtItsEdge = 1.1f;
  for (const float feet : {BesideTheCrate, AtItsEdge}) {
    StopAt(feet);
    Stand(2.5);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), feet == AtItsEdge) << "feet at " << feet;
  }
}

TEST_F(PlayerZoneSelectorTest, GoodsBesideThePlayerAreTakenOnceAStopIsLongerThanANewGripOnTheStick) {
  zone->Add<TestPile>().Product = "Wheat";
  for (const auto& [side, isBeside] : {std::pair(5.f, false), std::pair(5.25f, true)}) {
    player.Owner().SetPosition({side, 0, -0.5f});
    for (int grip = 0; grip < 2; ++grip) {
      Walk({0, 1e-3f}, 2 * Frame);
      Stand(0.4);
      EXPECT_EQ(trigger->RxIsPlayerInZone(), !isBeside);
    }
    Stand(0.8);
    EXPECT_TRUE(trigger->RxIsPlayerInZone());
    player.Owner().SetPosition({-20, 0, 0});
    Advance(2 * Frame);
  }
}

TEST_F(PlayerZoneSelectorTest, AnotherStopAtAnEmptyCrateDoesNotInterruptAPlayerWhoHasBegunToTakeNewGoods) {
  behind->SetActive(false);
  auto& crate = zone->Add<TestPile>();
  crate.Product = "Wheat";
  crate.IsOpen = false;
  StopAt(-0.8f);
  ASSERT_EQ(visits.size(), 1u);
  player.Owner().SetPosition({4, 0, 0});
  Walk({0, 1e-3f}, 2 * Frame);
  Stand(0.1);

  crate.IsOpen = true;
  Stand(1);

  EXPECT_FALSE(visits[0].IsCancelled());
  EXPECT_EQ(visits.size(), 1u);
}

TEST_F(PlayerZoneSelectorTest, AStopAStepBesideWorkCountsOnlyWhileATutorialMarksIt) {
  behind->SetActive(false);
  zone->Add<TestPile>();
  auto& markedPlace = container->Get<TutorialPlayStateProxy>().MarkedPlace;
  const glm::vec3 beside(5.7f, 0, -0.5f), behindIt(4, 0, 1.7f);
  for (const glm::vec3 feet : {beside, behindIt})
    for (const bool isMarked : {false, true}) {
      markedPlace = isMarked ? std::optional(zone->Position()) : std::nullopt;
      player.Owner().SetPosition(feet);
      Walk({0, 1e-3f}, 2 * Frame);
      Stand();
      EXPECT_EQ(trigger->RxIsPlayerInZone(), isMarked) << feet.x << ", " << feet.z;
    }
}

TEST_F(PlayerZoneSelectorTest, BetweenTwoPlacesTheOneThatHasWorkFiresAlthoughTheOtherIsNearer) {
  auto& dry = zone->Add<TestPile>();
  auto& ripe = behind->Add<TestPile>();
  for (const bool isFirstDry : {true, false}) {
    dry.IsOpen = !isFirstDry;
    ripe.IsOpen = isFirstDry;
    StopAt(isFirstDry ? 0.4f : 0.9f);
    EXPECT_EQ(other->RxIsPlayerInZone(), isFirstDry);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), !isFirstDry);
  }
}

TEST_F(PlayerZoneSelectorTest, OnceThereIsNothingToDoAPlaceThatHasWorkActsIfThePlayerCoversItOrIsLedToIt) {
  auto& tutorial = container->Get<TutorialPlayStateProxy>();
  auto& plot = zone->Add<TestPile>();
  auto& neighbour = behind->Add<TestPile>();
  subscriptions += trigger->LetPlayerWorkAt(plot);
  subscriptions += other->LetPlayerWorkAt(neighbour);
  struct Case {
    float Feet;
    bool IsLed, Turns;
  };
  constexpr float AwayFromOther = -0.9f, BesideOther = -0.3f, CoveringOther = 0, OnFirstNearOther = 0.9f;
  for (const Case& stop :
       {Case{AwayFromOther, false, false}, Case{BesideOther, false, true}, Case{BesideOther, true, true},
        Case{CoveringOther, false, true}, Case{OnFirstNearOther, false, true}}) {
    SCOPED_TRACE(Format("feet at {0}, led {1}", stop.Feet, stop.IsLed));
    const bool startsAtFirst = stop.Feet != OnFirstNearOther;
    TestPile& chosen = startsAtFirst ? plot : neighbour;
    TestPile& waiting = startsAtFirst ? neighbour : plot;
    chosen.IsOpen = true;
    waiting.IsOpen = false;
    tutorial.MarkedPlace.reset();
    StopAt(stop.Feet);
    ASSERT_EQ(trigger->RxIsPlayerInZone(), startsAtFirst);

    chosen.IsOpen = false;
    waiting.IsOpen = true;
    if (stop.IsLed) tutorial.MarkedPlace = waiting.Owner().Position();
    Stand(2);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), startsAtFirst != stop.Turns);
    EXPECT_EQ(other->RxIsPlayerInZone(), startsAtFirst == stop.Turns);
  }
}

TEST_F(PlayerZoneSelectorTest, WorkThatNeedsOtherHandsComesBeforeANearerPlaceWithNothingToSay) {
  zone->Add<TestPile>().IsOpen = false;
  auto& ripe = behind->Add<TestPile>();
  ripe.IsOpen = false;
  player.ProductsHolder().AddProduct("Test/Wheat");
  for (const bool doesRefuse : {false, true}) {
    ripe.DoesRefuse = doesRefuse;
    StopAt(0.4f);
    EXPECT_EQ(other->RxIsPlayerInZone(), doesRefuse);
  }
}

struct TestPayment : Component, IPlayerPayment {
  bool WouldTakeOnlyPart() const override { return TakesOnlyPart; }
  bool TakesOnlyPart = false;
};

TEST_F(PlayerZoneSelectorTest, APriceBesideAPlayerWhoWaitsAtAPlotTakesHisMoneyOnlyIfItIsEnough) {
  behind->SetActive(false);
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [5.7, 0, 0], "components": {
      "Collider": { "_size": [1, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  auto& payment = price->Add<TestPayment>();
  auto& plot = zone->Add<TestPile>();
  plot.IsOpen = false;
  subscriptions += trigger->LetPlayerWorkAt(plot);
  for (const bool isEnough : {false, true}) {
    payment.TakesOnlyPart = !isEnough;
    player.Owner().SetPosition({-20, 0, 0});
    Walk({0, 1}, 1);
    player.Owner().SetPosition({4.8f, 0, 0});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand(6);
    EXPECT_EQ(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), isEnough);
  }
}

TEST_F(PlayerZoneSelectorTest, APriceUnderThePlayersShoesFollowsHisWorkButNoneAtTheirTipsAndNoWindowOfABoughtPlace) {
  auto& plot = zone->Add<TestPile>();
  subscriptions += trigger->LetPlayerWorkAt(plot);
  const struct {
    bool IsWindow;
    float Feet;
    bool Follows;
  } cases[] = {{false, -1.25f, true}, {false, -1.05f, false}, {true, -1.25f, false}};
  for (const auto& [isWindow, feet, follows] : cases) {
    const Ref<SceneObject> mark(
        &AddFromText(Format(R"({{ "position": [4, 0, -2], "components": {{ "Collider": {{ "_size": [2, 2, 2] }},
                     "CancellablePlayerTrigger": {{ "_ignoresShortStops": true, "_needsLongStop": {0} }} }} }})",
                            isWindow ? "true" : "false")));
    mark->Add<TestPayment>();
    plot.IsOpen = true;
    StopAt(feet);
    ASSERT_TRUE(trigger->RxIsPlayerInZone());
    plot.IsOpen = false;
    Stand(4);
    EXPECT_EQ(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), follows) << isWindow << " " << feet;
    mark->DestroyNow();
  }
}

TEST_F(PlayerZoneSelectorTest, APriceUnderTheHatOfAPlayerWhoHasJustWorkedOrCollectedMoneyWaits) {
  zone->SetActive(false);
  behind->SetActive(false);
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, 0], "components": {
      "Collider": { "_size": [1, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  price->Add<TestPayment>();
  player.Owner().SetPosition({4, 0, -1.9f});
  player.RememberWork();
  StopAt(-1.9f);
  Stand(1.5);
  EXPECT_FALSE(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
  Stand(4);
  EXPECT_TRUE(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, APriceGoesOnTakingMoneyFromAPlayerWhoOnlyShiftsHisFeet) {
  zone->SetPosition({4, 0, -3});
  zone->Add<TestPile>().IsOpen = false;
  behind->SetActive(false);
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, 0], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  price->Add<TestPayment>();
  const auto& payment = *price->Get<CancellablePlayerTrigger>();
  StopAt(-2.2f);
  Stand(2);
  ASSERT_TRUE(payment.RxIsPlayerInZone());

  StopAt(-2.35f);

  EXPECT_TRUE(payment.RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, WorkThatHisHatTouchesComesBeforeAWindowUnderAPlayerWhoCarriesSomething) {
  const Ref<SceneObject> mark = AddWindow(-2.2f, {1, 2, 1});
  zone->Add<TestPile>();
  for (const bool isCarrying : {false, true}) {
    if (isCarrying) player.ProductsHolder().AddProduct("Test/Wheat");
    StopAt(-2.2f);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), isCarrying);
    EXPECT_EQ(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), !isCarrying);
    player.Owner().SetPosition({-20, 0, 0});
    Advance(4);
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowThatSellsNothingYieldsToWorkUnlessThePlayerIsOnItsMiddle) {
  const Ref<SceneObject> mark(&AddFromText(
      R"({ "position": [4, 0, -2.2], "components": { "Collider": { "_size": [1, 2, 1] }, "CancellablePlayerTrigger":
      { "_ignoresShortStops": true, "_badge": "Badge" } }, "children": { "Badge": { "active": false } } })"));
  zone->Add<TestPile>();
  for (const float miss : {0.f, 0.35f}) {
    player.Owner().SetPosition({4 + miss, 0, -2.35f});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand(1.2);
    EXPECT_EQ(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), miss == 0);
    EXPECT_EQ(trigger->RxIsPlayerInZone(), miss > 0);
    player.Owner().SetPosition({-20, 0, 0});
    Advance(4);
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowAtThePlayersFeetFollowsAPlotThatRefusesHimAndLaterOneUnderHisShoes) {
  const Ref<SceneObject> mark = AddWindow(-2);
  auto& plot = zone->Add<TestPile>();
  subscriptions += trigger->LetPlayerWorkAt(plot);
  plot.IsOpen = false;
  plot.DoesRefuse = true;
  constexpr float WithinTheMark = -1.3f, OnItsEdge = -1.05f;
  for (const float feet : {OnItsEdge, WithinTheMark}) {
    player.Owner().SetPosition({-20, 0, 0});
    Walk({0, 1}, 4);
    StopAt(feet);
    ASSERT_TRUE(trigger->RxIsPlayerInZone());
    Stand(2);
    EXPECT_EQ(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), feet == WithinTheMark);
    Stand(3);
    EXPECT_TRUE(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
  }
}

// The player works at the left one of two plots, between them and on the rim of a window's mark, which he touched first.
class PlayerBetweenPlotsTest : public PlayerZoneSelectorTest {
 protected:
  void SetUp() override {
    zone->SetPosition({3, 0, 0});
    behind->SetPosition({5, 0, 0});
    subscriptions += trigger->LetPlayerWorkAt(left);
    player.Owner().SetPosition({3.9f, 0, -2.95f});
    Advance(2 * Frame);
    player.Owner().SetPosition({3.9f, 0, -1.3f});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand();
    ASSERT_TRUE(trigger->RxIsPlayerInZone());
  }

  const Ref<SceneObject> mark = AddWindow(-2);
  const CancellablePlayerTrigger& window = *mark->Get<CancellablePlayerTrigger>();
  TestPile& left = zone->Add<TestPile>();
  TestPile& right = behind->Add<TestPile>();
};

TEST_F(PlayerBetweenPlotsTest, OnceAPlotHasNothingToDoTheNextOneComesBeforeTheWindow) {
  left.IsOpen = false;
  Stand(4);

  EXPECT_TRUE(other->RxIsPlayerInZone());
  EXPECT_FALSE(window.RxIsPlayerInZone());
}

TEST_F(PlayerBetweenPlotsTest, APlotThatRipensWhileTheWindowIsAboutToOpenComesBeforeIt) {
  left.IsOpen = right.IsOpen = false;
  for (int frame = 0; frame < 120 && !window.RxIsChosen(); ++frame) Stand(Frame);
  ASSERT_TRUE(window.RxIsChosen());

  right.IsOpen = true;
  Stand(2);

  EXPECT_TRUE(other->RxIsPlayerInZone());
  EXPECT_FALSE(window.RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, AWindowUnderAPlayerWhoHasWorkedOpensOnlyIfHeCanBuySomething) {
  const Ref<SceneObject> mark = AddWindow(-2);
  auto& plot = zone->Add<TestPile>();
  subscriptions += trigger->LetPlayerWorkAt(plot);
  for (const bool sellsNow : {false, true}) {
    mark->Find("Badge")->SetActive(sellsNow);
    plot.IsOpen = true;
    player.Owner().SetPosition({-20, 0, 0});
    Walk({0, 1}, 4);
    StopAt(-1.25f);
    ASSERT_TRUE(trigger->RxIsPlayerInZone());
    plot.IsOpen = false;
    Stand(4);
    EXPECT_EQ(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), sellsNow);
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowThatFollowsARefusalOpensAgainOnlyOnceThePlayerHasGoneAStep) {
  const Ref<SceneObject> mark = AddWindow(-2);
  int visits = 0;
  const Subscription counting =
      mark->Get<CancellablePlayerTrigger>()->PlayerEnteredTrigger().Subscribe([&] { ++visits; });
  auto& plot = zone->Add<TestPile>();
  plot.IsOpen = false;
  plot.DoesRefuse = true;
  subscriptions += trigger->LetPlayerWorkAt(plot);
  for (const auto& [side, expected] : {std::pair(4.f, 1), std::pair(4.1f, 1), std::pair(4.5f, 2)}) {
    player.Owner().SetPosition({side, 0, -1.05f});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand(5);
    EXPECT_EQ(visits, expected) << "feet at " << side;
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowUnderThePlayersHatOpensAgainAfterAStepAsSoonAsTheFirstTime) {
  zone->SetActive(false);
  behind->SetActive(false);
  const Ref<SceneObject> mark = AddWindow(0, {2, 2, 1.4f});
  int visits = 0;
  const Subscription counting =
      mark->Get<CancellablePlayerTrigger>()->PlayerEnteredTrigger().Subscribe([&] { ++visits; });
  for (const auto& [side, expected] : {std::pair(4.f, 1), std::pair(4.4f, 2)}) {
    player.Owner().SetPosition({side, 0, -1.1f});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand(0.8);
    EXPECT_EQ(visits, expected) << "feet at " << side;
  }
}

TEST_F(PlayerZoneSelectorTest, AGrazedPlaceWithNothingToDoYieldsToAnyThatHasSomething) {
  auto& bin = zone->Add<TestPile>();
  behind->SetPosition({6.5f, 0, 0});
  player.Owner().SetPosition({5.2f, 0, -0.4f});  // between them, and nearer to the bin
  for (const bool isBinOpen : {false, true}) {
    bin.IsOpen = isBinOpen;
    Walk({0, 1e-3f}, 2 * Frame);
    Stand();
    EXPECT_EQ(trigger->RxIsPlayerInZone(), isBinOpen);
    EXPECT_EQ(other->RxIsPlayerInZone(), !isBinOpen);
  }
}

TEST_F(PlayerZoneSelectorTest, AnUnmarkedPlaceFiresOnlyUnderTheFeetOfAPlayerWhoHasSomethingToDoThere) {
  const Ref<SceneObject> back(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_isUnmarked": true } } })"));
  auto& shelf = back->Add<TestPile>();
  const auto& place = *back->Get<CancellablePlayerTrigger>();
  struct Case {
    float Feet;
    bool IsOpen, Fires;
  };
  for (const Case& stop : {Case{-6, true, true}, Case{-6, false, false}, Case{-7.8f, true, false}}) {
    shelf.IsOpen = stop.IsOpen;
    player.Owner().SetPosition({4, 0, 9});
    Advance(2 * Frame);
    StopAt(stop.Feet);
    EXPECT_EQ(place.RxIsPlayerInZone(), stop.Fires) << "feet at " << stop.Feet;
  }
}

TEST_F(PlayerZoneSelectorTest, APriceIgnoresAShortStopDuringWhichTheVisitBeforeGoesOn) {
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [5.6, 0, 0], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  const auto& payment = *price->Get<CancellablePlayerTrigger>();
  StopAt(0);
  ASSERT_TRUE(trigger->RxIsPlayerInZone());
  player.Owner().SetPosition({5.3f, 0, 0});  // he still touches the first
  Walk({0, 1e-3f}, 2 * Frame);
  Stand(0.4);
  EXPECT_FALSE(payment.RxIsPlayerInZone());
  EXPECT_TRUE(trigger->RxIsPlayerInZone());

  Walk({0, 1e-3f}, 2 * Frame);
  Stand(0.4);
  EXPECT_FALSE(payment.RxIsPlayerInZone()) << "two short stops are no long one";
  Stand(0.4);
  EXPECT_TRUE(payment.RxIsPlayerInZone());
  EXPECT_FALSE(trigger->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, GoodsThatThePlayerHasPaidForAreTakenOnceTheTutorialLeadsHimToThem) {
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [5.6, 0, 0], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  auto& markedPlace = container->Get<TutorialPlayStateProxy>().MarkedPlace;
  auto& goods = zone->Add<TestPile>();
  goods.Product = "Fuel";
  for (const bool isPriceLeft : {true, false}) {
    goods.IsOpen = false;
    markedPlace.reset();
    player.Owner().SetPosition({5.3f, 0, 0});
    Walk({0, 1e-3f}, 2 * Frame);
    Stand(1);
    ASSERT_TRUE(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
    goods.IsOpen = true;
    price->SetActive(isPriceLeft);
    Stand(1);
    EXPECT_FALSE(trigger->RxIsPlayerInZone()) << "he may want to go on";
    markedPlace = zone->Position();
    Stand();
    EXPECT_TRUE(trigger->RxIsPlayerInZone()) << isPriceLeft;
  }
}

TEST_F(PlayerZoneSelectorTest, GoodsThatATutorialMarksBesideAPlayerWhoStillHasWorkAreTaken) {
  subscriptions += other->LetPlayerWorkAt(behind->Add<TestPile>());
  auto& goods = zone->Add<TestPile>();
  goods.Product = "Water";
  subscriptions += trigger->LetPlayerWorkAt(goods);
  StopAt(1.3f);
  Stand(3);
  ASSERT_TRUE(other->RxIsPlayerInZone());

  container->Get<TutorialPlayStateProxy>().MarkedPlace = zone->Position();
  Stand(0.5);
  EXPECT_TRUE(trigger->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, AWindowThatAppearsUnderAPlayerWhoHasJustBoughtItsPlaceOpensOnlyAtAnotherStop) {
  behind->SetActive(false);
  auto& press = zone->Add<TestPile>();
  press.IsOpen = false;
  subscriptions += trigger->LetPlayerWorkAt(press);
  const struct {
    bool HasPress, IsPushed;
  } cases[] = {{false, false}, {true, false}, {false, true}};
  for (const auto& [hasPress, isPushed] : cases) {
    SCOPED_TRACE(Format("has press {0}, is pushed {1}", hasPress, isPushed));
    zone->SetActive(false);
    player.Owner().SetPosition({-20, 0, 0});
    Walk({0, 1}, 4);
    StopAt(-1.3f);
    player.RememberWork();
    zone->SetActive(hasPress);
    const Ref<SceneObject> building(isPushed ? &AddWall({4, 0, -0.3f}, {2, 2, 1.6f}) : nullptr);
    const auto window = AddWindow(-2);
    Stand(5);
    EXPECT_EQ(player.Owner().Position().z < -1.35f, isPushed);
    EXPECT_FALSE(window->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
    if (building) building->DestroyNow();
    zone->SetActive(false);
    StopAt(-2);
    Stand(5);
    EXPECT_TRUE(window->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
    window->DestroyNow();
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowUnderThePlayersHatComesBeforeAPriceThatWouldTakeOnlyHisSavings) {
  zone->SetActive(false);
  behind->SetActive(false);
  const auto window = AddWindow(1.25f, {1.5f, 2, 1.5f});
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -0.5], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  auto& payment = price->Add<TestPayment>();
  for (const bool takesOnlyPart : {true, false}) {
    payment.TakesOnlyPart = takesOnlyPart;
    player.Owner().SetPosition({-20, 0, 0});
    Walk({0, 1}, 1);
    StopAt(-0.4f);
    Stand(4);
    EXPECT_EQ(window->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), takesOnlyPart);
    EXPECT_EQ(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), !takesOnlyPart);
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowUnderAPlayerWhoHasFilledAShelfFromBehindOpens) {
  zone->SetActive(false);
  behind->SetActive(false);
  auto& back = AddFromText(R"({ "position": [4, 0, -1], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_isUnmarked": true } } })");
  auto& shelf = back.Add<TestPile>();
  subscriptions += back.Get<CancellablePlayerTrigger>()->LetPlayerWorkAt(shelf);
  const auto window = AddWindow(0, {1.5f, 2, 1.5f});
  player.ProductsHolder().AddProduct("Test/Wheat");
  StopAt(-0.65f);
  ASSERT_TRUE(back.Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
  player.ProductsHolder().ClearProducts();
  shelf.IsOpen = false;
  Stand(8);
  EXPECT_TRUE(window->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, AStepWithinAWindowsMarkOpensItAgainButNoSmallerMove) {
  const Ref<SceneObject> mark(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  int visits = 0;
  const Subscription counting =
      mark->Get<CancellablePlayerTrigger>()->PlayerEnteredTrigger().Subscribe([&](const PlayerVisit&) { ++visits; });
  for (const auto& [feet, expected] : {std::pair(-6.f, 1), std::pair(-6.1f, 1), std::pair(-6.5f, 2)}) {
    StopAt(feet);
    Stand(0.6);
    EXPECT_EQ(visits, expected) << "feet at " << feet;
  }
  player.Owner().SetPosition({4, 0, -6});
  Walk({0, 1e-3f}, 2 * Frame);
  StopAt(-6.5f);
  Stand(0.6);
  EXPECT_EQ(visits, 3) << "a step and back";
}

TEST_F(PlayerZoneSelectorTest, AWindowUnderAPlayerWhoIsShownItsPlaceOpensAgain) {
  const Ref<SceneObject> mark = AddWindow(-6);
  int visitors = 0;
  subscriptions += mark->Get<CancellablePlayerTrigger>()->PlayerEnteredTrigger().Subscribe([&] { ++visitors; });
  StopAt(-6);
  Stand(3);
  ASSERT_EQ(visitors, 1);

  player.Owner().Get<PlayerZoneSelector>()->VisitAgain(mark->Position());
  Stand(2);

  EXPECT_EQ(visitors, 2);
}

TEST_F(PlayerZoneSelectorTest, AWindowBehindAWallStaysShutAlthoughThePlayerIsShownItsPlace) {
  const Ref<SceneObject> mark = AddWindow(-5);
  AddFromText(R"({ "position": [4, 0, -6.2], "components": { "Collider": { "_size": [4, 2, 0.2] } } })");
  StopAt(-6.7f);

  player.Owner().Get<PlayerZoneSelector>()->VisitAgain(mark->Position());
  Stand(3);

  EXPECT_FALSE(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, WorkGoesOnWhenThePlayerIsShownItsPlace) {
  zone->Add<TestPile>();
  StopAt(0);
  ASSERT_EQ(visits.size(), 1u);

  player.Owner().Get<PlayerZoneSelector>()->VisitAgain(zone->Position());
  Stand(2);

  EXPECT_EQ(visits.size(), 1u);
}

TEST_F(PlayerZoneSelectorTest, AnUnmarkedPlaceWhereThePlayerWaitsForWorkActsOnceThereIsSome) {
  const Ref<SceneObject> mark(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_isUnmarked": true } } })"));
  auto& shelf = mark->Add<TestPile>();
  shelf.IsOpen = false;
  StopAt(-6);
  Stand(1);
  ASSERT_FALSE(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
  shelf.IsOpen = true;
  Stand();
  EXPECT_TRUE(mark->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, BesideThePlaceThatATutorialMarksAPriceTakesMoneyOnlyOnItsMiddleAndElsewhereLater) {
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  const auto& payment = *price->Get<CancellablePlayerTrigger>();
  constexpr float OnItsMiddle = -6, MissingIt = -5.2f;
  for (const bool isNear : {false, true}) {
    container->Get<TutorialPlayStateProxy>().MarkedPlace = glm::vec3(4, 0, isNear ? -4.2f : -50);
    for (const float feet : {OnItsMiddle, MissingIt}) {
      SCOPED_TRACE(Format("near {0}, feet at {1}", isNear, feet));
      player.Owner().SetPosition({4, 0, 9});
      Advance(2 * Frame);
      StopAt(feet);
      Stand(0.5);
      EXPECT_FALSE(payment.RxIsPlayerInZone());
      Stand(2);
      EXPECT_EQ(payment.RxIsPlayerInZone(), feet == OnItsMiddle || !isNear);
    }
  }
}

TEST_F(PlayerZoneSelectorTest, APriceTakesNoMoneyFromAPlayerWhoHasStoppedBesideItAlsoWhileATutorialLeadsElsewhere) {
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  const auto& payment = *price->Get<CancellablePlayerTrigger>();
  container->Get<TutorialPlayStateProxy>().MarkedPlace = glm::vec3(4, 0, -50);
  StopAt(-6);
  Stand(2);
  ASSERT_TRUE(payment.RxIsPlayerInZone());

  player.Owner().SetPosition({5.7f, 0, -6});
  Walk({0, 1e-3f}, 2 * Frame);
  Stand();

  EXPECT_FALSE(payment.RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, BesideThePlaceThatATutorialMarksAPriceStopsTakingMoneyWhenThePlayerStopsOffItsMiddle) {
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  price->Add<TestPayment>();
  const auto& payment = *price->Get<CancellablePlayerTrigger>();
  container->Get<TutorialPlayStateProxy>().MarkedPlace = glm::vec3(4, 0, -4.2f);
  StopAt(-6);
  Stand(2);
  ASSERT_TRUE(payment.RxIsPlayerInZone());

  StopAt(-5.2f);

  EXPECT_FALSE(payment.RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, BesideTheMarkedPlaceAPriceAlsoTakesMoneyFromAPlayerWhoseHatIsOnItsMiddle) {
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 1.8] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  price->Add<TestPayment>();
  container->Get<TutorialPlayStateProxy>().MarkedPlace = glm::vec3(6.2f, 0, -6);
  constexpr float HatOnItsMiddle = -7.1f, HatOnItsEdge = -7.7f;
  for (const float feet : {HatOnItsEdge, HatOnItsMiddle}) {
    StopAt(feet);
    Stand(2);
    EXPECT_EQ(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone(), feet == HatOnItsMiddle);
  }
}

TEST_F(PlayerZoneSelectorTest, AWindowThatSellsNothingOpensOnceAndThenLeavesThePlayerToTheWorkBesideIt) {
  const Ref<SceneObject> mark(&AddFromText(R"({ "position": [4, 0, -6],
      "components": { "Collider": { "_size": [2, 2, 2] },
                      "CancellablePlayerTrigger": { "_ignoresShortStops": true, "_badge": "Badge" } },
      "children": { "Badge": { "active": false } } })"));
  const auto& window = *mark->Get<CancellablePlayerTrigger>();
  int visits = 0;
  const Subscription counting = window.PlayerEnteredTrigger().Subscribe([&] { ++visits; });
  auto& plot = behind->Add<TestPile>();
  behind->SetPosition({4, 0, -3.9f});
  plot.IsOpen = false;
  for (const float feet : {-6.f, -6.5f, -6.f}) {
    StopAt(feet);
    Stand(1.2);
    EXPECT_EQ(visits, 1) << "feet at " << feet;
  }
  plot.IsOpen = true;
  StopAt(-6);
  Stand();
  EXPECT_TRUE(other->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, ATriggerThatFiresInWalkingGoesByTheFeet) {
  const Ref<SceneObject> gate(&AddFromText(R"({ "position": [4, 0, -6], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_isAllowToMove": true } } })"));
  const auto& entrance = *gate->Get<CancellablePlayerTrigger>();
  StopAt(-7.8f);
  EXPECT_FALSE(entrance.RxIsPlayerInZone()) << "he only covers it";
  StopAt(-7.2f);
  EXPECT_TRUE(entrance.RxIsPlayerInZone());
}

// Takes "Test/Wheat" from the player's hands, or with a Product gives it to him, half a second each.
class TestStore : public TestPile {
 public:
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& who) const override {
    const auto& hands = who.ProductsHolder();
    return Product.empty() ? !IsFull && hands.HasProduct("Test/Wheat") : hands.CanAddProduct(Product);
  }
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> who, CancellationToken token) override {
    co_await Seconds(0.5, token);
    const Ref<BaseProductsHolder> hands(&who->ProductsHolder());
    if (Product.empty())
      co_await hands->RemoveProductAsync("Test/Wheat", Owner().Position(), token, BaseProductsHolder::Receipt::AtOnce);
    else
      co_await hands->AddProductAsync(Product, Owner().Position(), token);
  }
  bool Refuses(const BaseCharacterWithProductHolder& who) const override { return FindRefusalSign(who); }
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& who) const override {
    return Product.empty() && IsFull && who.ProductsHolder().HasProduct("Test/Wheat") ? &Owner() : nullptr;
  }
  std::string RefusalText(const BaseCharacterWithProductHolder&) const override { return "Full"; }
  bool IsFull = false;
};

TEST_F(PlayerZoneSelectorTest, AFullShelfSaysSoAlsoWhileATutorialWantsWhatThePlayerBrings) {
  behind->SetActive(false);
  auto& shelf = zone->Add<TestStore>();
  shelf.IsFull = true;
  subscriptions += trigger->LetPlayerWorkAt(shelf);
  player.ProductsHolder().AddProduct("Test/Wheat");
  container->Get<TutorialPlayStateProxy>().OnlyProductInHands = "Test/Wheat";
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  StopAt(0);
  Stand(2);
  EXPECT_GT(refusals, 0);
}

TEST_F(PlayerZoneSelectorTest, AVisitEndsOnceAPlayerWhoWalksAwayNoLongerTouchesTheTrigger) {
  behind->SetActive(false);
  StopAt(0);
  ASSERT_TRUE(trigger->RxIsPlayerInZone());
  const PlayerFigure figure(*player.Owner().Get<CharacterController>());
  Push({1, 0});
  for (int frame = 0; frame < 100 && figure.Touches(*trigger); ++frame) Advance(Frame);
  Advance(Frame);
  EXPECT_FALSE(trigger->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, APriceThatATutorialMarksUnderAPlayerWhoHasFinishedHisWorkTakesHisMoney) {
  behind->SetActive(false);
  auto& plot = zone->Add<TestPile>();
  subscriptions += trigger->LetPlayerWorkAt(plot);
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -2], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  price->Add<TestPayment>();
  StopAt(-1.4f);
  ASSERT_TRUE(trigger->RxIsPlayerInZone());
  plot.IsOpen = false;
  container->Get<TutorialPlayStateProxy>().MarkedPlace = price->Position();
  Stand(5);
  EXPECT_TRUE(price->Get<CancellablePlayerTrigger>()->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, APriceThatATutorialMarksUnderAPlayerWhoStillHasWorkWaits) {
  behind->SetActive(false);
  auto& plot = zone->Add<TestPile>();
  subscriptions += trigger->LetPlayerWorkAt(plot);
  const Ref<SceneObject> price(&AddFromText(R"({ "position": [4, 0, -2], "components": {
      "Collider": { "_size": [2, 2, 2] }, "CancellablePlayerTrigger": { "_ignoresShortStops": true } } })"));
  price->Add<TestPayment>();
  StopAt(-1.4f);
  ASSERT_TRUE(trigger->RxIsPlayerInZone());
  container->Get<TutorialPlayStateProxy>().MarkedPlace = price->Position();
  Stand(5);
  EXPECT_TRUE(trigger->RxIsPlayerInZone());
}

TEST_F(PlayerZoneSelectorTest, ATriggerThatIsSwitchedOffAsThePreviousVisitEndsIsNoLongerChosen) {
  StopAt(0);
  ASSERT_TRUE(trigger->RxIsPlayerInZone());
  subscriptions += trigger->PlayerExitedTrigger().Subscribe([this] { behind->SetActive(false); });
  StopAt(0.8f);
  EXPECT_FALSE(other->RxIsChosen());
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
