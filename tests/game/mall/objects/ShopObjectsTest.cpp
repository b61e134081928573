/*
 * Runs shop objects through their states, fills, dirt, sales and repairs on a simulated clock. A
 * test usually saves a fill or adds a character, starts an interaction without waiting for it,
 * advances time to the middle or the end of the flight or service, and compares the state, the
 * saved fill and what is shown. The fixtures share the saves, the logged problems and the
 * analytics events of one TestShop, so a saved fill has to be written before its object is
 * initialized. Tests that cancel hold a CancellationSource of their own.
 */
#include "engine/motion/ClipPlayer.h"
#include "game/foundation/pools/BaseMonoPoolable.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/objects/ShopExitTrigger.h"
#include "game/mall/objects/TrashCan.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/ui/bubbles/FillableBubble.h"
#include "tests/game/mall/objects/TestShop.h"

namespace Tidewell {
namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum ShopObjectState;

// ---- states and repair

class ShopObjectStateTest : public TestShop {
 protected:
  // The fill is saved before AddShelf runs, so the shelf starts with one product and room for two
  // more.
  ShopObjectStateTest() { SavedFill("shelf") = 1; }
  StackProductsContainer& AddShelf() {
    return Add<StackProductsContainer>("shelf", OfWheat + WithStack + OneSecondVisit);
  }
};

TEST_F(ShopObjectStateTest, AReservationSurvivesARefillAndEndsWithACancelledService) {
  auto& shelf = AddShelf();
  shelf.MarkAsPendingForInteraction();

  // The refill covers the reservation with Interacting for the length of the flight, and the shelf
  // must then return to PendingInteraction rather than Idle. Otherwise the visitor who reserved it
  // would lose his turn to a worker.
  shelf.InteractWithWorker(&AddWorkerWith(Wheat, 1), {}).Forget();
  EXPECT_EQ(shelf.CurrentState(), Interacting);
  Advance(Flight);
  EXPECT_EQ(shelf.CurrentState(), PendingInteraction);

  CancellationSource leaving;
  shelf.InteractWithVisitor(&AddVisitor(), leaving).Forget();
  leaving.Cancel();
  Advance(2 * Frame);
  EXPECT_EQ(shelf.CurrentState(), Idle);
  // One saved product plus the worker's one makes 2. The cancelled visitor has taken nothing.
  EXPECT_EQ(shelf.CurrentFill(), 2);
}

TEST_F(ShopObjectStateTest, ARefillThatOutlastsAServiceLeavesTheObjectIdle) {
  auto& shelf = AddShelf();
  CancellationSource leaving;
  shelf.InteractWithVisitor(&AddVisitor(), leaving).Forget();
  shelf.InteractWithWorker(&AddWorkerWith(Wheat, 1), {}).Forget();

  // Two interactions overlap here. The visitor's ends within two frames while the worker's product
  // is still in the air, so the state has to stay Interacting until the later one ends too.
  leaving.Cancel();
  Advance(2 * Frame);
  EXPECT_EQ(shelf.CurrentState(), Interacting);
  Advance(Flight);

  EXPECT_EQ(shelf.CurrentState(), Idle);
}

TEST_F(ShopObjectStateTest, AReservationCancelledDuringARefillDoesNotComeBack) {
  auto& shelf = AddShelf();
  shelf.MarkAsPendingForInteraction();
  shelf.InteractWithWorker(&AddWorkerWith(Wheat, 1), {}).Forget();

  // The state at this moment is Interacting, so the cancellation has to reach the reservation
  // remembered beneath it. If it changed just the visible state, PendingInteraction would come
  // back after the flight.
  shelf.CancelPendingInteraction();
  Advance(Flight);

  EXPECT_EQ(shelf.CurrentState(), Idle);
}

TEST_F(ShopObjectStateTest, OnlyAnIdleObjectCanBeReservedOrBroken) {
  auto& shelf = AddShelf();
  shelf.MarkAsPendingForInteraction();

  // Both calls are refused with a logged problem and leave the state alone. The list below has
  // exactly two entries, which also proves that the first reservation was accepted without one.
  shelf.MarkAsPendingForInteraction();
  shelf.MarksAsBroken(1);

  EXPECT_EQ(shelf.CurrentState(), PendingInteraction);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("as pending for interaction"), HasSubstr("as broken")));
}

TEST_F(ShopObjectStateTest, ABrokenObjectRefusesEverybodyUntilThePlayerHasStoodAtItForTheWholeRepairTime) {
  auto& shelf = AddShelf();
  shelf.MarksAsBroken(2);
  EXPECT_FALSE(shelf.CanInteractWithVisitor(AddVisitor()));
  EXPECT_FALSE(shelf.CanInteractWithWorker(AddWorkerWith(Wheat, 1)));
  EXPECT_TRUE(shelf.Owner().GetInChildren<FillableBubble>());

  // Each visit lasts a little over 1.5 of the 2 seconds. Two of them would exceed the repair time
  // if progress were kept, so a shelf that is still broken shows that leaving starts the repair
  // again from zero.
  for (int visit = 0; visit < 2; ++visit) {
    MovePlayer(Aside);
    MovePlayer({0, 0, 0});
    Advance(1.5);
    EXPECT_EQ(shelf.CurrentState(), Broken);
  }
  // The player has stayed since the second visit, so 1.5 + 0.7 = 2.2 seconds in one go pass the 2
  // that are needed.
  Advance(0.7);

  EXPECT_EQ(shelf.CurrentState(), Idle);
  EXPECT_FALSE(shelf.Owner().GetInChildren<FillableBubble>());
  EXPECT_THAT(ProblemsExceptSounds(), IsEmpty());
}

TEST_F(ShopObjectStateTest, AnObjectThatBreaksBesideThePlayerIsRepairedWithoutANewVisit) {
  auto& shelf = AddShelf();
  // The player is inside the zone before the shelf breaks, so no new entry will follow. The repair
  // has to begin from his being there already.
  MovePlayer({0, 0, 0});

  shelf.MarksAsBroken(1);
  Advance(1.2);

  EXPECT_EQ(shelf.CurrentState(), Idle);
}

TEST_F(ShopObjectStateTest, CollidersOfABoughtObjectGrowBackToTheirScaleEvenIfTheAnimationIsStartedTwice) {
  auto& bin = Add<TrashCan>("bin", R"("_colliders": ["Body"],)", {0, 0, 0},
                            R"("Body": { "scale": 2, "components": { "Collider": {} } },)");
  const SceneObject& body = *bin.Owner().Find("Body");
  // With true the collider keeps its scale at once; with false it drops to 0 and grows back over
  // time.
  bin.AnimateOnBought(true, {});
  EXPECT_EQ(body.LocalScale().x, 2);

  bin.AnimateOnBought(false, {});
  EXPECT_EQ(body.LocalScale().x, 0);
  Advance(Frame);
  // One frame into the growth the scale is still far from 2. An animation that took its target
  // from the current scale would stop at that small value, so the full scale has to be remembered
  // from before the first start.
  bin.AnimateOnBought(false, {});
  Advance(1);

  EXPECT_FLOAT_EQ(body.LocalScale().x, 2);
}

// ---- containers

// The parameter is true for a ManualProductsContainer. Both kinds hold two products.
class ProductContainerTest : public TestShop, public testing::WithParamInterface<bool> {
 protected:
  // Gives either kind a capacity of two, so that every test here can use the same numbers for
  // both. The manual kind gets it from its two slots.
  BaseProductContainer& AddShelf(int savedFill) {
    SavedFill("shelf") = savedFill;
    if (GetParam()) return Add<ManualProductsContainer>("shelf", OfWheat + WithSlots + OneSecondVisit);
    std::string text = ObjectText("StackProductsContainer", OfWheat + WithStack + OneSecondVisit);
    // ObjectText writes a stack for three. The 12 characters replaced are the whole of the
    // searched text, and if ObjectText stops containing it, find returns npos and replace throws
    // std::out_of_range.
    text.replace(text.find("Capacity\": 3"), 12, "Capacity\": 2");
    auto& shelf = *Build(text).Get<BaseProductContainer>();
    // Add would do this step, but the altered text had to go through Build, which does not
    // initialize.
    shelf.Initialize(*this, "shelf");
    return shelf;
  }
  // Counts what can be seen on the shelf: active slot objects for the manual kind, products in the
  // stack for the other. Tests compare it with the saved fill, because the two are kept separately
  // and could drift apart.
  int Shown(const BaseProductContainer& shelf) {
    if (GetParam()) return shelf.Owner().Find("1")->IsActive() + shelf.Owner().Find("2")->IsActive();
    return shelf.Owner().Find("Stack")->Get<BaseProductsHolder>()->ProductsCount();
  }
};
INSTANTIATE_TEST_SUITE_P(BothKinds, ProductContainerTest, testing::Bool());

TEST_P(ProductContainerTest, ASavedFillAboveTheCapacityIsLowered) {
  auto& shelf = AddShelf(6);

  // The save itself is corrected from 6 to 2, not merely the number of products shown.
  EXPECT_EQ(SavedFill("shelf"), 2);
  EXPECT_EQ(Shown(shelf), 2);
  EXPECT_FALSE(shelf.CanBeFilledByWorker(AddWorkerWith(Wheat, 0)));
}

TEST_P(ProductContainerTest, ThePlayerFillsItUpAndGoesOnWhenAVisitorHasTakenAProduct) {
  auto& shelf = AddShelf(0);
  VisitorCharacter& visitor = AddVisitor();
  EXPECT_FALSE(shelf.CanInteractWithVisitor(visitor));
  // Of four products two fit, which leaves 2 in hand. The visitor then takes one, the player, who
  // has not moved, refills that place, and he ends with 1 while the shelf is back at 2.
  for (int i = 0; i < 4; ++i) Player().ProductsHolder().AddProduct(Wheat);

  MovePlayer({0, 0, 0});
  Advance(3 * Flight);
  EXPECT_EQ(Player().ProductsHolder().ProductsCount(), 2);
  Serve(shelf, visitor);
  MovePlayer(Aside);

  EXPECT_TRUE(visitor.ProductsHolder().HasProduct(Wheat));
  EXPECT_EQ(Player().ProductsHolder().ProductsCount(), 1);
  EXPECT_EQ(SavedFill("shelf"), 2);
  EXPECT_THAT(events, Contains(HasSubstr("Fill container with product")));
}

TEST_P(ProductContainerTest, AProductTakenDuringARefillIsCountedOnce) {
  auto& shelf = AddShelf(1);
  shelf.InteractWithWorker(&AddWorkerWith(Wheat, 1), {}).Forget();
  Advance(Frame);

  // The product is taken while another is on its way: 1 - 1 + 1 = 1. A fill worked out before the
  // flight and written after it would give 2.
  shelf.GiveProduct();
  Advance(Flight);

  EXPECT_EQ(SavedFill("shelf"), 1);
  EXPECT_EQ(Shown(shelf), 1);
}

TEST_P(ProductContainerTest, OfThreeFillersAtOnceTwoDeliverAndTheThirdKeepsItsProduct) {
  auto& shelf = AddShelf(0);
  WorkerCharacter* workers[] = {&AddWorkerWith(Wheat, 1), &AddWorkerWith(Wheat, 1), &AddWorkerWith(Wheat, 1)};

  // All three start on an empty shelf before anything has arrived. The third must count the two
  // products in flight as places taken, or the shelf would end above its capacity of two. He is
  // the last to start, so he is the one who keeps his product.
  for (auto* worker : workers) shelf.InteractWithWorker(worker, {}).Forget();
  Advance(2 * Flight);

  EXPECT_EQ(SavedFill("shelf"), 2);
  EXPECT_EQ(Shown(shelf), 2);
  EXPECT_EQ(workers[2]->ProductsHolder().ProductsCount(), 1);
}

TEST_P(ProductContainerTest, AProductInFlightArrivesAndIsReportedWhenItsStepIsCancelled) {
  auto& shelf = AddShelf(0);
  int reports = 0;
  const Subscription filled = shelf.ProductFilled().Subscribe([&] { ++reports; });
  CancellationSource leaving;
  shelf.InteractWithWorker(&AddWorkerWith(Wheat, 1), leaving).Forget();

  // The product has already left the worker's hands. Dropping it on cancellation would lose it, so
  // it still lands, raises the saved fill and is reported once.
  leaving.Cancel();
  Advance(Flight);

  EXPECT_EQ(SavedFill("shelf"), 1);
  EXPECT_EQ(reports, 1);
}

// ---- sources and the trash can

using ProductSourceTest = TestShop;

TEST_F(ProductSourceTest, AnAutomaticSourceAddsItsStartProductsToTheSavedOnesAndRefillsUntilFullOrDisposed) {
  SavedFill("oven") = 1;
  auto& oven = Add<AutomaticProductSource>("oven", OfWheat + WithStack + R"("_startProductsValue": 1,)");
  // One saved product plus one start product. The sum is written back to the save at once.
  EXPECT_EQ(SavedFill("oven"), 2);
  Advance(1.9);
  EXPECT_EQ(SavedFill("oven"), 2);
  // The two waits bracket the refill: nothing new by 1.9 seconds, and 3 after 6.2, which is the
  // capacity of the stack.
  Advance(4.3);
  EXPECT_EQ(SavedFill("oven"), 3);

  // Empty hands make the worker a taker, which brings the fill from 3 to 2. That leaves room for a
  // refill, so a fill still at 2 five seconds later shows that Dispose ended the refilling.
  oven.InteractWithWorker(&AddWorkerWith(Wheat, 0), {}).Forget();
  oven.Dispose();
  Advance(5);

  EXPECT_EQ(SavedFill("oven"), 2);
}

TEST_F(ProductSourceTest, AProductReturnedToAnAutomaticSourceRaisesItsFillAgain) {
  // A refill time of 100 seconds keeps the automatic refill out of this test, so the rise from 0
  // to 1 can come just from the returned product.
  auto& oven = Add<AutomaticProductSource>(
      "oven", OfWheat + WithStack + R"("_startProductsValue": 1, "_timeToAddProductToStack": 100,)");
  WorkerCharacter& worker = AddWorkerWith(Wheat, 0);
  oven.InteractWithWorker(&worker, {}).Forget();
  EXPECT_FALSE(oven.CanInteractWithWorker(worker));
  Advance(Flight);

  worker.ProductsHolder().ReturnProductsToSources({}).Forget();
  Advance(Flight);

  EXPECT_EQ(SavedFill("oven"), 1);
}

TEST_F(ProductSourceTest, ThePlayerLoadsUpAtAnInfiniteSourceAndTheTrashCanTakesAllInOneStep) {
  auto& crate = Add<InfiniteProductSource>("crate", OfWheat);
  Add<TrashCan>("bin", "", {5, 0, 0});
  // This worker has room for five and carries one, so full hands are not the cause. It is the
  // pumpkin, which does not match the crate's wheat.
  EXPECT_FALSE(crate.CanInteractWithWorker(AddWorkerWith(Pumpkin, 1)));

  MovePlayer({0, 0, 0});
  Advance(6 * Flight);
  EXPECT_EQ(Player().ProductsHolder().ProductsCount(), 5);
  MovePlayer({5, 0, 0});
  Advance(2 * Flight);
  MovePlayer(Aside);

  EXPECT_EQ(Player().ProductsHolder().ProductsCount(), 0);
  // Contains is used because SavedFill would create the very entry whose absence is checked.
  EXPECT_FALSE(ProgressProfile().ShopObjectFillStates.Contains("crate"));
  // One event has to carry the whole amount of 5, which shows that the products were thrown away
  // together. The pattern allows one to four characters between the name and the number, so it
  // does not depend on the exact punctuation.
  EXPECT_THAT(events, Contains(AllOf(HasSubstr("Throw items in trash can"), testing::ContainsRegex("amount.{1,4}5"))));
}

// ---- dirtable objects

class DirtableObjectTest : public TestShop {
 protected:
  // Builds a table that turns dirty after the given number of finished uses. Turning dirty puts a
  // trash object beside the table under the shop root and shows child "2", while use shows child
  // "1".
  DirtableObject& AddTable(int usageBeforeDirty) {
    return Add<DirtableObject>("table",
                               UsedForOneSecond + Format(R"("_usageBeforeDirty": {0},)", usageBeforeDirty) +
                                   R"("_dirtyStrategies": [{ "$type": "InstantiateTrashTemplateDirtyStrategy" },
        { "$type": "SwitchSceneObjectsDirtyStrategy", "_inUseView": "1", "_dirtyView": "2" }],)");
  }
  // Searches the whole scene for any pooled object, so it speaks for the table's bubble just as
  // long as a test brings in no other pooled object.
  bool HasBubble() { return scene->FindFirst<BaseMonoPoolable>(false) != nullptr; }
};

TEST_F(DirtableObjectTest, ItGetsDirtyAfterItsUsesAndCleaningGivesTrashAndRestartsTheCount) {
  auto& table = AddTable(2);
  VisitorCharacter& visitor = AddVisitor();
  WorkerCharacter& worker = AddWorkerWith(Gift, 0);

  // The second round repeats the first to show that cleaning resets the count: the table again
  // stands one use and turns dirty at the next. The worker keeps his trash, so the round number is
  // also the number of gifts he holds.
  for (int round = 1; round <= 2; ++round) {
    Serve(table, visitor);
    EXPECT_TRUE(table.CanInteractWithVisitor(visitor));
    EXPECT_FALSE(table.CanInteractWithWorker(worker));
    Serve(table, visitor);
    EXPECT_FALSE(table.CanInteractWithVisitor(visitor));
    // A worker with other goods in hand cannot clean, whereas trash he already carries is no
    // obstacle, as the second round shows.
    EXPECT_FALSE(table.CanInteractWithWorker(AddWorkerWith(Wheat, 1)));
    EXPECT_TRUE(HasBubble());
    EXPECT_TRUE(table.Owner().Find("2")->IsActive());
    EXPECT_EQ(Transform().Children().size(), 2u) << "the table and its trash";

    table.InteractWithWorker(&worker, {}).Forget();
    EXPECT_FALSE(table.CanInteractWithVisitor(visitor)) << "while the trash flies";
    Advance(Flight);
    EXPECT_EQ(worker.ProductsHolder().GetCountProducts(Gift), round);
    EXPECT_FALSE(HasBubble());
    EXPECT_EQ(Transform().Children().size(), 1u);
  }
}

TEST_F(DirtableObjectTest, ACancelledUseDoesNotCountAndLeavesTheInUseLook) {
  // One finished use would make this table dirty, so a table that is still clean after two seconds
  // proves that the cancelled use was not counted.
  auto& table = AddTable(1);
  CancellationSource leaving;
  table.InteractWithVisitor(&AddVisitor(), leaving).Forget();

  leaving.Cancel();
  Advance(2);

  EXPECT_FALSE(table.RxIsDirty());
  EXPECT_TRUE(table.Owner().Find("1")->IsActive());
}

TEST_F(DirtableObjectTest, AClipPlaysOnlyForItsChangeOfLookAndAResetStopsIt) {
  auto& table = Add<DirtableObject>("table", UsedForOneSecond + R"("_dirtyStrategies": [
    { "$type": "PlayAnimationDirtyStrategy", "_animation": "Till",
      "_clipsInfo": [{ "FromState": "InUse", "ToState": "Dirty", "Clip": "Ring" }] },
    { "$type": "ResetAnimationStateDirtyStrategy", "_animation": "Till", "_clipToSample": "Ring" }],)",
                                    {0, 0, 0}, R"("Till": { "components": { "ModelView": { "_model": "ShopDesk" },
    "ClipPlayer": { "_isAutomatic": false } } },)");
  // The player does not start by itself, so IsPlaying reflects the strategies alone. Going into
  // use matches no listed change and plays nothing. The end of the one-second use is the change
  // from InUse to Dirty and starts the clip, and cleaning stops it through the reset strategy.
  const ClipPlayer& till = *table.Owner().GetInChildren<ClipPlayer>();

  table.InteractWithVisitor(&AddVisitor(), {}).Forget();
  EXPECT_FALSE(till.IsPlaying());
  Advance(1.2);
  EXPECT_TRUE(till.IsPlaying());
  table.InteractWithWorker(&AddWorkerWith(Gift, 0), {}).Forget();

  EXPECT_FALSE(till.IsPlaying());
}

TEST_F(DirtableObjectTest, BreakingHidesTheDirtyBubbleAndTheRepairCleans) {
  auto& table = AddTable(1);
  Serve(table, AddVisitor());

  // Breaking hides the bubble but keeps the dirt underneath. The repair then clears both, and the
  // player gets no trash for it, unlike a worker who cleans.
  table.MarksAsBroken(1);
  EXPECT_FALSE(HasBubble());
  EXPECT_TRUE(table.RxIsDirty());
  MovePlayer({0, 0, 0});
  Advance(1.2);

  EXPECT_FALSE(table.RxIsDirty());
  EXPECT_EQ(Player().ProductsHolder().ProductsCount(), 0);
}

TEST_F(DirtableObjectTest, AConverterTakesOnlyItsFirstListedInputThatTheVisitorCarries) {
  auto& packer = Add<DirtableObjectConverter>(
      "packer",
      UsedForOneSecond + R"("_productsInput": ["Test/Pumpkin", "Test/Wheat"], "_productsOutput": ["Test/Gift"],)");
  EXPECT_FALSE(packer.CanInteractWithVisitor(AddVisitor()));
  // Wheat was picked up first, but pumpkin stands first in the input list and is the one taken.
  // One product goes and one gift comes, so the count stays 2 - 1 + 1 = 2.
  VisitorCharacter& visitor = AddVisitor({Wheat, Pumpkin});

  Serve(packer, visitor);

  EXPECT_EQ(visitor.ProductsHolder().ProductsCount(), 2);
  EXPECT_TRUE(visitor.ProductsHolder().HasProduct(Wheat));
  EXPECT_TRUE(visitor.ProductsHolder().HasProduct(Gift));
}

TEST_F(DirtableObjectTest, AConverterWithoutOutputsOrWithAnInputAmongThemIsAMistakeInTheData) {
  // The first case has no outputs at all. In the second, A and C stand on both sides, and the
  // message names them as "A, C" although the outputs list C first.
  const std::pair<const char*, const char*> cases[] = {
      {"", "ProductsOutput list is empty!"},
      {R"("_productsInput": ["A", "B", "C"], "_productsOutput": ["C", "A"],)", "and ProductsOutput: A, C"}};
  for (const auto& [fields, message] : cases) {
    Problems mistakes;
    Template::FromText(ObjectText("DirtableObjectConverter", UsedForOneSecond + fields), "packer", mistakes);

    // An ASSERT ends the test here, because the next line reads the first element and must not run
    // on an empty list.
    ASSERT_EQ(mistakes.size(), 1u) << message;
    EXPECT_THAT(mistakes[0].ToText(), HasSubstr(message));
  }
}

// ---- the cash box

class CashBoxTest : public TestShop {
 protected:
  // Builds a desk with its purchase area at x = 5 and its money pile at x = -5, so a player at the
  // origin stands in the desk's zone alone. Add is not used because the area has to be initialized
  // between building the desk and initializing it: the desk then finds the cashier already bought
  // or not.
  void AddDesk(bool isCashierBought, const std::string& fields = "") {
    const std::string text =
        ObjectText("OldCashBox", OneSecondVisit + fields + R"("_automatePurchaseArea": "Area",
      "_moneyStack": "Pile", "_npcCashier": "Cashier", "_cashierAnimationController": "Cashier",)",
                   R"("Area": { "base": "templates/mall/objects/PurchaseArea", "position": [5, 0, 0] },
      "Till": { "components": { "ModelView": { "_model": "ShopDesk" },
                                "ClipPlayer": { "_clip": "Ring", "_isAutomatic": false } } },
      "Pile": { "base": "templates/market/MoneyPile", "position": [-5, 0, 0] },
      "Cashier": { "components": { "ModelView": { "_model": "Cashier" }, "Animator": { "_graph": "cashier" },
                                   "CashierAnimationController": { "_animator": "." } } },)");
    desk = Build(text).Get<OldCashBox>();
    area = desk->Owner().GetInChildren<OldPurchaseArea>();
    area->Initialize(isCashierBought, "cashier");
    desk->Initialize(*this, "desk");
  }
  int InPile() const { return desk->CurrencyStack().RxCurrentFinalIncome(); }

  OldCashBox* desk = nullptr;
  OldPurchaseArea* area = nullptr;
};

TEST_F(CashBoxTest, WithoutACashierItServesOnlyForAPlayerWithEmptyHandsWhoMayThenLeave) {
  AddDesk(false);
  VisitorCharacter& visitor = AddVisitor({Wheat});
  EXPECT_FALSE(desk->CanInteractWithVisitor(visitor));
  Player().ProductsHolder().AddProduct(Wheat);
  MovePlayer({0, 0, 0});
  EXPECT_FALSE(desk->CanInteractWithVisitor(visitor));
  Player().ProductsHolder().ClearProducts();
  EXPECT_TRUE(desk->CanInteractWithVisitor(visitor));

  // The player is needed just to start the service. He walks off at once, and the sale is still
  // completed after its one second.
  desk->InteractWithVisitor(&visitor, {}).Forget();
  MovePlayer(Aside);
  Advance(1.1);

  EXPECT_EQ(ProgressProfile().MoneyStackProgress["Burger"], 5) << "3 x 1.5, rounded away from zero";
  EXPECT_THAT(events, Contains(HasSubstr("Sell items at cashbox")));
  EXPECT_FALSE(desk->CanInteractWithVisitor(visitor));
}

TEST_F(CashBoxTest, APlayerWhoStandsAtItWithGoodsIsShownARefusal) {
  AddDesk(false, R"("_cashboxReactionAnimation": "Till",)");
  int refusals = 0;
  const Subscription counting = Player().Refused().Subscribe([&] { ++refusals; });
  // He stands there with empty hands for three seconds first, so the refusals counted later come
  // from the goods and not from his presence.
  MovePlayer({0, 0, 0});
  Advance(3);
  EXPECT_EQ(refusals, 0);

  Player().ProductsHolder().AddProduct(Wheat);
  Advance(2.5);

  EXPECT_GT(refusals, 0);
}

TEST_F(CashBoxTest, ACashierBoughtBeforeOrAfterTheSetUpServesAloneAndSurvivesASecondInitialize) {
  for (const bool isBoughtBefore : {true, false}) {
    // The second turn builds another desk in the same shop. Without this its pile would start with
    // the 27 of the first.
    ProgressProfile().MoneyStackProgress.Clear();
    AddDesk(isBoughtBefore);
    // In the first turn this repeats a purchase the desk already knows; in the second it is the
    // purchase itself, made after the set-up.
    area->UpdatePurchaseState(true);
    // The second call must change nothing: the id stays "desk", and the pile is paid once.
    desk->Initialize(*this, "second element");
    VisitorCharacter& visitor = AddVisitor({Wheat, Pumpkin});
    ASSERT_TRUE(desk->CanInteractWithVisitor(visitor));

    Serve(*desk, visitor);

    // Wheat and pumpkin together: (3 + 15) * 1.5 = 27.
    EXPECT_EQ(InPile(), 27);
    EXPECT_EQ(desk->ProgressId(), "desk");
    EXPECT_FALSE(desk->PlayerTriggerAreaTransform().IsActive());
    // Sales by the cashier are not logged, in contrast to those the player takes part in.
    EXPECT_THAT(events, IsEmpty());
  }
}

TEST_F(CashBoxTest, ACancelledServicePaysNothing) {
  AddDesk(true);
  CancellationSource closing;
  desk->InteractWithVisitor(&AddVisitor({Wheat}), closing).Forget();

  closing.Cancel();
  Advance(2);

  EXPECT_EQ(InPile(), 0);
}

TEST_F(CashBoxTest, ThePlayerCanRepairAnAutomatedDesk) {
  AddDesk(true);
  desk->MarksAsBroken(1);

  // An automated desk keeps the player's trigger area inactive, but a repair needs it. It
  // therefore has to be active while the desk is broken and go off again afterwards.
  MovePlayer({0, 0, 0});
  Advance(1.2);

  EXPECT_EQ(desk->CurrentState(), Idle);
  EXPECT_FALSE(desk->PlayerTriggerAreaTransform().IsActive());
}

TEST_F(CashBoxTest, PackingReplacesTheVisitorsProductsWithOneBoxAndChargesForTheProducts) {
  AddDesk(true, R"("_isNeedPacking": true, "_boxTemplate": "templates/mall/objects/GiftBox", "_boxParent": "1",
    "_boxDurationConfig": "data/mall/animations/PackingDurations.json",)");
  // The new list has to be read before the visitor gets his apples, since their ids begin with its
  // name, "Mall". The price coefficient is not mentioned here and stays at 1.5.
  Read(Products(), R"({ "_name": "Mall", "_products": [
    { "_id": "Apple", "_cost": 2, "_icon": "Apple", "_prefabVariants": ["templates/products/Apple"] },
    { "_id": "Parcel", "_cost": 99, "_icon": "Parcel", "_prefabVariants": ["templates/products/Apple"] }] })");
  VisitorCharacter& visitor = AddVisitor({"Mall/Apple", "Mall/Apple"});

  Serve(*desk, visitor);

  EXPECT_EQ(visitor.ProductsHolder().ProductsCount(), 1);
  EXPECT_EQ(visitor.ProductsHolder().LastProductId(), "Mall/Parcel");
  // Two apples at 2 each: 4 * 1.5 = 6. The parcel's own cost of 99 must not enter the bill.
  EXPECT_EQ(InPile(), 6);
  EXPECT_FALSE(desk->Owner().GetInChildren<PackingBox>());
  EXPECT_THAT(problems, IsEmpty());
}

// ---- the exit

using ShopExitTriggerTest = TestShop;

TEST_F(ShopExitTriggerTest, OnlyThePlayerLosesWhatHeCarriesAndOnlyWhileItIsEnabled) {
  SceneObject& exit = Build(R"({ "components": { "Collider": { "_isTrigger": true, "_size": [1, 1, 1] },
    "TriggerTransmitter": {}, "ShopExitTrigger": { "_playerTrigger": "." } } })");
  BaseProductsHolder& hands = Player().ProductsHolder();
  // Walks the player in and out again with two more products and returns what is left in his
  // hands.
  const auto carryThrough = [&] {
    for (int i = 0; i < 2; ++i) hands.AddProduct(Wheat);
    MovePlayer({0, 0, 0});
    MovePlayer(Aside);
    return hands.ProductsCount();
  };
  WorkerCharacter& worker = AddWorkerWith(Wheat, 1);

  EXPECT_EQ(carryThrough(), 0);
  // MovePlayer moves just the player, so the worker is placed by hand and given the same three
  // frames for the trigger to notice him.
  worker.Owner().SetPosition({0, 0, 0});
  Advance(3 * Frame);
  EXPECT_EQ(worker.ProductsHolder().ProductsCount(), 1);

  exit.Get<ShopExitTrigger>()->SetEnabled(false);
  // The first pass left his hands empty, so 2 means that nothing was taken this time.
  EXPECT_EQ(carryThrough(), 2);
}

}  // namespace
}  // namespace Tidewell
