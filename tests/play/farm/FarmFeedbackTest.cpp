#include "engine/host/Application.h"
#include "engine/host/Script.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyDrain.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {
namespace {

// What the player sees and keeps, on the first farm with a given save.
class FarmFeedback : public FarmTest {
 protected:
  void Open(const std::string& progress) {
    AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), progress);
    AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 80})");
    Reopen();
  }
  void Reopen() {
    game.reset();
    game.emplace(Options());
    game->Open();
  }
  void Wait(double seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) game->Host.Frame(1 / 60.0f);
  }
  void StandAt(const Component& place) { game->View.Player->Owner().SetPosition(Bot::PlaceOf(place)->Position()); }
  ProductsStorage& Wheat() { return *game->View.PileOf("Products/Wheat", 0); }
  static std::string TextOf(const std::string& path) {
    const auto found = FindElement(path);
    return found ? found.Object->Get<Label>()->Text() : "(not shown)";
  }

  void PickUpWheat() {
    Open(R"({"InteractiveObjectsFillStates": {"Farm1/WheatField_storage": {"Value": 40}}})");
    // On the side that has no plots.
    game->View.Player->Owner().SetPosition(Wheat().Owner().Position() - glm::vec3(0, 0, 0.9f));
    Wait(1);
    ASSERT_GT(game->View.Hands().ProductsCount(), 0);
    ASSERT_EQ(Wheat().FillState() + game->View.Hands().ProductsCount(), 40);
  }

  std::optional<PlayedFarm> game;
};

TEST_F(FarmFeedback, UpgradeOfAHomeShowsItsRoomsNowAndAfterwards) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  Open(R"({"RxBoughtObjects": ["Farm1/Home2"]})");
  StandAt(*game->View.All<HotelHomeInteractObject>().at(0)->Owner().GetInChildren<OpenPopupZone>());
  Wait(3);
  EXPECT_THAT(TextOf("Value"), testing::MatchesRegex("2 .*>3<.*"));
}

TEST_F(FarmFeedback, HiringAHelperWithTheLastMoneyUnlocksTheOtherRowsAtOnce) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 110})");
  SteeredFarm steered(Options());
  const auto* hiring = steered.View.All<MarketGallery>().at(0)->Owner().GetInChildren<OpenPopupZone>();
  steered.WalkTo(hiring->Owner().Position());
  ASSERT_TRUE(steered.IdleUntil([] { return static_cast<bool>(FindElement("Condition")); }, 3));

  steered.Tap("Buttons/Money");

  ASSERT_EQ(steered.View.Money(), 0);
  EXPECT_FALSE(FindElement("Condition"));
}

TEST_F(FarmFeedback, AStopBetweenAStallsTwoMarksFillsTheShelfThatSellsWhatThePlayerCarries) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  const auto shelves = steered.View.Stalls.at(0)->Storages();
  const auto markOf = [&](int i) { return shelves.at(i)->Owner().Find("Zone/Mark")->Position(); };
  for (const int i : {0, 1})
    for (const float share : {0.5f, 0.65f}) {  // of the way to the other mark
      const int before = shelves[i]->FillState();
      steered.View.Hands().ClearProducts();
      steered.View.Hands().AddProduct(shelves[i]->ProductId());
      steered.WalkTo(glm::mix(markOf(i), markOf(1 - i), share));
      steered.Idle(1);
      EXPECT_EQ(shelves[i]->FillState(), before + 1) << shelves[i]->ProductId() << " at " << share;
      steered.WalkTo(markOf(i) - glm::vec3(0, 0, 3));
    }
}

TEST_F(FarmFeedback, AnEmptyPileUnderThePlayersFeetLeavesHimToThePlotThatHisHatCovers) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/PumpkinField"]})");
  SteeredFarm steered(Options());
  const glm::vec3 pile = steered.View.PileOf("Products/Pumpkin", 0)->Owner().Position();
  const FarmGarden& plot = **std::ranges::min_element(steered.View.Gardens, {}, [&](const FarmGarden* garden) {
    return glm::distance(garden->Owner().Position(), pile);
  });
  ASSERT_TRUE(plot.CanInteractWithWorker(*steered.View.Player));
  steered.WalkTo(pile - glm::vec3(0, 0, 0.2f));
  steered.Idle(1.5);
  EXPECT_FALSE(plot.CanInteractWithWorker(*steered.View.Player)) << "not sown";
}

TEST_F(FarmFeedback, AWindowThatSellsNothingNowOpensAfterALongStopIfOnlyTheHatIsOnItsMark) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  const auto isForMarket = [](const OpenPopupZone* zone) { return zone->Owner().Path().ends_with("Market/Hiring"); };
  const glm::vec3 mark = (*std::ranges::find_if(steered.View.UpgradeSpots, isForMarket))->Owner().Position();
  steered.WalkTo(mark - glm::vec3(0, 0, 3));
  steered.WalkTo(mark - glm::vec3(0, 0, 1.7f));
  steered.Idle(1);
  EXPECT_FALSE(FindElement("Close")) << "he may have stopped on his way";
  steered.Idle(2);
  EXPECT_TRUE(FindElement("Close"));
}

TEST_F(FarmFeedback, APlayerWhoFarmsFromAFieldsCircleGetsItsWindowOnceInAStopIfHeCanBuySomething) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  steered.Get<CurrencyStorage>().AddCurrency(ConsumableCurrencyTypes::Money, 1000, {"test", "purse"});
  const auto isForWheat = [](const OpenPopupZone* zone) {
    return zone->Owner().Path().find("WheatField") != std::string::npos;
  };
  const glm::vec3 circle = (*std::ranges::find_if(steered.View.UpgradeSpots, isForWheat))->Owner().Position();
  const FarmGarden& plot = **std::ranges::min_element(steered.View.Gardens, {}, [&](const FarmGarden* garden) {
    return glm::distance(garden->Owner().Position(), circle);
  });
  steered.WalkTo(plot.Owner().Position());
  ASSERT_TRUE(steered.IdleUntil([&] { return !plot.CanInteractWithWorker(*steered.View.Player); }, 3)) << "not sown";
  steered.WalkTo(circle - glm::vec3(0, 0, 2));
  steered.View.Hands().AddProduct("Products/Water");

  steered.WalkTo(circle + glm::vec3(0, 0, 0.25f));

  EXPECT_TRUE(steered.IdleUntil([&] { return steered.View.Hands().ProductsCount() == 0; }, 3)) << "not watered";
  const auto isWindowOpen = [] { return static_cast<bool>(FindElement("Close")); };
  EXPECT_TRUE(steered.IdleUntil(isWindowOpen, 5));

  steered.Tap("Close");
  const auto* pile = steered.View.PileOf("Products/Wheat", 0);
  const int crops = pile->FillState();
  ASSERT_TRUE(steered.IdleUntil([&] { return pile->FillState() > crops; }, 30)) << "not gathered";
  EXPECT_FALSE(steered.IdleUntil(isWindowOpen, 5)) << "he has closed it";
}

TEST_F(FarmFeedback, AnEmptyTroughTellsAPlayerWithEmptyHandsWhyNothingHappens) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/ChickenYard"]})");
  SteeredFarm steered(Options());
  const auto isTold = [&] {
    return std::ranges::any_of(steered.View.Player->Owner().GetAllInChildren<Label>(false),
                               [](const Label* label) { return label->Text() == "Hands empty"; });
  };
  for (const auto* trough : steered.View.All<AnimalYardProductContainer>()) {
    ASSERT_EQ(trough->RxFillState(), 0);
    steered.WalkTo(trough->Owner().Find("Zone")->Position());
    EXPECT_TRUE(steered.IdleUntil(isTold, 1.5)) << trough->Owner().Path();
    steered.WalkTo({0, 0, 2});
  }
}

TEST_F(FarmFeedback, APlayerWhoHasSownAtAFullCrateGetsItsGoodsSinceHeCarriesNoWater) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  ProductsStorage& pile = *steered.View.PileOf("Products/Wheat", 0);
  pile.AddProduct("Products/Wheat", 2);
  steered.View.Player->Owner().SetPosition(pile.Owner().Position() + glm::vec3(0, 0, 0.95f));
  ASSERT_TRUE(steered.IdleUntil([&] { return steered.View.Player->SecondsSinceWork() < 1; }, 4)) << "not sown";

  EXPECT_TRUE(steered.IdleUntil([&] { return steered.View.Hands().ProductsCount() > 0; }, 8));
}

TEST_F(FarmFeedback, APlayerWhoseFeetAreHiddenByAHeapGetsItsGoodsAlthoughHisHatIsOnAPlotThatNeedsWater) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  ProductsStorage& pile = *steered.View.PileOf("Products/Wheat", 0);
  pile.AddProduct("Products/Wheat", 12);
  const glm::vec3 behind = pile.Owner().Position() + glm::vec3(0, 0, 1.4f);
  steered.WalkTo(behind + glm::vec3(0.6f, 0, 1));
  steered.Idle(3);  // sows the plot
  ASSERT_EQ(steered.View.Hands().ProductsCount(), 0u);

  steered.WalkTo(behind);

  EXPECT_TRUE(steered.IdleUntil([&] { return steered.View.Hands().ProductsCount() > 0; }, 8));
}

// With and without an earlier load that he has put back.
TEST_F(FarmFeedback, APlayerWhoHarvestsFromACrateGetsItsGoodsOnceNoPlotThatHeTouchesGrows) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  ProductsStorage& pile = *steered.View.PileOf("Products/Wheat", 0);
  const glm::vec3 crate = pile.Owner().Position();
  std::vector<const FarmGarden*> plots;
  for (const FarmGarden* plot : steered.View.Gardens)
    if (glm::distance(plot->Owner().Position(), crate) < 3) plots.push_back(plot);
  ASSERT_EQ(plots.size(), 2u);
  const auto isEach = [&](const std::string& state) {
    return std::ranges::all_of(plots, [&](const auto* plot) { return FarmView::GardenStateOf(*plot) == state; });
  };
  for (const bool hasPutBack : {false, true}) {
    for (const FarmGarden* plot : plots) {
      steered.View.Hands().ClearProducts();
      steered.WalkTo(plot->Owner().Position());
      steered.Idle(1.5);
      steered.View.Hands().AddProduct("Products/Water");
      steered.Idle(1.5);
    }
    ASSERT_TRUE(isEach("Growth")) << hasPutBack;
    if (hasPutBack) pile.AddProduct("Products/Wheat", 2);
    steered.WalkTo(crate + glm::vec3(0, 0, 0.95f));
    if (hasPutBack) {
      ASSERT_TRUE(steered.IdleUntil([&] { return steered.View.Hands().ProductsCount() == 2; }, 3));
      steered.Tap("PutBack");
      ASSERT_TRUE(steered.IdleUntil([&] { return steered.View.Hands().ProductsCount() == 0; }, 3));
    }

    EXPECT_TRUE(steered.IdleUntil([&] { return steered.View.Hands().ProductsCount() > 0; }, 40)) << hasPutBack;
    EXPECT_TRUE(isEach("Water")) << "his hands were full too early";
  }
}

TEST_F(FarmFeedback, APlayerWhoCarriesWaterIsToldOnceTheCropRipensUnderHimUnlessATutorialWantsTheWaterElsewhere) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  int refusals = 0;
  const Subscription counting = steered.View.Player->Refused().Subscribe([&] { ++refusals; });
  steered.WalkTo(steered.View.Gardens.front()->Owner().Position());
  steered.Idle(1.5);
  for (int i = 0; i < 2; ++i) steered.View.Hands().AddProduct("Products/Water");
  steered.Idle(4);
  ASSERT_EQ(refusals, 0) << "the plot needs nothing";
  auto& wanted = steered.Get<TutorialPlayStateProxy>().OnlyProductInHands;
  wanted = "Products/Water";
  const auto isRipe = [&] { return FarmView::GardenStateOf(*steered.View.Gardens.front()) == "Harvest"; };
  ASSERT_TRUE(steered.IdleUntil(isRipe, 60));
  steered.Idle(3);
  EXPECT_EQ(refusals, 0);

  wanted.reset();
  EXPECT_TRUE(steered.IdleUntil([&] { return refusals > 0; }, 3));
}

TEST_F(FarmFeedback, ATroughThatThePlayerHasFilledDoesNotRefuseHimOnceTheAnimalsEat) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/ChickenYard"]})");
  SteeredFarm steered(Options());
  const auto* trough = steered.View.All<AnimalYardProductContainer>().at(0);
  BaseProductsHolder& hands = steered.View.Hands();
  hands.SetMaxProductsCapacity(30);
  while (hands.AddProduct(trough->ProductId())) {
  }
  steered.WalkTo(trough->Owner().Find("Zone")->Position());
  const auto isFull = [&] { return trough->RxFillState() == trough->MaxCapacity(); };
  ASSERT_TRUE(steered.IdleUntil(isFull, 20));
  hands.ClearProducts();
  int refusals = 0;
  const Subscription counting = steered.View.Player->Refused().Subscribe([&] { ++refusals; });

  ASSERT_TRUE(steered.IdleUntil([&] { return !isFull(); }, 60)) << "nobody eats";
  steered.Idle(6);

  EXPECT_EQ(refusals, 0);
}

TEST_F(FarmFeedback, ARipePlotRefusesNobodyWhoIsStillPuttingBackWhatHeCarries) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  BaseProductsHolder& hands = steered.View.Hands();
  const FarmGarden& plot = *steered.View.Gardens.front();
  const glm::vec3 place = plot.Owner().Position();
  steered.WalkTo(place);
  steered.Idle(1.5);
  hands.AddProduct("Products/Water");
  ASSERT_TRUE(steered.IdleUntil([&] { return hands.ProductsCount() == 0; }, 3)) << "not watered";
  steered.WalkTo({0, 0, 1});
  ASSERT_TRUE(steered.IdleUntil([&] { return plot.CanInteractWithWorker(*steered.View.Player); }, 60)) << "not ripe";
  hands.SetMaxProductsCapacity(14);
  while (hands.AddProduct("Products/Water")) {
  }
  int refusals = 0;
  const Subscription counting = steered.View.Player->Refused().Subscribe([&] { ++refusals; });

  steered.View.Player->PutBackProducts({});
  steered.View.Player->Owner().SetPosition(place);

  EXPECT_TRUE(steered.IdleUntil(
      [&] { return !plot.CanInteractWithWorker(*steered.View.Player) && hands.ProductsCount() == 0; }, 5));
  EXPECT_EQ(refusals, 0);
}

TEST_F(FarmFeedback, StopBetweenTwoPlotsSowsTheOneThatTheGuideMarks) {
  SteeredFarm steered(Options());
  const auto& marked = steered.Get<TutorialPlayStateProxy>().MarkedPlace;
  steered.WalkTo({0, 0, 2});
  for (int tries = 0; tries < 20 && !marked; ++tries) steered.Idle(0.5);
  ASSERT_TRUE(marked);
  const float asked = marked->x;
  constexpr float Distance = 1.5f;
  steered.WalkTo({asked + 0.6f * Distance, 0, marked->z});
  steered.Idle(1.5);
  const auto isAsked = [&](const FarmGarden* plot) { return std::abs(plot->Owner().Position().x - asked) < 0.1f; };
  EXPECT_FALSE((*std::ranges::find_if(steered.View.Gardens, isAsked))->CanInteractWithWorker(*steered.View.Player));
}

TEST_F(FarmFeedback, HelpTakesThePlaceOfTheSettings) {
  SteeredFarm steered(Options());
  steered.Tap("Settings");
  steered.Tap("Help");
  steered.Idle(1);
  EXPECT_TRUE(FindElement("Ok").CanBeTapped);
  EXPECT_FALSE(FindElement("Music/Switch"));
}

TEST_F(FarmFeedback, GoingToTheMapWhileLoadingReturnsEveryCarriedProduct) {
  PickUpWheat();

  ScriptHooks::Get().FinishModule("GoToMap");
  Wait(3);
  Reopen();

  EXPECT_EQ(Wheat().FillState(), 40);
}

TEST_F(FarmFeedback, QuittingReturnsEveryCarriedProduct) {
  PickUpWheat();

  Application::Get().Quitting.Send();
  Reopen();

  EXPECT_EQ(Wheat().FillState(), 40);
}

TEST_F(FarmFeedback, AShelfNamesTheWayOutOnlyWhileAStallForTheCarriedProductIsForSale) {
  for (const auto& [bought, told] :
       {std::pair(R"("Farm1/Home1")", "Not for here"), std::pair(R"("Farm1/ChickenYard")", "Buy its stall first"),
        std::pair(R"("Farm1/ChickenYard", "Farm1/Desk2")", "Not for here")}) {
    game.reset();  // or it might save over the next progress
    Open(Format(R"({{"RxBoughtObjects": ["Farm1/Desk1", {0}]}})", bought));
    game->View.Hands().AddProduct("Products/Egg");
    EXPECT_EQ(game->View.Stalls.at(0)->Storages().at(0)->RefusalText(*game->View.Player), told) << bought;
  }
}

TEST_F(FarmFeedback, LockedMapButtonSaysWhatOpensIt) {
  Open("{}");
  Wait(1);

  FindElement("Bar/Map").Object->Get<Button>()->Click();
  Wait(0.5);

  EXPECT_THAT(TextOf("Locked/Text"), testing::StartsWith("Opens when you"));
  EXPECT_THAT(TextOf("Locked/Text"), testing::EndsWith("Second house.\nEarn 2,050 more first."));
}

TEST_F(FarmFeedback, PurseShowsWhatIsLeftWhileAPriceDrains) {
  Open("{}");
  Wait(1);
  int price = 60;
  CurrencyDrain drain(*game->View.Purse, ConsumableCurrencyTypes::Money, price, 2, {"Buy object", "Test"});

  drain.Flow(1);
  Wait(0.1);

  EXPECT_EQ(TextOf("Top/Money"), "50");
}

TEST_F(FarmFeedback, EveryUpgradesPopupNamesItsPlace) {
  Open("{}");
  std::set<std::string> titles;

  for (const OpenPopupZone* zone : game->View.UpgradeSpots) {
    StandAt(*zone);
    Wait(1.5);
    if (!FindElement("Close")) continue;  // not open yet
    titles.insert(TextOf("Window/Title"));
    FindElement("Close").Object->Get<Button>()->Click();
    Wait(1);
  }

  EXPECT_THAT(titles, testing::IsSupersetOf({"Wheat field", "Market"}));
}

TEST_F(FarmFeedback, CustomersComeAndGoWithoutCrossingAQueue) {
  Open(R"({"RxBoughtObjects": ["Farm1/Well", "Farm1/WheatField", "Farm1/Desk1", "Farm1/PumpkinField", "Farm1/Desk2"],
           "InteractiveObjectsFillStates": {"Farm1/Desk1_storage_Products/Wheat": {"Value": 8},
                                            "Farm1/Desk1_storage_Products/Pumpkin": {"Value": 8}}})");
  std::set<VisitorCharacter*> customers;
  float closest = 100;

  for (int step = 0; step < 600; ++step) {
    Wait(0.1);
    for (MarketCashBox* stall : game->View.Stalls) {
      const auto& queue = stall->RxVisitorsQueue();
      customers.insert(queue.begin(), queue.end());
      for (std::size_t i = 0; i < queue.Count(); ++i) {
        const VisitorCharacter* waiting = queue.Items()[i];
        if (glm::distance(waiting->CurrentPosition(), stall->QueuePositions()[i]->Position()) > 0.1f) continue;
        for (const VisitorCharacter* other : customers)
          if (other != waiting && other->Owner().IsActiveInHierarchy())
            closest = std::min(closest, glm::distance(waiting->CurrentPosition(), other->CurrentPosition()));
      }
    }
  }

  EXPECT_TRUE(std::ranges::any_of(game->View.MoneyPiles, [](auto* pile) { return pile->RxCurrentFinalIncome() > 0; }));
  EXPECT_GT(closest, 0.8f);
  EXPECT_LT(closest, 2) << "no two customers ever met";
}

}  // namespace
}  // namespace Tidewell
