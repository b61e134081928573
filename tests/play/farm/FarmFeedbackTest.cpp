#include "engine/host/Application.h"
#include "engine/host/Script.h"
#include "engine/physics/Collider.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyDrain.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/goals/GoalsPopup.h"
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

TEST_F(FarmFeedback, AnUpgradesPopupOpensOnlyOnceTheGoalsAreClosed) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/PumpkinField"]})");
  SteeredFarm steered(Options());
  const auto& upgrades = steered.Get<PanelLoader<GalleryUpgradesPopup>>();
  steered.Tap("Goals");
  steered.View.Player->Owner().SetPosition(steered.View.UpgradeSpots.front()->Owner().Position());
  steered.Idle(1);
  EXPECT_FALSE(upgrades.GetPanel());

  steered.Get<PanelLoader<GoalsPopup>>().GetPanel()->Hide();
  EXPECT_TRUE(steered.IdleUntil([&] { return upgrades.GetPanel() != nullptr; }, 2));
}

TEST_F(FarmFeedback, HiringAHelperWithTheLastMoneyUnlocksTheOtherRowsAtOnce) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/Desk2"]})");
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
  for (const int i : {0, 1}) {
    const int before = shelves[i]->FillState();
    steered.View.Hands().ClearProducts();
    steered.View.Hands().AddProduct(shelves[i]->ProductId());
    steered.WalkTo(glm::mix(markOf(i), markOf(1 - i), 0.5f));
    steered.Idle(1);
    EXPECT_EQ(shelves[i]->FillState(), before + 1) << shelves[i]->ProductId();
    steered.WalkTo(markOf(i) - glm::vec3(0, 0, 3));
  }
}

TEST_F(FarmFeedback, AnEmptyTroughTellsAPlayerWithEmptyHandsWhyNothingHappens) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/ChickenYard"]})");
  SteeredFarm steered(Options());
  for (const auto* trough : steered.View.All<AnimalYardProductContainer>()) {
    ASSERT_EQ(trough->RxFillState(), 0);
    const std::string text =
        trough->Owner().Name() == "Water" ? "Bring <icon=\"WaterDrop\">" : "Bring <icon=\"WheatSheaf\">";
    const auto isTold = [&] {
      return std::ranges::any_of(steered.View.Player->Owner().GetAllInChildren<Label>(false),
                                 [&](const Label* label) { return label->Text() == text; });
    };
    steered.WalkTo(trough->Owner().Find("Zone")->Position());
    EXPECT_TRUE(steered.IdleUntil(isTold, 1.5)) << trough->Owner().Path();
    steered.WalkTo({0, 0, 2});
  }
}

TEST_F(FarmFeedback, APlayerWhoCarriesWaterIsToldOnceTheCropRipensUnderHim) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  SteeredFarm steered(Options());
  int refusals = 0;
  const Subscription counting = steered.View.Player->Refused().Subscribe([&] { ++refusals; });
  steered.WalkTo(steered.View.Gardens.front()->Owner().Position());
  steered.Idle(1.5);
  for (int i = 0; i < 2; ++i) steered.View.Hands().AddProduct("Products/Water");
  steered.Idle(4);
  ASSERT_EQ(refusals, 0) << "the plot needs nothing";
  EXPECT_TRUE(steered.IdleUntil([&] { return refusals > 0; }, 60));
  EXPECT_EQ(FarmView::GardenStateOf(*steered.View.Gardens.front()), "Harvest");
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
  EXPECT_THAT(TextOf("Locked/Text"), testing::EndsWith("Second guest house.\nEarn 2,000 more first."));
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
  Open(R"({"RxBoughtObjects": ["Farm1/Desk2"]})");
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

TEST_F(FarmFeedback, HelperWhoHasJustSetOutWalksAroundAStallThatIsBought) {
  Open(R"({"RxBoughtObjects": ["Farm1/Well", "Farm1/WheatField", "Farm1/Desk1", "Farm1/PumpkinField", "Farm1/Home1",
                               "Farm1/ChickenYard"],
           "ObjectsPurchaseProgress": {"Farm1/Desk2": {"CurrentCurrencyCosts": {"Money": 1}}},
           "GalleriesProgress": {"MarketGallery": {"UpgradesProgress": {"WorkersCount": {"Value": 1}}}}})");
  Wait(1);
  const auto& stall = **std::ranges::find(game->View.Areas, "Farm1/Desk2", &BasePurchaseArea::PurchasableObjectId);
  const glm::vec3 middle = stall.Owner().Position(), from = middle + glm::vec3(0, 0, 2.5f),
                  to = middle - glm::vec3(0, 0, 3);
  auto* staff = game->View.All<MarketGallery>().at(0)->Owner().GetInChildren<GalleryStaffManager>();
  ASSERT_EQ(staff->WorkerSpawnedCount(), 1);
  WorkerCharacter& worker = *staff->SpawnedWorkers()[0];
  staff->StopWorkersAi();
  worker.Owner().SetPosition(from);
  const Subscription setOut = game->View.Progress->RxBoughtObjects.Added().Subscribe(
      [&](const auto&) { worker.MoveToPointAsync(to, {0, 0, 1}, CancellationToken()).Forget(); });

  StandAt(stall);
  const auto* solid = stall.Owner().Find("Bought/Stall")->Get<Collider>();
  glm::vec2 away;
  float closest = 100;
  for (int frame = 0; frame < 420; ++frame) {
    Wait(1 / 60.0);
    const glm::vec3 place = worker.CurrentPosition();
    if (stall.IsPurchased()) closest = std::min(closest, solid->GetFootprint().Distance({place.x, place.z}, away));
  }

  EXPECT_GT(closest, 0) << "he walked through it";
  EXPECT_LT(glm::distance(worker.CurrentPosition(), to), 0.1f);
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
