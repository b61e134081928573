#include "engine/ui/widgets/Label.h"
#include "framework/core/network/InternetTime.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/farm/animals/AnimalYardUpgradeElementViewProvider.h"
#include "game/ui/bubbles/BaseBubbleView.h"
#include "tests/game/farm/TestGuestFarm.h"

namespace Tidewell {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum GalleryUpgradeType;

class AnimalYardTest : public TestGuestFarm {
 protected:
  enum StateIndex { Walk, Eat, Drink, Collect };

  AnimalYardTest() {
    Own({"Yard"});
    player.Owner().SetPosition(Aside);
  }
  void SaveHen(int number, StateIndex state, double secondsAgo = 0) {
    progress.FarmObjectsStateData[Format("Test/Yard_animal_{0}", number)] = {
        state, InternetTime::UtcNow() - TimeSpan::FromSeconds(secondsAgo)};
  }
  AnimalContainer& Hen(int number = 1) const { return *yard->ActiveAnimals().at(number - 1); }
  std::string StateOf(int number = 1) const { return Hen(number).CurrentState()->StateName(); }
  void OpenWithEggReady() {
    SaveHen(1, Collect);
    OpenFarm();
    AdvanceUntil([&] { return Hen().IsResourceCollectionAvailable(); });
  }
  void StandAt(const IWorkerInteractObject& place, double seconds) {
    player.Owner().SetPosition(place.GetWorkerInteractionPoint().Position());
    Advance(seconds);
  }
  void StandAside(double seconds) {
    player.Owner().SetPosition(Aside);
    Advance(seconds);
  }
  std::string FoodSign() const { return yard->Owner().Find("Food/Sign/Number")->Get<Label>()->Text(); }

  Property<int>& food = Fill("Yard_food_container");
  Property<int>& water = Fill("Yard_water_container");
  Property<int>& eggs = Fill("Yard_storage");
  PlayerCharacter& player = AddPlayer();
};

TEST_F(AnimalYardTest, FullCycleConsumesFoodAndWaterAndYieldsOneProduct) {
  food = 3, water = 1;
  OpenFarm();
  EXPECT_NEAR(AdvanceUntil([&] { return StateOf() == "Eat"; }), 10, 0.1);
  EXPECT_TRUE(Hen().RequireProductBubble().Owner().IsActive());
  EXPECT_FALSE(Hen().CanInteractWithWorker(player));
  AdvanceUntil([&] { return food != 3; });
  EXPECT_EQ(StateOf(), "Drink") << "the food leaves at the end of the meal";
  EXPECT_EQ(food, 1);
  AdvanceUntil([&] { return Hen().IsResourceCollectionAvailable(); });
  EXPECT_EQ(water, 0);
  EXPECT_TRUE(yard->Owner().Find("Water/Empty")->IsActive());
  EXPECT_LT(glm::distance(Hen().AnimalCharacter().CurrentPosition(), Hen().AnimalSpawnPoint().Position()), 0.1f);

  StandAt(Hen(), 1.3);
  EXPECT_EQ(eggs, 1);
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 0);
  EXPECT_EQ(StateOf(), "Walk");
}

TEST_F(AnimalYardTest, BuyingTheYardDuringPlayStartsAWalkingAnimal) {
  progress.RxBoughtObjects.Clear();
  OpenFarm();
  EXPECT_THAT(farm->GetPurchasedAnimals(), IsEmpty());
  container->Get<CurrencyStorage>().AddCurrency(ConsumableCurrencyTypes::Money, 1, {"test", "purse"});
  player.Owner().SetPosition(root->Find("Farm/Yard/ForSale")->Position());
  AdvanceUntil([&] { return !farm->GetPurchasedAnimals().empty(); });
  EXPECT_THAT(farm->GetPurchasedAnimalYardProductContainers(),
              ElementsAre(&yard->WaterContainer(), &yard->FoodContainer()));
  EXPECT_EQ(FoodSign(), "0/4");
  Advance(8);
  const glm::vec3 hen = Hen().AnimalCharacter().CurrentPosition();
  EXPECT_GT(glm::distance(hen, Hen().AnimalSpawnPoint().Position()), 0.5f);
  EXPECT_LT(glm::distance(hen, yard->Owner().Position()), 3) << "inside the pen";
}

TEST_F(AnimalYardTest, TimeWhileClosedShortensOnlyTheWalk) {
  constexpr double TenMinutes = 600, Hour = 3600, Week = 7 * 86400;
  food = 4, water = 4;
  const std::pair<double, double> walks[] = {{4, 6}, {TenMinutes, 0}, {Hour, 0}, {Week, 0}, {-Hour, 10}};
  for (const auto [secondsAgo, remaining] : walks) {
    SaveHen(1, Walk, secondsAgo);
    OpenFarm();
    EXPECT_NEAR(AdvanceUntil([&] { return StateOf() != "Walk"; }), remaining, 0.1) << secondsAgo;
    Advance(2.9);
    EXPECT_EQ(StateOf(), "Eat") << "only one state is caught up";
    CloseFarm();
    EXPECT_EQ(food, 4) << "an interrupted meal costs nothing";
  }
  SaveHen(1, Eat, Week);
  OpenFarm();
  EXPECT_GT(AdvanceUntil([&] { return StateOf() != "Eat"; }), 3) << "the meal starts over";
}

TEST_F(AnimalYardTest, HungryAnimalsEatOneAtATimeInTheOrderTheyBeganToWait) {
  SaveHen(1, Walk, 9);
  SaveHen(2, Walk, 8);
  SaveHen(3, Eat);
  food = 1;
  OpenFarm();
  Upgrade("Test/Yard", AnimalYardAnimalsCount, 1);
  Advance(30);
  ASSERT_EQ(food, 1) << "a meal takes two";
  food = 4;
  AdvanceUntil([&] { return food == 2; });
  EXPECT_THAT((std::vector{StateOf(1), StateOf(2), StateOf(3)}), ElementsAre("Eat", "Eat", "Drink"));
  EXPECT_GT(AdvanceUntil([&] { return food == 0; }), 3);
  Advance(30);
  EXPECT_THAT((std::vector{StateOf(1), StateOf(2), StateOf(3)}), ElementsAre("Drink", "Eat", "Drink"));
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(AnimalYardTest, CollectingNeedsEmptyHandsAndTheWholeTime) {
  OpenWithEggReady();
  player.ProductsHolder().AddProduct(Food);
  StandAt(Hen(), 3);
  StandAside(0.1);
  player.ProductsHolder().RemoveProduct(Food);
  for (int visit = 0; visit < 2; ++visit) {
    StandAt(Hen(), 0.7);
    StandAside(0.5);
  }
  EXPECT_EQ(eggs, 0);

  StandAt(Hen(), 0);
  AdvanceUntil([&] { return eggs > 0; });
  EXPECT_EQ(progress.FarmObjectsStateData["Test/Yard_animal_1"].LastActiveStateIndex, Walk)
      << "a save in this frame must not hold the product twice";
}

TEST_F(AnimalYardTest, CompletedCollectionIsReportedOnceAndAnAbandonedOneIsNot) {
  std::vector<std::string> events;
  const Subscription logged = container->Get<AnalyticsService>().Events().Subscribe([&](const AnalyticsEvent* event) {
    if (event->ToString().find("Interacting with animal") != std::string::npos) events.push_back(event->ToString());
  });
  OpenWithEggReady();
  const std::string collectState = StateOf();
  StandAt(Hen(), 0.7);
  StandAside(0.5);
  EXPECT_THAT(events, IsEmpty());

  StandAt(Hen(), 0);
  AdvanceUntil([&] { return eggs > 0; });
  StandAside(1);
  EXPECT_THAT(events, ElementsAre(HasSubstr("Interacting with animal " + collectState)));
}

TEST_F(AnimalYardTest, ReservedAnimalRefusesOtherWorkersAndOnlyOneCharacterCollects) {
  OpenWithEggReady();
  auto &worker = AddWorker(), &other = AddWorker();
  Hen().MarkAsBusy(worker);
  EXPECT_FALSE(Hen().CanInteractWithWorker(other));
  EXPECT_TRUE(Hen().CanInteractWithWorker(player));
  Hen().InteractWithWorker(&worker, {}).Forget();
  StandAt(Hen(), 1.8);
  EXPECT_EQ(eggs, 0);
  Advance(3);
  EXPECT_EQ(eggs, 1);
}

TEST_F(AnimalYardTest, TroughTakesItsOwnProductUpToTheUpgradedCapacity) {
  food = 3;
  OpenFarm();
  for (int i = 0; i < 4; ++i) player.ProductsHolder().AddProduct(Food);
  StandAt(yard->WaterContainer(), 1.5);
  EXPECT_EQ(water, 0);
  StandAt(yard->FoodContainer(), 1.5);
  EXPECT_EQ(FoodSign(), "4/4");
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 3);
  EXPECT_TRUE(yard->FoodContainer().FindRefusalSign(player));
  EXPECT_EQ(yard->FoodContainer().RefusalText(player), "Full");

  Upgrade("Test/Yard", AnimalYardFoodContainersCapacity, 1);
  EXPECT_EQ(FoodSign(), "4/6");
  EXPECT_EQ(yard->WaterContainer().MaxCapacity(), 6);
  AdvanceUntil([&] { return player.ProductsHolder().ProductsCount() == 2; });
  StandAside(1);
  EXPECT_EQ(food, 4) << "a product whose flight is cancelled is not counted";
}

TEST_F(AnimalYardTest, MisusedAnimalReservationIsLoggedAndChangesNothing) {
  food = 2;
  OpenFarm();
  Upgrade("Test/Yard", AnimalYardAnimalsCount, 1);
  auto& trough = yard->FoodContainer();
  auto &first = Hen(1).AnimalCharacter(), &second = Hen(2).AnimalCharacter();
  trough.MarkAsBusyByAnimal(first);
  trough.MarkAsBusyByAnimal(first);
  trough.MarkAsBusyByAnimal(second);
  trough.MarkAsFreeFromAnimal(second);
  trough.RemoveProductByAnimal(second, Food, 1);
  trough.RemoveProductByAnimal(first, Food, 3);
  EXPECT_EQ(food, 2);
  EXPECT_TRUE(trough.CanRemoveProductByAnimal(first, Food, 2));
  EXPECT_THAT(problems, ElementsAre(HasSubstr("already occupied by"), HasSubstr("occupant animal do not match"),
                                    HasSubstr("[Food] Cannot remove product Test/Wheat in count of 1"),
                                    HasSubstr("in count of 3")));
}

TEST_F(AnimalYardTest, CountUpgradeFillsSlotsInOrderAndStopsAtTheLastSlot) {
  OpenFarm();
  const AnimalMoveableCharacter* first = &Hen().AnimalCharacter();
  Upgrade("Test/Yard", AnimalYardAnimalsCount, 1);
  EXPECT_EQ(yard->ActiveAnimals().size(), 3u);
  EXPECT_EQ(&Hen().AnimalCharacter(), first);
  EXPECT_TRUE(progress.FarmObjectsStateData.Contains("Test/Yard_animal_3"));
  EXPECT_FALSE(yard->Owner().Find("Slot4")->IsActive());
  EXPECT_EQ(yard->GetRandomAnimalPath()[0].Get(), yard->WalkPaths()[3].PathPoints[0].Get()) << "each hen has taken one";

  Upgrade("Test/Yard", AnimalYardAnimalsCount, 2);
  EXPECT_EQ(yard->ActiveAnimals().size(), 5u);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Test/Yard has only 5 animal slots")));
}

TEST_F(AnimalYardTest, CountUpgradeIsNamedAfterTheAnimal) {
  DefaultGalleryUpgradeElementViewProvider defaults;
  defaults.Construct(Assets::Load<GalleryUpgradeTypeViewsConfig>("data/GalleryUpgradeTypeViewsConfig.json"));
  const auto& animals = container->Get<AnimalCountUpgradeTypeViewsConfig>();
  const AnimalYardUpgradeElementViewProvider cows(defaults, animals, "Cow"), yaks(defaults, animals, "Yak");
  EXPECT_EQ(cows.GetViewDataFor(AnimalYardAnimalsCount)->UpgradeDisplayName, "Cows");
  EXPECT_EQ(cows.GetViewDataFor(AnimalYardAnimalsWalkTime), defaults.GetViewDataFor(AnimalYardAnimalsWalkTime));
  EXPECT_EQ(yaks.GetViewDataFor(AnimalYardAnimalsCount), nullptr);
  EXPECT_THAT(problems, Contains(HasSubstr("Cannot get view data for Yak animal config")));
}

}  // namespace

}  // namespace Tidewell
