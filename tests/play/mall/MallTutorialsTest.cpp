#include <filesystem>
#include <regex>

#include "engine/data/DataVisitor.h"
#include "engine/data/JsonText.h"
#include "engine/ui/widgets/Label.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/economy/boosts/BuffView.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/PlayerInputLock.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/Stock.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "game/mall/tutorial/MallSteps.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "game/tutorials/TutorialsIterator.h"
#include "game/tutorials/steps/PointingSteps.h"
#include "game/ui/NoIntersectingScreensTracker.h"
#include "tests/play/StartStep.h"
#include "tests/play/mall/AutoplayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

// Without its tags.
std::string Message() {
  const FoundElement message = FindElement("Tutorial/Message");
  return message ? std::regex_replace(message.Object->Get<Label>()->Text(), std::regex("<[^>]*>"), "") : "";
}

// Does nothing but follow the tutorial's arrow and message.
class ArrowFollower : public Bot {
 public:
  explicit ArrowFollower(PlayedMall& mall) : Bot(mall.Host), _mall(mall) {}

  // Returns false on time-out.
  bool FollowUntil(const std::function<bool()>& isOver, double seconds) {
    const SceneObject& player = _mall.Player()->Owner();
    _ring = _mall.CurrentScene().FindFirst<PrepareTutorialStepsTutorialStep>(false)->Owner().Find("Ring");
    return _mall.IdleUntil(
        [&] {
          Control(&player);
          return isOver();
        },
        seconds);
  }

 private:
  bool Decide() override {
    if (TapElement("Build") || TapElement("Close")) return true;
    const glm::vec3 here = _mall.Player()->Owner().Position();
    const bool hasArrived = glm::distance(here, _ring->Position()) < 1;
    if (!hasArrived) _arrival = Time::UnscaledNow();
    if (Message().find("Put back") != std::string::npos && Time::UnscaledNow() > _arrival + 3 && TapElement("PutBack"))
      return true;
    if (FindElement("Tutorial/JoystickHint")) return StandAt(here + glm::vec3(0, 0, 2), "strolls");
    return _ring->IsActive() && StandAt(_ring->Position(), "follows the arrow");
  }

  PlayedMall& _mall;
  const SceneObject* _ring = nullptr;
  double _arrival = 0;
};

bool Says(const char* words) { return Message().find(words) != std::string::npos; }
bool IsCompleted(PlayedMall& mall, const char* tutorial) {
  return mall.Get<StepsCompletedProfile>().CompletedTutorials.contains(tutorial);
}

class MallTutorials : public MallTest {
 protected:
  // The player has entered the warehouse, and has its first lesson before him.
  std::unique_ptr<PlayedMall> EnterWarehouse(MallSave save) {
    save.With("StepsCompletedProfile", R"({"SaveIdAndCompletedStepsLocale": {"mall_warehouse": -1}})").Write(Folder());
    auto mall = std::make_unique<PlayedMall>(Options());
    mall->ClosesPopups = true;
    mall->WalkTo({-20.1f, 0, 14.3f});
    return mall;
  }
  // The same for a player who carries cans to the truck.
  std::unique_ptr<PlayedMall> CarryFuel(int cans) {
    auto mall = EnterWarehouse(WarehouseSave().Tables(1).Order(0, 0).Money(20));
    for (int i = 0; i < cans; ++i) mall->Player()->ProductsHolder().AddProduct("Mall/Fuel");
    EXPECT_TRUE(mall->IdleUntil([] { return Says("Bring it"); }, 3)) << Message();
    return mall;
  }
  // The same for a player who carries the apples for the first box.
  std::unique_ptr<PlayedMall> CarryFirstApples(WarehouseSave save) {
    auto mall = EnterWarehouse(save.Order(2, 0));
    EXPECT_TRUE(mall->IdleUntil([] { return Says("Take apples"); }, 3)) << Message();
    for (int i = 0; i < 2; ++i) mall->Player()->ProductsHolder().AddProduct("Mall/Apple");
    EXPECT_TRUE(mall->IdleUntil([] { return Says("rollers"); }, 1)) << Message();
    return mall;
  }
};

TEST_F(MallTutorials, FollowingOnlyTheArrowCollectsTheFirstSaleWithin90Seconds) {
  PlayedMall mall(Options());
  ArrowFollower player(mall);

  ASSERT_TRUE(player.FollowUntil([] { return Says("first sale"); }, 85)) << Message();
  EXPECT_TRUE(player.FollowUntil([] { return Message().empty(); }, 5)) << Message();
}

TEST_F(MallTutorials, ARestartAtEachMessageStillLeadsToTheFirstSaleAlsoWithTheMoneyForTheAbsence) {
  std::set<std::string> seen;
  LaunchOptions options = Options();
  for (bool isSold = false; !isSold;) {
    PlayedMall mall(options);
    options.ClockAhead = 3600;
    if (mall.IdleUntil([] { return static_cast<bool>(FindElement("Take")); }, 2)) mall.Tap("Take");
    const auto isNew = [&] { return !Message().empty() && !seen.contains(Message()); };
    ASSERT_TRUE(ArrowFollower(mall).FollowUntil(isNew, 90)) << "stuck at: " << Message();
    isSold = Says("first sale");
    seen.insert(Message());
  }
  EXPECT_GE(seen.size(), 9u);
}

TEST_F(MallTutorials, ARestartAsksForTheFirstSaleUntilItIsCollectedAndNotForLaterOnes) {
  const auto isAsked = [] { return Says("first sale"); };
  {
    PlayedMall mall(Options());
    ASSERT_TRUE(ArrowFollower(mall).FollowUntil(isAsked, 90)) << Message();
  }
  {
    PlayedMall mall(Options());
    ASSERT_TRUE(mall.IdleUntil(isAsked, 3)) << Message();
    ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return Message().empty(); }, 10)) << Message();
    SceneObject& shop = mall.CurrentScene().FindFirst<Shop>(false)->Owner();
    mall.WalkTo(shop.Find("SourceA/Zone/Mat")->Position());
    shop.Find("Desk/Object/Money")->Get<CurrencyStack>()->AddRawIncome(10);
  }
  PlayedMall mall(Options());
  EXPECT_FALSE(mall.IdleUntil(isAsked, 3));
}

TEST_F(MallTutorials, ClosingTheChoiceOfTheFirstShopLeadsBackToItAlsoAfterARestart) {
  {
    PlayedMall mall(Options());
    ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return static_cast<bool>(FindElement("Build")); }, 60));
    mall.Idle(1);
    mall.Tap("Close");
    mall.Idle(1);
  }
  PlayedMall mall(Options());

  EXPECT_TRUE(mall.IdleUntil([] { return Says("first"); }, 5)) << Message();
  EXPECT_TRUE(ArrowFollower(mall).FollowUntil([] { return Says("shelf"); }, 30)) << Message();
}

TEST_F(MallTutorials, AShelfThatIsFilledAheadIsNotAskedFor) {
  PlayedMall mall(Options());
  ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return Says("cash desk"); }, 60)) << Message();
  SceneObject& shop = mall.CurrentScene().FindFirst<Shop>(false)->Owner();
  mall.WalkTo(shop.Find("SourceA/Zone/Mat")->Position());
  mall.Idle(3);
  mall.WalkTo(shop.Find("Shelf1/Object/Zone/Mat")->Position());
  mall.Idle(3);

  std::set<std::string> asked;
  EXPECT_TRUE(ArrowFollower(mall).FollowUntil([&] { return asked.insert(Message()), Says("first sale"); }, 40));
  EXPECT_THAT(asked, testing::Not(testing::Contains(testing::HasSubstr("from the crate"))));
}

TEST_F(MallTutorials, WhoeverCarriesOtherGoodsIsAskedToPutThemBackAndThenForApplesAgain) {
  PlayedMall mall(Options());
  ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return Says("from the crate"); }, 60)) << Message();
  const SceneObject& ring =
      *mall.CurrentScene().FindFirst<PrepareTutorialStepsTutorialStep>(false)->Owner().Find("Ring");
  const glm::vec3 crate = ring.Position();
  BaseProductsHolder& hands = mall.Player()->ProductsHolder();

  hands.AddProduct("Mall/Bread");
  mall.Idle(1);
  EXPECT_TRUE(Says("Put back")) << Message();
  EXPECT_FALSE(ring.IsActive());

  hands.ClearProducts();
  mall.Idle(1);
  EXPECT_TRUE(Says("from the crate")) << Message();
  EXPECT_TRUE(ring.IsActive());
  EXPECT_EQ(ring.Position(), crate);

  for (int i = 0; i < 3; ++i) hands.AddProduct("Mall/Apple");
  mall.Idle(1);
  EXPECT_TRUE(Says("on the")) << Message();
  hands.ClearProducts();
  mall.Idle(1);
  EXPECT_TRUE(Says("from the crate")) << "with the shelf and the hands empty: " << Message();
}

TEST_F(MallTutorials, AHelperIsAskedForOnlyIfHeCanBePaidAndNoneIsHired) {
  const struct {
    int Money, Helpers;
    bool IsAsked;
  } cases[] = {{39, 0, false}, {40, 0, true}, {40, 1, false}};
  for (const auto& one : cases) {
    SCOPED_TRACE(testing::Message() << one.Money << " money, " << one.Helpers << " helpers");
    std::filesystem::remove_all(Folder() + "/mall");
    MallSave()
        .Shops(1)
        .Workers(one.Helpers)
        .Money(one.Money)
        .With("StepsCompletedProfile", R"({"SaveIdAndCompletedStepsLocale": {"mall_helper": -1}})")
        .Write(Folder());
    PlayedMall mall(Options());
    mall.ClosesPopups = true;
    mall.Idle(2);
    EXPECT_EQ(Says("helper"), one.IsAsked);
    EXPECT_EQ(IsCompleted(mall, "mall_helper"), one.Helpers > 0);
  }
}

TEST_F(MallTutorials, TheSecondPlotIsPointedAtOnceTheFirstShopIsCompleteAndThePlotCanBePaid) {
  const struct {
    bool IsComplete;
    int Money;
    bool IsPointedAt;
  } cases[] = {{true, 175, true}, {true, 174, false}, {false, 175, false}};
  for (const auto& one : cases) {
    SCOPED_TRACE(testing::Message() << one.Money << " money, shop complete: " << one.IsComplete);
    std::filesystem::remove_all(Folder() + "/mall");
    MallSave()
        .Shop(ShopTypes::FoodMarket, one.IsComplete)
        .Money(one.Money)
        .With("StepsCompletedProfile", R"({"SaveIdAndCompletedStepsLocale": {"mall_next_plot": -1}})")
        .Write(Folder());
    PlayedMall mall(Options());
    mall.ClosesPopups = true;
    mall.Idle(2);
    EXPECT_EQ(Says("next"), one.IsPointedAt);
    if (!one.IsPointedAt) continue;
    mall.ClosesPopups = false;
    EXPECT_TRUE(ArrowFollower(mall).FollowUntil([&] { return IsCompleted(mall, "mall_next_plot"); }, 30)) << Message();
    EXPECT_EQ(Message(), "");
  }
}

TEST_F(MallTutorials, EndInTheirOrderForAPlayerWhoIgnoresThem) {
  AutoplayedMall mall(Options());

  EXPECT_TRUE(mall.PlayUntil([&] { return IsCompleted(mall, "mall_grocer"); }, 180)) << Message();

  EXPECT_TRUE(IsCompleted(mall, "mall_entrance") && IsCompleted(mall, "mall_plot"));
  EXPECT_EQ(Message(), "");
}

TEST_F(MallTutorials, FollowingOnlyTheArrowInTheWarehouseFillsTheFirstTruck) {
  MallSave()
      .Shops(4)
      .Money(1100)
      .With("StepsCompletedProfile", R"({"SaveIdAndCompletedStepsLocale": {"mall_warehouse": -1}})")
      .Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  mall.WalkTo({-20.1f, 0, 14.3f});
  ASSERT_TRUE(mall.IdleUntil([] { return Says("packing table"); }, 10));

  EXPECT_TRUE(ArrowFollower(mall).FollowUntil([&] { return IsCompleted(mall, "mall_warehouse"); }, 180)) << Message();
}

TEST_F(MallTutorials, TheWarehousesAsksForWhatThePlayerCanDoNextForTheTruck) {
  const char *const buyFuel = "Buy it at the pump", *const takeFuel = "Take the fuel",
                    *const takeApples = "Take apples", *const takeBoxes = "Take the boxes", *const load = "Bring it to";
  struct Case {
    int FuelOnPallet, BoxesOnPallet, DeliveredFuel, DeliveredBoxes, Money;
    const char *InHands, *Message;
  };
  for (const Case& one :
       {Case{0, 0, 0, 0, 20, nullptr, buyFuel}, Case{0, 0, 1, 2, 20, nullptr, buyFuel},
        Case{1, 0, 1, 0, 0, nullptr, takeFuel}, Case{0, 0, 0, 0, 19, nullptr, takeApples},
        Case{0, 0, 2, 1, 20, nullptr, takeApples}, Case{0, 0, 2, 1, 20, "Mall/Apple", "rollers"},
        Case{0, 1, 2, 1, 20, nullptr, takeBoxes}, Case{1, 0, 0, 1, 20, "Mall/BrownBox", load},
        Case{1, 0, 0, 2, 20, "Mall/BrownBox", "Empty your hands"}, Case{0, 0, 0, 2, 19, nullptr, "Earn money"}}) {
    SCOPED_TRACE(testing::Message() << one.FuelOnPallet << one.BoxesOnPallet << one.DeliveredFuel << one.DeliveredBoxes
                                    << (one.InHands ? one.InHands : ""));
    std::filesystem::remove_all(Folder() + "/mall");
    const auto mall = EnterWarehouse(WarehouseSave()
                                         .Tables(1)
                                         .Stored(one.FuelOnPallet, one.BoxesOnPallet)
                                         .Order(one.DeliveredFuel, one.DeliveredBoxes)
                                         .Money(one.Money));
    if (one.InHands) mall->Player()->ProductsHolder().AddProduct(one.InHands);
    mall->Idle(1);

    EXPECT_TRUE(Says(one.Message)) << one.Message << ", not " << Message();
  }
}

TEST_F(MallTutorials, TheWarehousesCountsTheMoneyInThePump) {
  const auto mall = EnterWarehouse(WarehouseSave().Tables(1).PumpMoney(15).Order(0, 2).Money(4));
  EXPECT_TRUE(mall->IdleUntil([] { return Says("Earn money"); }, 3)) << Message();
  mall->Get<CurrencyStorage>().AddCurrency(ConsumableCurrencyTypes::Money, 1, {"test", "test"});
  EXPECT_TRUE(mall->IdleUntil([] { return Says("Buy it at the pump"); }, 3)) << Message();
}

TEST_F(MallTutorials, TheWarehousesKeepsTheStarBoostAwayUntilTheFirstStars) {
  const auto mall = EnterWarehouse(WarehouseSave().Tables(1).Packers(1).Stored(0, 1).Order(2, 1));
  const auto views = mall->CurrentScene().FindAll<BuffView>();
  const BuffView& boost = **std::ranges::find(views, BuffType::MetaCurrency, &BuffView::Type);
  mall->Idle(250);
  EXPECT_FALSE(boost.Owner().IsActiveInHierarchy());

  ASSERT_TRUE(ArrowFollower(*mall).FollowUntil([&] { return IsCompleted(*mall, "mall_warehouse"); }, 30)) << Message();

  EXPECT_TRUE(boost.Owner().IsActiveInHierarchy());
}

TEST_F(MallTutorials, WhoeverBringsTheTruckTooMuchFuelIsAskedToFreeHisHands) {
  const auto mall = CarryFuel(3);
  BaseProductsHolder& hands = mall->Player()->ProductsHolder();

  mall->WalkTo({-29.35f, 0, 21.3f});

  EXPECT_TRUE(mall->IdleUntil([] { return Says("Empty your hands"); }, 5)) << Message();
  EXPECT_EQ(hands.GetCountProducts("Mall/Fuel"), 1);
}

TEST_F(MallTutorials, WhoeverPutsTheTrucksFuelBackIsAskedToTakeItAgain) {
  const auto mall = CarryFuel(1);

  mall->Player()->ProductsHolder().ClearProducts();

  EXPECT_TRUE(mall->IdleUntil([] { return Says("The truck needs") || Says("Take the"); }, 3)) << Message();
}

TEST_F(MallTutorials, WhoeverPutsTheApplesForTheFirstBoxBackIsAskedToTakeOthers) {
  const auto mall = CarryFirstApples(WarehouseSave().Tables(1));

  mall->Player()->ProductsHolder().ClearProducts();

  EXPECT_TRUE(mall->IdleUntil([] { return Says("Take apples"); }, 2)) << Message();
}

TEST_F(MallTutorials, FullRollersAreEnoughToAskForPackingWhileThePlayerStillCarriesApples) {
  const auto mall = CarryFirstApples(WarehouseSave().Tables(1));
  BaseProductsHolder& hands = mall->Player()->ProductsHolder();
  hands.SetMaxProductsCapacity(9);
  while (hands.AddProduct("Mall/Apple")) continue;

  mall->WalkTo({-22.8f, 0, 18.4f});

  EXPECT_TRUE(mall->IdleUntil([] { return Says("to pack"); }, 5)) << Message();
  EXPECT_GT(hands.ProductsCount(), 0u);
}

TEST_F(MallTutorials, PackingIsNotAskedForOnceAPackerDoesIt) {
  const auto mall = CarryFirstApples(WarehouseSave().Tables(1).Packers(1));

  const glm::vec3 rollers(-22.8f, 0, 18.4f);
  mall->WalkTo(rollers);

  ASSERT_TRUE(mall->IdleUntil([] { return !Says("rollers"); }, 3));
  EXPECT_TRUE(mall->IdleUntil([] { return !Message().empty(); }, 1));
  EXPECT_TRUE(Says("Take the boxes")) << Message();
}

TEST_F(MallTutorials, AnOfferWaitsUntilNoTutorialPlaysWhereverThePlayerIs) {
  WarehouseSave()
      .Money(300)
      .With("StepsCompletedProfile", R"({"SaveIdAndCompletedStepsLocale": {"mall_warehouse": -1}})")
      .Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  EXPECT_TRUE(mall.IdleUntil([] { return Says("packing table"); }, 3)) << Message();
  const Task<> offer = mall.Get<NoIntersectingScreensTracker>().WaitForNoIntersectingScreens();
  EXPECT_FALSE(mall.IdleUntil([&] { return offer.IsDone(); }, 5));

  mall.Get<TutorialsIterator>().CompletedAllDetectedLinearTutorial();
  EXPECT_TRUE(mall.IdleUntil([&] { return offer.IsDone(); }, 10));
}

TEST_F(MallTutorials, TheStepsForAPlotAndForACustomerWaitForThePurchaseAndTheSale) {
  PlayedMall mall(Options());
  SceneObject& player = mall.Player()->Owner();
  ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return Says("first"); }, 40)) << Message();
  const Task<> plot =
      StartStep<WaitPurchasedPurchaseShopTutorialStep>(player, *mall.CurrentScene().FindFirst<OldShopPurchaseZone>());
  mall.Idle(0.5);
  EXPECT_FALSE(plot.IsDone());
  ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return Says("crate"); }, 60)) << Message();
  EXPECT_TRUE(plot.IsDone());

  const Task<> customer = StartStep<WaitCashBoxInteractedWithVisitor>(
      player, *mall.CurrentScene().FindFirst<Shop>(false)->CashBoxes().at(0));
  ASSERT_TRUE(ArrowFollower(mall).FollowUntil([] { return Says("Serve"); }, 60)) << Message();
  EXPECT_FALSE(customer.IsDone());
  EXPECT_TRUE(ArrowFollower(mall).FollowUntil([&] { return customer.IsDone(); }, 60)) << Message();
}

TEST_F(MallTutorials, TheDirtStepWaitsUntilOneOfItsObjectsIsDirty) {
  MallSave().Shop(ShopTypes::Games).Write(Folder());
  PlayedMall mall(Options());
  SceneObject& shop = mall.CurrentScene().FindFirst<Shop>(false)->Owner();
  const std::vector<DirtableObject*> machines = shop.GetAllInChildren<DirtableObject>();
  auto& step = shop.Add<WaitChangedDirtableObject>();
  ReadJson(R"({"_dirtableObjects": ["1", "2", "3", "4", "5"], "_targetDirtableValue": true})", step,
           JsonMode::Authored);
  auto machine = machines.begin();
  VisitData(Fields::Of<WaitChangedDirtableObject>(), &step, [&](const DataType& type, void* link, const DataPlace&) {
    if (type.Kind == DataKind::Link) type.Connect(link, *machine++);
  });
  mall.CurrentScene().GetContainer().Inject(step);
  const auto isAnyDirty = [&] {
    return std::ranges::any_of(machines, [](auto* one) { return one->RxIsDirty().Get(); });
  };

  const Task<> wait = step.DoAndWaitAsync({});

  EXPECT_TRUE(mall.IdleUntil([&] { return wait.IsDone() || isAnyDirty(); }, 300));
  EXPECT_TRUE(wait.IsDone() && isAnyDirty());
}

TEST_F(MallTutorials, TheFillStepKeepsWaitingAtAConverterThatIsNotBuilt) {
  WarehouseSave().Write(Folder());
  PlayedMall mall(Options());
  SceneObject& pallet = *mall.Get<Mall::LevelDecorator>().FindStock()->Owner().Find("Line1/Object/Pallet");
  const Task<> wait = StartStep<WaitChangeCapacityConverterProductSource>(mall.Player()->Owner(),
                                                                          *pallet.Get<ConverterProductSource>());
  mall.Idle(1);

  EXPECT_FALSE(wait.IsDone());
}

TEST_F(MallTutorials, ThePumpStepsWaitForTheMoneyOfAWholeCanAndThenForTheCan) {
  WarehouseSave().Money(19).Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  SceneObject& pump = *mall.Get<Mall::LevelDecorator>().FindStock()->Owner().Find("Pump1");
  const Task<> load = StartStep<WaitConverterCompletelyLoadTutorialStep>(mall.Player()->Owner(),
                                                                         *pump.GetInChildren<FuelConverterLoadZone>());
  const Task<> fill = StartStep<WaitChangeCapacityConverterProductSource>(
      mall.Player()->Owner(), *pump.GetInChildren<ConverterProductSource>());
  const auto pay = [&] {
    mall.WalkTo(pump.Find("Zone/Mat")->Position());
    mall.Idle(1);
    mall.WalkTo(mall.Player()->Owner().Position() + glm::vec3(0, 0, -3));
  };
  pay();
  EXPECT_FALSE(load.IsDone());

  mall.Get<CurrencyStorage>().AddCurrency(ConsumableCurrencyTypes::Money, 1, {"test", ""});
  pay();
  EXPECT_TRUE(load.IsDone());
  EXPECT_FALSE(fill.IsDone());
  EXPECT_TRUE(mall.IdleUntil([&] { return fill.IsDone(); }, 10));
}

TEST_F(MallTutorials, TheWarehouseStepWaitsUntilTheWarehouseIsBought) {
  MallSave().Shops(5).Money(6000).Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  StockPurchaseArea& area = *mall.CurrentScene().FindFirst<StockPurchaseArea>();
  const Task<> wait = StartStep<WaitPurchasedPurchaseStockTutorialStep>(mall.Player()->Owner(), area);
  mall.Idle(1);
  EXPECT_FALSE(wait.IsDone());
  mall.WalkTo(area.AreaIndicator().Position());

  EXPECT_TRUE(mall.IdleUntil([&] { return wait.IsDone(); }, 5));
  EXPECT_TRUE(area.IsPurchased());
}

TEST_F(MallTutorials, TheMovementReminderShowsOnlyToAnIdlePlayerBeforeTheSecondShop) {
  const auto isReminded = [] { return static_cast<bool>(FindElement("Reminder")); };
  MallSave().Shops(1).Write(Folder());
  {
    PlayedMall mall(Options());
    EXPECT_FALSE(mall.IdleUntil(isReminded, 8));
    EXPECT_TRUE(mall.IdleUntil(isReminded, 3));
    mall.WalkTo(mall.Player()->Owner().Position() + glm::vec3(1, 0, 0));
    EXPECT_FALSE(isReminded());
    EXPECT_TRUE(mall.IdleUntil(isReminded, 12)) << "standing still again";
    {
      const PlayerInputLock lock(nullptr);
      mall.Idle(0.1);
      EXPECT_FALSE(isReminded()) << "while input is blocked";
    }
    mall.Idle(0.1);
    EXPECT_TRUE(isReminded());
    mall.WalkTo(mall.Player()->Owner().Position() - glm::vec3(1, 0, 0));
    mall.Tap("Settings");
    EXPECT_FALSE(mall.IdleUntil(isReminded, 15)) << "behind a popup";
    mall.Tap("Close");
    EXPECT_TRUE(mall.IdleUntil(isReminded, 12));
  }
  std::filesystem::remove_all(Folder() + "/mall");
  MallSave().Shops(2).Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  EXPECT_FALSE(mall.IdleUntil(isReminded, 30));
}

}  // namespace
}  // namespace Tidewell
