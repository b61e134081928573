/*
 * Plays the events of the mall in the whole game and checks what they pay, report and leave
 * behind. A fixture writes a save, an EventMall starts from it with event settings that are
 * patched so that one kind of event comes early, and the test then waits for the arrow, walks the
 * player and lets time pass. Subscriptions to the analytics and to the activities manager collect
 * the outcome in the order in which it happens. Malls that are started one after another in a test
 * share the data folder, which is how restarts are played. The last groups repeat this for every
 * shop and for sessions that are broken off.
 */
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/activities/ActivityArrows.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/mall/activities/VipCharacter.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/ShopVisits.h"
#include "tests/play/mall/Shopkeeper.h"

namespace Tidewell {
namespace {

using enum ActivityTypes;
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;

// A mall in which only one kind of event happens, from the first shop on, after 3 seconds and then 30 apart.
class EventMall : public PlayedMall {
 public:
  // The callback refers to the constructor's parameters and runs on behalf of the base, before the
  // members of this class exist. That is why Configure is static and touches none of them.
  EventMall(const LaunchOptions& options, ActivityTypes type, const std::string& moreJson = "{}")
      : PlayedMall(options, [&] { Configure(type, moreJson); }) {
    ClosesPopups = true;
    _reporting = Get<AnalyticsService>().Events().Subscribe([this](const AnalyticsEvent* event) { Record(*event); });
    _resolving =
        Manager().ObsActivitySuccessfullyCompleted().Subscribe([this](auto type) { Resolved.push_back(type); });
  }

  UniqueActivitiesManager& Manager() { return Get<UniqueActivitiesManager>(); }
  Shop& FirstShop() { return *Get<Mall::LevelDecorator>().Shops().at(0); }
  int Crystals() { return Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Crystals); }
  int Money() { return Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Money); }
  // Null means that no arrow panel exists, which the tests take as "no event is going on". A panel
  // whose marker is hidden is still returned.
  BaseActivityArrowPanel* Arrow() {
    for (Panel* panel : Get<PanelHelper>().Panels())
      if (auto* arrow = dynamic_cast<BaseActivityArrowPanel*>(panel)) return arrow;
    return nullptr;
  }

  // Returns the target of the next event, once its arrow is shown.
  SceneObject& WaitForEvent(double seconds = 90) {
    // Throws instead of using ASSERT, which cannot be used in a function that returns a value. The
    // test ends here, as there is no target to refer to.
    if (!IdleUntil([this] { return Arrow() != nullptr; }, seconds)) throw std::runtime_error("no event began");
    return *Manager().TryGetActiveActivityStrategy()->TriggerActivityPoint();
  }
  // Walks to the middle of the target's trigger zone and then waits. The seconds count from the
  // arrival, so the player may have been inside the zone a little longer.
  void StandIn(const SceneObject& target, double seconds) {
    const auto& trigger = *target.GetInChildren<CancellablePlayerTrigger>(false);
    const Collider& zone = *trigger.Owner().Get<Collider>();
    // Drops the height, so that a centre at (4, 1.5, 7) becomes the place (4, 0, 7) on the floor.
    // The distance below would otherwise include a height that walking cannot make up.
    const glm::vec3 place = zone.Center() * glm::vec3(1, 0, 1);
    WalkTo(place, [&] { return glm::distance(Player()->CurrentPosition(), place) < 0.3f; });
    Idle(seconds);
  }
  void StepAside() { WalkTo(FirstShop().EnterPosition() - glm::vec3(0, 0, 1)); }
  // The shop must already own a generator of the product. Whatever the player carries counts
  // towards `count`, also products of another kind, so his hands should be empty before the call.
  void Fetch(Shop& shop, const std::string& product, int count) {
    const auto sources = shop.GetPurchasedShopObjects(ShopElementType::Generator);
    StandIn((*std::ranges::find(sources, product, &BaseShopObject::ProductId))->Owner(), 0);
    EXPECT_TRUE(IdleUntil([&] { return Player()->ProductsHolder().ProductsCount() >= count; }, 20));
  }
  // Leaves for the map and comes back within one session, without a restart. The arrow must be
  // gone while the map is open.
  void VisitMap() {
    Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    Idle(3);
    EXPECT_EQ(Arrow(), nullptr);
    Get<MapToken>().Finish(MapResult::GoToMall);
    WaitForMall();
  }

  std::vector<ActivityTypes> Resolved;
  std::vector<std::string> Reports;  // of the analytics: "started", "success" or "failed"
  std::string Demand, Status;

 private:
  static void Configure(ActivityTypes type, const std::string& moreJson) {
    const std::string early = R"({"_shopZoneId": "First", "_targetObjectsCount": 1})";
    const std::string json = R"({"_secondsFromSessionStart": 3, "_secondsBetweenActivities": 30,
        "_vipClientConfig": {"_objectCondition": )" +
                             early + R"(}, "_brokenObjectActivityModel": {"_activityCondition": )" + early +
                             R"(}, "_thiefConfigModel": {"_activateCondition": )" + early +
                             R"(}, "_activityAngerConfig": {"_activateAngerCondition": )" + early +
                             R"(}, "_workersStrikeActivityConfig": {"_activateCondition": )" + early + "}}";
    // Each loaded config is written to JSON, merged with the common settings and then with those
    // of the test, and read back in place. The test's settings come last and win: a
    // "_secondsFromSessionStart" of 1000 replaces the 3 while the pause stays 30. An unreadable
    // patch or a failed read shows up as a test failure.
    for (UniqueActivitiesConfig* config : LoadedEventConfigs()) {
      Problems problems;
      JsonValue merged = JsonValue::Parse(WriteJson(*config, JsonMode::Authored), "loaded", problems);
      for (const std::string& patch : {json, moreJson}) merged.Merge(JsonValue::Parse(patch, "test", problems));
      EXPECT_TRUE(problems.empty() && ReadJson(merged, *config, JsonMode::Authored).empty());
    }
    // With a single weight, no other kind of event can be drawn.
    SetEventWeights({{type, 1}});
  }
  // Demand and Status hold only the latest event of each sort, while Reports keeps them all in
  // order.
  void Record(const AnalyticsEvent& event) {
    if (event.Name() == UniqueActivityStartedEvent::Attribute.Name) {
      Reports.push_back("started");
      Demand = event.GetParams().Find(GameEvent::DEMAND)->ToText();
    } else if (event.Name() == UniqueActivityFinishedEvent::Attribute.Name) {
      Reports.push_back(event.GetParams().Find(GameEvent::RESULT)->ToText());
      Status = event.GetParams().Find(GameEvent::STATUS)->ToText();
    }
  }

  // Declared after the lists they write to. Members are destroyed in reverse order, so the
  // subscriptions end before the lists do.
  Subscription _reporting, _resolving;
};

class Events : public MallTest {
 protected:
  // The default save. A test that needs another one writes it to the same folder before it starts
  // a mall.
  Events() { MallSave().Shops(1).Workers(2).Write(Folder()); }

  // Crystals are compared as a total and not as a gain, so this suits only a mall in which no
  // reward was paid before.
  static void ExpectResolvedOnce(EventMall& mall, ActivityTypes type) {
    EXPECT_THAT(mall.Resolved, ElementsAre(type));
    EXPECT_THAT(mall.Crystals(), AllOf(Ge(2), Le(4)));
    EXPECT_EQ(mall.Arrow(), nullptr);
    EXPECT_EQ(mall.Manager().TryGetActiveActivityStrategy(), nullptr);
  }
};

// ---- the schedule and the arrow

TEST_F(Events, WithNoEventPossibleAtTheStartTheFirstBeginsAsSoonAsItsConditionIsMet) {
  MallSave().Shop(ShopTypes::FoodMarket, false).Money(20).Write(Folder());
  // With the delay at 1000 seconds, the event that is awaited for only 5 seconds below cannot come
  // from the timer. It must be set off by the purchase that meets the condition.
  EventMall mall(Options(), BrokenObject, R"({"_secondsFromSessionStart": 1000})");
  mall.Idle(10);
  EXPECT_EQ(mall.Arrow(), nullptr);

  mall.StandIn(*mall.FirstShop().ContainersShopElements().at(0).ShopObject().Owner().Find("../Area"), 0);

  EXPECT_EQ(&mall.WaitForEvent(5), &mall.FirstShop().ContainersShopElements().at(0).ShopObject().Owner());
}

TEST_F(Events, AnEventWithoutATargetPaysNothingAndReportsNothing) {
  MallSave().Shop(ShopTypes::FoodMarket).Write(Folder());
  for (const ActivityTypes needsWorkers : {AngryClient, WorkersStrike}) {
    EventMall mall(Options(), needsWorkers);
    // Long enough for two attempts: one after 3 seconds and another after the pause of 30.
    mall.Idle(40);
    EXPECT_THAT(mall.Reports, IsEmpty());
    EXPECT_THAT(mall.Resolved, IsEmpty());
  }
}

TEST_F(Events, TheArrowPointsAtATargetOffTheScreenAlsoWhileAWindowIsOpenAndHidesBeforeATargetInView) {
  EventMall mall(Options(), VipClient);
  const SceneObject& vip = mall.WaitForEvent();
  mall.WalkTo({-8, 0, -8});
  mall.Idle(1);

  SceneObject& marker = *mall.Arrow()->Owner().Find("Marker");
  ASSERT_TRUE(marker.IsActive());
  // Gives the direction on the canvas from the marker, as a vector of length 1, so that the dot
  // products below are cosines.
  const auto directionTo = [&](glm::vec3 onCanvas) { return glm::normalize(glm::vec2(onCanvas - marker.Position())); };
  const auto& converter = mall.Get<WorldToUIConverter>();
  const glm::vec2 toVip = directionTo(converter.WorldToUIPosition(vip.Position()));
  // The pointer may be off by about 8 degrees at most, the angle whose cosine is 0.99.
  EXPECT_GT(glm::dot(directionTo(marker.Find("Pointer/Tip")->Position()), toVip), 0.99f);
  // The player must lie roughly opposite to the VIP as seen from the marker, at least some 154
  // degrees away. This shows that the marker sits between the two, on the side where she is.
  EXPECT_LT(glm::dot(directionTo(converter.WorldToUIPosition(mall.Player()->CurrentPosition())), toVip), -0.9f);
  EXPECT_THAT(marker.Find("Time")->Get<Label>()->Text(), testing::StartsWith("1m "));

  // The window has to stay open for the check, so closing is switched off until the marker has
  // been seen.
  mall.ClosesPopups = false;
  mall.Tap("Settings");
  mall.Idle(0.5);
  EXPECT_TRUE(marker.IsActive());
  mall.ClosesPopups = true;
  mall.Idle(1);

  mall.StandIn(vip, 1);
  EXPECT_FALSE(marker.IsActive());
}

TEST_F(Events, TheCountdownLeavesTheArrowsTipFreeInEveryDirection) {
  EventMall mall(Options(), VipClient);
  const glm::vec3 vip = mall.WaitForEvent().Position();
  SceneObject& marker = *mall.Arrow()->Owner().Find("Marker");
  const SceneObject& tip = *marker.Find("Pointer/Tip");
  const RectTransform& countdown = *marker.Find("Time")->Get<RectTransform>();
  for (int degrees = 0; degrees < 360; degrees += 45) {
    const float angle = glm::radians(static_cast<float>(degrees));
    // Moves the arrow's target instead of the player, 60 units from the VIP, so that eight
    // directions can be tried from one place. At 90 degrees the offset is (0, 0, 60).
    mall.Arrow()->SetTargetPosition(vip + 60.f * glm::vec3(std::cos(angle), 0, std::sin(angle)));
    mall.Idle(0.1);
    ASSERT_TRUE(marker.IsActive());
    const auto corners = countdown.WorldCorners();
    // Clamping the tip to the label's rectangle gives the point of the label that is nearest to
    // it. A tip inside the label would give itself, a distance of 0, and fail.
    const glm::vec2 nearest = glm::clamp(glm::vec2(tip.Position()), glm::vec2(corners[0]), glm::vec2(corners[2]));
    const float tipLength = glm::distance(tip.Position(), marker.Position());
    // The gap must exceed the tip's own distance from the marker's centre. With the tip 50 away
    // from the centre, a label that begins 10 beyond it fails.
    EXPECT_GT(glm::distance(nearest, glm::vec2(tip.Position())), tipLength) << degrees;
  }
}

// ---- VIP

constexpr const char* TwoOfTwoProducts =
    R"({"_vipClientConfig": {"_rewardConfig": [{"_money": true, "_crystals": true}],
    "_shopProductsDropModels": [{"_type": "FoodMarket", "_productsDropConfig": [{"_count": 2, "_from": 2, "_to": 2}]}]}})";

TEST_F(Events, AVipWhoGetsHerOrderTakesNoMoreThanThatPaysAndLeaves) {
  EventMall mall(Options(), VipClient, TwoOfTwoProducts);
  VipCharacter& vip = *mall.WaitForEvent().Get<VipCharacter>();
  const glm::vec3 place = vip.CurrentPosition();
  const VipTaskProgress order = vip.TaskProgress();
  ASSERT_EQ(order.size(), 2u);

  // He brings five of a product of which she wants two, so three must stay in his hands. The event
  // is still only "started" then, as the second line of her order is open.
  mall.Fetch(mall.FirstShop(), order[0]->ProductId, 5);
  mall.StandIn(vip.Owner(), 3);
  EXPECT_EQ(mall.Player()->ProductsHolder().ProductsCount(), 3);
  EXPECT_THAT(mall.Reports, ElementsAre("started"));
  // The three products left over would otherwise satisfy the count of 2 in the next Fetch at once,
  // and he could leave without the second product.
  mall.Tap("PutBack");
  mall.Idle(2);
  mall.Fetch(mall.FirstShop(), order[1]->ProductId, 2);
  // Read after the last fetch, so that the difference covers the delivery alone.
  const int money = mall.Money();
  mall.StandIn(vip.Owner(), 2);

  ExpectResolvedOnce(mall, VipClient);
  EXPECT_EQ(mall.Money() - money, 40);
  EXPECT_THAT(mall.Reports, ElementsAre("started", "success"));
  // What was delivered must read the same as what was demanded at the start.
  EXPECT_EQ(mall.Status, mall.Demand);
  ASSERT_TRUE(mall.IdleUntil([&] { return !vip.Owner().IsActive(); }, 25));
  // Once inactive she is back where the event found her, ready to be used again.
  EXPECT_LT(glm::distance(vip.CurrentPosition(), place), 0.01f);
}

TEST_F(Events, EnteringTheVipsZoneAgainDuringAFlightGivesHerNoExtraProduct) {
  EventMall mall(Options(), VipClient, TwoOfTwoProducts);
  VipCharacter& vip = *mall.WaitForEvent().Get<VipCharacter>();
  const Ref<VipOrderLine> line = vip.TaskProgress().at(0);
  mall.Fetch(mall.FirstShop(), line->ProductId, 5);
  const auto& trigger = *vip.Owner().GetInChildren<CancellablePlayerTrigger>();
  // A second entry in each of the flights, closer together than a joystick can make them.
  const Subscription entering = FrameLoop::Get().EveryUpdate.Subscribe([&] {
    if (trigger.RxIsPlayerInZone()) trigger.PlayerEnteredTrigger().Send({mall.Player(), {}});
  });

  mall.StandIn(vip.Owner(), 3);

  // Two delivered out of five leave three. A product sent twice would show in one of these two
  // numbers.
  EXPECT_EQ(line->Collected.Get(), 2);
  EXPECT_EQ(mall.Player()->ProductsHolder().ProductsCount(), 3);
}

TEST_F(Events, AVipWhoWaitsInVainLeavesWithoutPayingAndComesAgainAfterThePause) {
  EventMall mall(Options(), VipClient);
  VipCharacter& vip = *mall.WaitForEvent().Get<VipCharacter>();

  // Her time is 90 seconds: nothing is reported after 89, and the failure is there after 91. The
  // pause of 30 then ends at about 120, so she is still away at 91 + 28 = 119 and must be back
  // within the 2 seconds that follow.
  mall.Idle(89);
  EXPECT_THAT(mall.Reports, ElementsAre("started"));
  mall.Idle(2);
  EXPECT_THAT(mall.Reports, ElementsAre("started", "failed"));
  EXPECT_EQ(mall.Arrow(), nullptr);
  mall.Idle(28);
  EXPECT_FALSE(vip.Owner().IsActive());

  // Compares addresses: the same character is used for the next event, not a new one.
  EXPECT_EQ(&mall.WaitForEvent(2), &vip.Owner());
  EXPECT_THAT(mall.Resolved, IsEmpty());
  EXPECT_EQ(mall.Crystals(), 0);
}

TEST_F(Events, AVipWhoIsStillWalkingOutGetsNoNewOrder) {
  EventMall mall(Options(), VipClient,
                 R"({"_secondsBetweenActivities": 1, "_vipClientConfig": {"_activeTimeSeconds": 1}})");
  // She gives up after 1 second and the pause lasts 1 second, so the next event falls due while
  // she is still walking. An order given then would add a second "started" below.
  const SceneObject& vip = mall.WaitForEvent();

  ASSERT_TRUE(mall.IdleUntil([&] { return !vip.IsActive(); }, 30));

  EXPECT_THAT(mall.Reports, ElementsAre("started", "failed"));
}

TEST_F(Events, AVipWhoseShopIsDisposedEndsTheEventAsFailed) {
  // The long pause keeps a new event from beginning and hiding how this one ended.
  EventMall mall(Options(), VipClient, R"({"_secondsBetweenActivities": 1000})");
  mall.WaitForEvent();

  mall.FirstShop().Dispose();
  mall.Idle(2);

  EXPECT_THAT(mall.Reports, ElementsAre("started", "failed"));
  EXPECT_EQ(mall.Arrow(), nullptr);
  EXPECT_EQ(mall.Crystals(), 0);
}

// ---- thief

TEST_F(Events, AThiefAtThePileTakesItsIncomeUntilThePlayerHasStayedBesideHimWithoutABreak) {
  EventMall mall(Options(), Thief);
  const SceneObject& thief = mall.WaitForEvent();
  mall.StepAside();
  // Gives the thief time to reach the pile. Only after that are the takings noted, and visitors
  // who are served from then on must not raise them.
  mall.Idle(40);
  ShopVisits visits(mall.FirstShop());
  const int takings = visits.Takings();
  mall.Idle(30);
  EXPECT_GT(visits.ServedCount(), 0);
  EXPECT_EQ(visits.Takings(), takings);

  // The first stay is broken off. The second has lasted 1.5 seconds at the first check and 1.5 +
  // 1.6 = 3.1 at the next, and only the later one finds him caught.
  mall.StandIn(thief, 1);
  mall.StepAside();
  mall.StandIn(thief, 1.5);
  EXPECT_THAT(mall.Resolved, IsEmpty());
  mall.Idle(1.6);

  ExpectResolvedOnce(mall, Thief);
  EXPECT_FALSE(thief.IsActive());
  ASSERT_GT(takings, 0);
  mall.WalkTo(mall.FirstShop().CashBoxes().at(0)->CurrencyStack().Owner().Position(),
              [&] { return visits.Takings() == 0; });
  EXPECT_EQ(visits.Takings(), 0) << "the pile ignores him";
  mall.StepAside();
  // The pile must work again in both ways: the player has just emptied it, and new payments must
  // make it grow.
  const int left = visits.Takings();
  EXPECT_TRUE(mall.IdleUntil([&] { return visits.Takings() > left; }, 25));
}

TEST_F(Events, AThiefCaughtOnHisWayPaysOnArrivalAndTheNextOneMustBeCaughtAgain) {
  // Half a second is enough here, so a player who waits at the entrance catches him in passing.
  // The reward still comes only when he has reached the pile.
  EventMall mall(Options(), Thief, R"({"_thiefConfigModel": {"_durationInteraction": 0.5}})");
  mall.WalkTo(mall.FirstShop().EnterPosition());
  const SceneObject& thief = mall.WaitForEvent();
  const SceneObject& goal = *mall.FirstShop().Owner().GetInChildren<CurrencyStack>()->AIInteractionPoint();

  ASSERT_TRUE(mall.IdleUntil([&] { return !mall.Resolved.empty(); }, 60));
  EXPECT_LT(glm::distance(thief.Position(), goal.Position()), 0.3f);
  ExpectResolvedOnce(mall, Thief);

  // With the player far away a second thief begins but is not resolved, so the earlier catch has
  // not carried over to him.
  mall.WalkTo({-8, 0, -8});
  mall.Idle(80);
  EXPECT_THAT(mall.Reports, ElementsAre("started", "success", "started"));
}

TEST_F(Events, AThiefIsCaughtAlsoAtACashBoxThatIsNotBoughtYet) {
  MallSave().Shop(ShopTypes::FoodMarket, false).Money(20).Write(Folder());
  // A count of 0 lets the event begin although nothing has been bought. The condition of one
  // object would hold it back.
  EventMall mall(Options(), Thief, R"({"_thiefConfigModel": {"_activateCondition": {"_targetObjectsCount": 0}}})");
  const SceneObject& thief = mall.WaitForEvent();
  mall.Idle(40);
  mall.StandIn(thief, 3.5);
  ExpectResolvedOnce(mall, Thief);
}

TEST_F(Events, AThiefNeverChoosesTheFoodCourtWhichHasNoCashBox) {
  MallSave(2).Shop(ShopTypes::TexasFoodCourtShop).Write(Folder());
  EventMall mall(Options(), Thief);
  mall.Idle(40);
  EXPECT_THAT(mall.Reports, IsEmpty());
}

// ---- broken object

TEST_F(Events, ABrokenObjectIsBrokenAgainAfterARestartAndPaysOnceWhenRepaired) {
  // Kept as text, because the shelf itself is gone with the first mall.
  std::string brokenPath;
  {
    EventMall mall(Options(), BrokenObject);
    const SceneObject& shelf = mall.WaitForEvent();
    brokenPath = shelf.Path();
    mall.Idle(60);
    mall.StandIn(shelf, 2);
    EXPECT_THAT(mall.Reports, ElementsAre("started"));
  }
  {
    // This session could only draw a thief, and only after 1000 seconds. An arrow that is there
    // without any wait must therefore come from the saved breakage.
    EventMall mall(Options(2), Thief, R"({"_secondsFromSessionStart": 1000})");
    const SceneObject& shelf = mall.WaitForEvent(0);
    EXPECT_EQ(shelf.Path(), brokenPath);
    EXPECT_EQ(shelf.Get<BaseShopObject>()->CurrentState().Get(), ShopObjectState::Broken);
    mall.StandIn(shelf, 4.5);
    ExpectResolvedOnce(mall, BrokenObject);
    // The event is resumed and not begun anew, so there is no second "started".
    EXPECT_THAT(mall.Reports, ElementsAre("success"));
  }
  // A third session shows that the repair has also removed the breakage from the save.
  EventMall mall(Options(), Thief);
  EXPECT_EQ(mall.Arrow(), nullptr);
}

TEST_F(Events, ASavedBrokenObjectThatDoesNotExistIsForgottenAndTheScheduleGoesOn) {
  // Each record points at nothing in this mall in its own way: by its zone, by its index or by its
  // type of object.
  for (const std::string record : {R"({"ShopZoneId": 5, "ObjectType": 2, "ObjectIndex": 0})",
                                   R"({"ShopZoneId": 1, "ObjectType": 2, "ObjectIndex": 40})",
                                   R"({"ShopZoneId": 1, "ObjectType": 6, "ObjectIndex": 0})"}) {
    SCOPED_TRACE(record);
    MallSave().Shops(1).With("ActivitiesProfile", "{\"BrokeObjectData\": " + record + "}").Write(Folder());
    EventMall mall(Options(), VipClient);
    EXPECT_FALSE(mall.Get<ActivitiesProfile>().BrokeObjectData.IsValid());
    // 20 seconds are past the starting delay of 3 but short of the pause of 30. The event must
    // then come within 15 more, by second 35.
    mall.Idle(20);
    EXPECT_EQ(mall.Arrow(), nullptr) << "the pause, not the delay at the start";
    mall.WaitForEvent(15);
    EXPECT_EQ(mall.Crystals(), 0);
  }
}

TEST_F(Events, AShopWhoseSavedPurchasesAreAllUnknownHasNothingToBreak) {
  MallSave()
      .Shop(ShopTypes::FoodMarket, false)
      .With("CurrentShopProgressProfile", R"({"CurrentShopContainersProgress": ["x"]})")
      .Write(Folder());
  EventMall mall(Options(), BrokenObject,
                 R"({"_brokenObjectActivityModel": {"_activityCondition": {"_targetObjectsCount": 0}}})");
  // The unknown entry still counts as one built container. The test makes sure of that first, as
  // the count therefore says nothing about whether there is an object to break.
  ASSERT_EQ(mall.FirstShop().GetBuiltObjectsCountByType(ShopElementType::Container), 1);

  mall.Idle(10);

  EXPECT_THAT(mall.Reports, IsEmpty());
  EXPECT_FALSE(mall.Get<ActivitiesProfile>().BrokeObjectData.IsValid());
}

// An arcade with a single machine, which is drawn to break after 30 seconds, and a desk without a cashier.
class BreakingAMachine : public Events {
 protected:
  BreakingAMachine() {
    MallSave()
        .Shop(ShopTypes::Games, false)
        .With("CurrentShopProgressProfile",
              R"({"CurrentShopIntermediateProgress": ["1"], "CurrentShopCashboxProgress": ["1"]})")
        .Write(Folder());
  }

  // The delay leaves visitors time to come in and reserve the machine before it is drawn.
  static constexpr const char* Settings = R"({"_secondsFromSessionStart": 30})";
  static BaseShopObject& Machine(EventMall& mall) {
    return mall.FirstShop().IntermediateShopElements().at(0).ShopObject();
  }
  static void ExpectBrokenAndUnpaid(EventMall& mall) {
    EXPECT_EQ(Machine(mall).CurrentState().Get(), ShopObjectState::Broken);
    EXPECT_THAT(mall.Reports, ElementsAre("started"));
    EXPECT_EQ(mall.Crystals(), 0);
  }
};

TEST_F(BreakingAMachine, OneThatIsReservedBreaksAfterItsUseAndPaysNothingMeanwhile) {
  EventMall mall(Options(), BrokenObject, Settings);
  // The event is drawn and saved by now, but it waits for the machine to be free. That is why the
  // record is valid while nothing has been reported.
  mall.Idle(35);
  ASSERT_TRUE(mall.Get<ActivitiesProfile>().BrokeObjectData.IsValid());
  EXPECT_EQ(Machine(mall).CurrentState().Get(), ShopObjectState::PendingInteraction) << "by a visitor who waits to pay";
  EXPECT_THAT(mall.Reports, IsEmpty());
  const ShopVisits visits(mall.FirstShop());

  // No cashier is employed, so the visitor can pay only while the player stands at the desk. He
  // then uses the machine, which breaks afterwards, so exactly one visitor is served.
  mall.StandIn(mall.FirstShop().CashBoxes().at(0)->PlayerTriggerAreaTransform(), 30);

  EXPECT_EQ(visits.ServedCount(), 1);
  ExpectBrokenAndUnpaid(mall);
}

TEST_F(BreakingAMachine, StandingInItsRingRepairsItAndHidesTheRing) {
  EventMall mall(Options(), BrokenObject, Settings);
  mall.FirstShop().LockInteractWithCashbox();  // so that nobody reserves the machine
  const SceneObject& ring = *Machine(mall).Owner().Find("Stand/Ring");
  // The ring must be hidden before the break as well, or its being hidden after the repair would
  // prove nothing.
  EXPECT_FALSE(ring.IsActive());
  mall.Idle(35);
  EXPECT_TRUE(ring.IsActiveInHierarchy());

  mall.WalkTo(ring.Position());
  mall.Idle(5);

  EXPECT_NE(Machine(mall).CurrentState().Get(), ShopObjectState::Broken);
  EXPECT_FALSE(ring.IsActive());
}

TEST_F(BreakingAMachine, OneThatIsTakenIntoUseAsItBreaksPaysNothingAndBreaksAgain) {
  EventMall mall(Options(), BrokenObject, Settings);
  mall.FirstShop().LockInteractWithCashbox();  // so that nobody reserves the machine
  BaseShopObject& machine = Machine(mall);
  int breaks = 0;
  // The game's own callers check the state first; InteractWithVisitor itself does not.
  const Subscription taking = machine.CurrentState().Subscribe([&](ShopObjectState state) {
    if (state == ShopObjectState::Broken && ++breaks == 1)
      machine.InteractWithVisitor(&mall.FirstShop().Visitors()[0]->Character(), {}).Forget();
  });

  mall.Idle(50);

  EXPECT_EQ(breaks, 2);
  ExpectBrokenAndUnpaid(mall);
}

// ---- angry visitor

TEST_F(Events, AnAngryVisitorBlocksTheCashBoxUntilCalmedAndNobodyStaysDissatisfied) {
  // Dissatisfaction would otherwise run out by itself. With 1000 seconds, a count of 0 at the end
  // can only come from calming the visitor.
  EventMall mall(Options(), AngryClient, R"({"_activityAngerConfig": {"_durationDissatisfied": 1000}})");
  const SceneObject& visitor = mall.WaitForEvent();
  ShopVisits visits(mall.FirstShop());
  const int takings = visits.Takings();
  const auto countDissatisfied = [&] {
    return std::ranges::count_if(mall.CurrentScene().FindAll<VisitorCharacter>(true),
                                 &VisitorCharacter::IsDissatisfied);
  };
  mall.StepAside();
  mall.Idle(45);
  EXPECT_EQ(visits.Takings(), takings);
  EXPECT_GE(countDissatisfied(), 2);

  // Two stays of 3 seconds do not add up: he is still angry after the second. Two more seconds
  // without a break make it 5 and calm him.
  mall.StandIn(visitor, 3);
  mall.StepAside();
  mall.StandIn(visitor, 3);
  EXPECT_THAT(mall.Resolved, IsEmpty());
  mall.Idle(2);

  ExpectResolvedOnce(mall, AngryClient);
  EXPECT_EQ(countDissatisfied(), 0);
  EXPECT_TRUE(mall.IdleUntil([&] { return visits.ServedCount() >= 3; }, 20));
}

TEST_F(Events, APlayerWhoAlreadyStandsWhereTheVisitorTurnsAngrySeesTheBubbleFill) {
  EventMall mall(Options(), AngryClient, R"({"_secondsFromSessionStart": 20})");
  // The player is inside the zone before the visitor turns angry, so he does not step into it
  // afterwards. His presence has to count all the same.
  mall.WalkTo(mall.FirstShop().QueuePositions().at(0)->Position());
  const auto& bar = *mall.WaitForEvent().GetInChildren<ProgressBar>(false);

  mall.Idle(2);
  // Half full after 2 seconds means 4 seconds in all, so the 5 that have passed after the next
  // wait are enough.
  EXPECT_NEAR(bar.Share(), 0.5f, 0.05f);
  mall.Idle(3);

  ExpectResolvedOnce(mall, AngryClient);
}

// ---- strike

TEST_F(Events, StrikingWorkersStayInTheirZoneUntilCalmedAndThenWorkAgain) {
  MallSave().Shops(1).Workers(3).Write(Folder());
  EventMall mall(Options(), WorkersStrike);
  // Held weakly because the zone disappears with the end of the strike, which is checked below. A
  // plain reference would dangle there.
  const Weak<SceneObject> zone = mall.WaitForEvent();
  const auto& workers = mall.FirstShop().StaffManager().SpawnedWorkers();
  // The position is copied, since the count is taken once more after the zone is gone.
  const auto countInZone = [&, place = zone->Position()] {
    return std::ranges::count_if(workers,
                                 [&](auto& one) { return glm::distance(one->CurrentPosition(), place) < 1.3f; });
  };
  EXPECT_EQ(countInZone(), 3);
  mall.Idle(30);
  EXPECT_EQ(countInZone(), 3);

  mall.StandIn(*zone, 4.5);

  ExpectResolvedOnce(mall, WorkersStrike);
  EXPECT_FALSE(zone);
  EXPECT_TRUE(mall.IdleUntil([&] { return countInZone() == 0; }, 10));
}

TEST_F(Events, AWorkerHiredDuringAStrikeStartsWorkWithTheOthers) {
  MallSave().Shops(1).Workers(1).Write(Folder());
  EventMall mall(Options(), WorkersStrike);
  const Weak<SceneObject> zone = mall.WaitForEvent();
  // Raises the number of employees in the profile of the running game, and the second worker must
  // appear from that. If he does not, the access to index 1 below throws.
  mall.Get<OldPlayerProgressProfile>().StaffProgress.Find(ShopTypes::FoodMarket)->EmployeeProgress = 2;
  mall.Idle(5);
  const auto& worker = *mall.FirstShop().StaffManager().SpawnedWorkers().at(1);
  // Expected to time out: for 10 seconds he must not move.
  EXPECT_FALSE(mall.IdleUntil([&] { return worker.RxIsMove().Get(); }, 10));

  mall.StandIn(*zone, 4.5);

  ExpectResolvedOnce(mall, WorkersStrike);
  EXPECT_TRUE(mall.IdleUntil([&] { return worker.RxIsMove().Get(); }, 20));
}

// ---- every kind of shop

// An event has no time limit, so one that cannot begin or be reached in some shop would end the schedule for good.
class EventsInShop : public MallTest, public testing::WithParamInterface<ShopTypes> {};

TEST_P(EventsInShop, EachEventThatTheShopCanHostIsResolvedAndTradeGoesOn) {
  // Looks for the mall that has this kind of shop, beginning with the first. The save then holds
  // this shop alone, so FirstShop is the one under test.
  int number = 1;
  while (std::ranges::count(MallSave::ShopsOf(number), GetParam()) == 0) ++number;
  MallSave(number).Shop(GetParam()).Workers(2).Write(Folder());
  EventMall mall(Options(), WorkersStrike, R"({"_secondsBetweenActivities": 3})");
  MallView view;
  Shopkeeper keeper(mall.Host, view);
  keeper.Spends = false;
  // The view is refreshed before the shopkeeper acts on it. Each wait has its own limit of 150
  // seconds.
  const auto playUntil = [&](const std::function<bool()>& isOver) {
    return mall.IdleUntil(
        [&] {
          view.Look(mall.Host.GetWorld());
          keeper.Play();
          return isOver();
        },
        150);
  };
  // Strikes and breakages are expected in every shop. The angry visitor and the thief need a cash
  // box, and a VIP needs a drop model for this shop in the config of its mall.
  std::vector types{WorkersStrike, BrokenObject};
  if (!mall.FirstShop().CashBoxes().empty()) types.insert(types.end(), {AngryClient, Thief});
  if (LoadedEventConfigs()[number - 1]->VipClientConfig.TryGetDropModelByType(GetParam())) types.push_back(VipClient);

  for (const ActivityTypes type : types) {
    SetEventWeights({{type, 1}});
    // An event that was drawn under the previous weights may still be resolved first, so the wait
    // is for the latest one to be of the wanted type.
    ASSERT_TRUE(playUntil([&] { return !mall.Resolved.empty() && mall.Resolved.back() == type; }))
        << EnumName(type) << ": " << keeper.Tell();
  }
  // Without weights no further event is drawn that could disturb the trade counted next.
  SetEventWeights({});
  const ShopVisits visits(mall.FirstShop());
  EXPECT_TRUE(playUntil([&] { return visits.ServedCount() >= 3; })) << keeper.Tell();
}

TEST_P(EventsInShop, StoppingBesideTheAngryVisitorOrAStrikerCountsAndOpensNoWindow) {
  int number = 1;
  while (std::ranges::count(MallSave::ShopsOf(number), GetParam()) == 0) ++number;
  MallSave(number).Shop(GetParam()).Workers(2).Money(5000).Write(Folder());
  const auto expectToCount = [](EventMall& mall, const SceneObject& target, const glm::vec3& beside,
                                std::initializer_list<glm::vec2> steps) {
    const auto& zone = *target.GetInChildren<CancellablePlayerTrigger>(false);
    // The steps are offsets along x and z. From (2, 0, 3), the step (0, -0.6) leads to (2, 0,
    // 2.4).
    for (const glm::vec2 step : steps) {
      const glm::vec3 place = beside + glm::vec3(step.x, 0, step.y);
      mall.WalkTo(place, [&] { return glm::distance(mall.Player()->CurrentPosition(), place) < 0.25f; });
      mall.Idle(1.2);
      EXPECT_TRUE(zone.RxIsPlayerInZone()) << step.x << ", " << step.y;
    }
  };
  {
    // Calming takes 1000 seconds here, so the strike lasts while the player tries one place after
    // another beside each worker.
    EventMall mall(Options(), WorkersStrike,
                   R"({"_workersStrikeActivityConfig": {"_secondsToCalmDownByPlayer": 1000}})");
    const SceneObject& zone = mall.WaitForEvent();
    for (const auto& worker : mall.FirstShop().StaffManager().SpawnedWorkers())
      expectToCount(mall, zone, worker->CurrentPosition(), {{0, 0}, {-0.5f, 0}, {0.5f, 0}, {0, -0.6f}});
  }
  EventMall mall(Options(), AngryClient, R"({"_activityAngerConfig": {"_durationInteractionTriggerWithAngry": 1000}})");
  // A shop without cash boxes cannot have an angry visitor, so its test ends with the strike.
  if (mall.FirstShop().CashBoxes().empty()) return;
  const SceneObject& visitor = mall.WaitForEvent();
  // The last two are under the bubble.
  expectToCount(mall, visitor, visitor.Position(), {{0.6f, 0}, {0, 0.6f}, {1, 0.8f}, {-0.6f, 1.6f}, {0, 2.5f}});
}

std::vector<ShopTypes> EveryShop() {
  std::vector<ShopTypes> types;
  for (int number = 1; number <= 3; ++number) std::ranges::copy(MallSave::ShopsOf(number), std::back_inserter(types));
  return types;
}

INSTANTIATE_TEST_SUITE_P(Events, EventsInShop, testing::ValuesIn(EveryShop()),
                         [](const auto& info) { return EnumName(info.param); });

// ---- interruptions

class InterruptedEvent : public Events, public testing::WithParamInterface<ActivityTypes> {
 protected:
  // Leaves the player in the middle of resolving the event.
  static void BeginResolving(EventMall& mall) {
    const SceneObject& target = mall.WaitForEvent();
    if (GetParam() == Thief) {
      mall.StepAside();  // back from the map he stands at the pile, where he would catch the thief meanwhile
      mall.Idle(40);
    }
    // Only the VIP needs goods. For the other events it is enough to stand in the zone.
    if (const auto* vip = target.Get<VipCharacter>())
      mall.Fetch(mall.FirstShop(), vip->TaskProgress().at(0)->ProductId, 2);
    // Long enough to begin, too short to finish.
    mall.StandIn(target, 0.15);
  }
};

TEST_P(InterruptedEvent, LeavingForTheMapOrQuittingPaysNothingAndEventsGoOnAfterwards) {
  // A quick catch would resolve the event before it can be interrupted, so the thief needs 10
  // seconds.
  const std::string settings = R"({"_thiefConfigModel": {"_durationInteraction": 10}})";
  {
    EventMall mall(Options(), GetParam(), settings);
    BeginResolving(mall);
    mall.VisitMap();
    // Leaving does not count as a failure: nothing is added after "started".
    EXPECT_THAT(mall.Reports, ElementsAre("started"));
    // Begins once more, and the end of the block then quits the game in the middle of it. The
    // first interruption was the map, this one is the restart.
    BeginResolving(mall);
  }
  EventMall mall(Options(), GetParam(), settings);
  EXPECT_EQ(mall.Crystals(), 0);
  mall.WaitForEvent();
}

// While the thief walks, the workers gather, or the angry visitor is still on his way.
TEST_P(InterruptedEvent, LeavingForTheMapJustAfterItIsDrawnLeavesTheNextVisitWorking) {
  EventMall mall(Options(), GetParam());
  mall.Idle(2.5);
  mall.VisitMap();
  mall.WaitForEvent();
  EXPECT_EQ(mall.Crystals(), 0);
}

INSTANTIATE_TEST_SUITE_P(Events, InterruptedEvent,
                         testing::Values(VipClient, AngryClient, BrokenObject, WorkersStrike, Thief),
                         [](const auto& info) { return EnumName(info.param); });

}  // namespace
}  // namespace Tidewell
