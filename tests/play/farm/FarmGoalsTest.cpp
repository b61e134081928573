#include "engine/platform/AtomicFile.h"
#include "engine/ui/Screen.h"
#include "game/conditions/BaseGoalsConfig.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {
namespace {

// The first farm's own goals.
class FarmGoals : public FarmTest {
 protected:
  void Open(const std::string& boughtObjects) {
    AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
    AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": [)" + boughtObjects + "]}");
    game.emplace(Options());
  }
  Ref<IGoalShowMeStrategy> ShowMeOf(const std::string& goalId) {
    for (const GoalConfigInfo& goal : game->Get<GameGoalsController>().GoalsConfig().GoalsInfo())
      if (goal.Id == goalId) return game->Get<GoalsShowMeFactory>().TryCreate(*goal.ConditionData);
    return nullptr;
  }
  // Presses "Show me", and returns the place that it marks once the camera is back.
  glm::vec3 PlaceShownFor(const std::string& goalId) {
    const auto strategy = ShowMeOf(goalId);
    if (!strategy || !strategy->CanShowShowMe()) return glm::vec3(-1000);
    const Task<> flight = strategy->ShowAsync({});
    const glm::vec3 place = game->CurrentScene().Roots().back()->Position();
    EXPECT_TRUE(game->IdleUntil([&] { return flight.IsDone(); }, 8));
    return place;
  }
  static glm::vec3 MarkOf(const Component& place) { return Bot::PlaceOf(place)->Position(); }
  template <class T>
  glm::vec3 UpgradeSpotOf() {
    return game->View.All<T>().at(0)->Owner().template GetInChildren<OpenPopupZone>()->Owner().Position();
  }

  std::optional<SteeredFarm> game;
};

TEST_F(FarmGoals, ShowMeFliesToThePlaceOfEachGoal) {
  Open(R"("Farm1/PumpkinField", "Farm1/Home1")");
  const auto& prices = game->Get<PurchaseAreasRegister>().ActivatePurchasingPurchaseAreas();
  const auto* henYard = prices.Find("Farm1/ChickenYard");
  ASSERT_TRUE(henYard);
  const struct {
    const char* Goal;
    glm::vec3 Place;
  } cases[] = {
      {"f1_chicks", (*henYard)->AreaIndicator().Position()},
      {"f1_field", UpgradeSpotOf<FarmGardenZone>()},
      {"f1_hand", UpgradeSpotOf<MarketGallery>()},
      {"f1_guests10", UpgradeSpotOf<HotelHomeInteractObject>()},
  };
  for (const auto& one : cases) EXPECT_LT(glm::distance(PlaceShownFor(one.Goal), one.Place), 0.1f) << one.Goal;

  const HotelHomeInteractObject& home = *game->View.All<HotelHomeInteractObject>().at(0);
  home.Rooms()[0]->MarkDirty();
  EXPECT_EQ(PlaceShownFor("f1_guests10"), MarkOf(home)) << "a room to clean comes before one to buy";
}

TEST_F(FarmGoals, ShowMeForEarningsMarksWhatBringsMoneyNext) {
  Open("");
  const FarmView& farm = game->View;
  const auto place = [this] { return PlaceShownFor("f1_earn500"); };
  for (const FarmGarden* plot : farm.Gardens) {
    const auto isToBeSown = [&] { return FarmView::GardenStateOf(*plot) == "Seed"; };
    EXPECT_TRUE(std::ranges::count_if(farm.Gardens, [at = place()](auto* each) { return MarkOf(*each) == at; }));
    game->WalkTo(MarkOf(*plot));
    EXPECT_TRUE(game->IdleUntil([&] { return !isToBeSown(); }, 4));
  }
  EXPECT_EQ(place(), MarkOf(*farm.Well)) << "the plots are dry";

  const auto isOfWheat = [](const auto* each) { return each->ProductId() == "Products/Wheat"; };
  ProductsStorage& pile = **std::ranges::find_if(farm.Piles, isOfWheat);
  pile.AddProduct("Products/Wheat", 1);
  EXPECT_EQ(place(), MarkOf(pile));
  farm.Hands().AddProduct("Products/Wheat");
  EXPECT_EQ(place(), MarkOf(**std::ranges::find_if(farm.Shelves, isOfWheat)));

  CurrencyStack& money = *farm.MoneyPiles.back();
  money.AddRawIncome(10);
  EXPECT_EQ(place(), money.Owner().Position());
}

TEST_F(FarmGoals, ShowMeForAPlaceThatIsNotForSaleYetFliesToTheOneToBeBoughtFirst) {
  Open(R"("Farm1/PumpkinField")");
  const auto* home = game->Get<PurchaseAreasRegister>().ActivatePurchasingPurchaseAreas().Find("Farm1/Home1");
  ASSERT_TRUE(home);

  for (const char* goal : {"f1_desk2", "f1_home3"})
    EXPECT_EQ(PlaceShownFor(goal), (*home)->AreaIndicator().Position()) << goal;

  const auto helper = ShowMeOf("f1_picker");
  EXPECT_FALSE(helper->CanShowShowMe()) << "the press has no upgrades before it is built";
  EXPECT_NE(helper->GetMessage(), "");
}

TEST_F(FarmGoals, ShowMeSaysHowMuchIsStillToBeEarnedForAPlaceOrTheOneBeforeIt) {
  AtomicFile::Write(File("profiles/GoalsProfile.json"), R"({"AccumulatedCurrencies": {"Money": {"Value": 500}}})");
  Open(R"("Farm1/PumpkinField", "Farm1/Home1", "Farm1/ChickenYard", "Farm1/Desk2")");
  const auto& objects = game->Get<FarmLevelsConfigProviderService>().PurchasableObjectsConfig();
  const auto* earnings = dynamic_cast<const CurrencyAccumulatedConditionData*>(
      objects.GetPurchasableObjectData("Farm1/Home2")->BlockerByCondition.get());
  ASSERT_TRUE(earnings);

  const std::string missing = Format("{0:N0}", earnings->TargetAccumulatedCurrency() - 500);
  for (const char* goal : {"f1_home2", "f1_press"})
    EXPECT_THAT(ShowMeOf(goal)->GetMessage(), testing::HasSubstr(missing)) << goal;
}

TEST_F(FarmGoals, ATapBesideTheWindowClosesItAndADragMeanwhileWalks) {
  Open("");
  const SceneObject& player = game->CurrentScene().FindFirst<PlayerCharacter>(false)->Owner();
  const glm::vec3 before = player.Position();
  const glm::vec2 screen = Screen::Size();
  const auto finger = New<ScriptedInput>();
  game->Tap("Settings");
  game->Idle(1);
  ASSERT_TRUE(FindElement("Window/Close"));

  finger->TapPoint(screen * glm::vec2(0.5f, 0.05f)).Forget();
  game->Idle(0.1);
  finger->Drag(screen * 0.5f, screen * glm::vec2(0.5f, 0.3f), 1).Forget();
  game->Idle(2);

  EXPECT_FALSE(FindElement("Window/Close"));
  EXPECT_GT(glm::distance(player.Position(), before), 1);
}

}  // namespace
}  // namespace Tidewell
