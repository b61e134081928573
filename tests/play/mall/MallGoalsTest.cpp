#include <filesystem>

#include <deque>

#include "engine/data/JsonText.h"
#include "engine/motion/ModelView.h"
#include "engine/physics/Physics.h"
#include "engine/ui/widgets/Label.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/conditions/BaseGoalsConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/farm/goals/ClientsServedShowMeStrategy.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/level/Level.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/shops/Shop.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/play/mall/AutoplayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

struct AnyCondition {
  FIELDS(AnyCondition) { FIELD(Data); }
  std::unique_ptr<BaseStaticConditionData> Data;
};

class MallGoals : public MallTest {
 protected:
  const BaseStaticConditionData& Read(const std::string& type, const std::string& fields) {
    AnyCondition& read = _conditions.emplace_back();
    EXPECT_THAT(
        ReadJson("{\"Data\": {\"$type\": \"" + type + "ConditionData\", " + fields + "}}", read, JsonMode::Authored),
        testing::IsEmpty());
    return *read.Data;
  }

 private:
  std::deque<AnyCondition> _conditions;  // live conditions refer to their data
};

TEST_F(MallGoals, EachConditionCompletesWithTheLastChangeThatItNeeds) {
  MallSave().Shops(1).Shop(ShopTypes::Cloth, /*isComplete=*/false).Write(Folder());
  PlayedMall mall(Options());
  auto& progress = mall.Get<OldPlayerProgressProfile>();
  auto& shop = mall.Get<CurrentShopProgressProfile>();
  auto& stock = mall.Get<StockProfile>();
  StaffProgressModel& staff = *progress.StaffProgress.Find(ShopTypes::FoodMarket);
  ShopLevelSaveDataNew& level = **progress.ShopsLevelsProgressNew.Find(ShopTypes::FoodMarket);
  Property<int>& manager = **progress.ManagersLevelProgress.Find(BaseCardType::FoodMarket);
  PlayerUpgradesSaveData& player = progress.PlayerUpgradesSaveData;
  const auto addTableManager = [&] {
    stock.TableManagersLevelProgress.Set(BaseCardType::StockZooMarketTable, std::make_shared<Property<int>>(3));
  };
  const struct {
    const char *Type, *Fields;
    std::function<void()> NotEnough, Enough;
    int Progress;
  } cases[] = {
      {"ShopObjectsCountByShopZoneId", R"("_shopZoneId": "Second", "_targetObjectsCount": 2)",
       [&] { shop.CurrentShopCashboxProgress.Add("1"), shop.CurrentShopStaffProgress.Add("1"); },
       [&] { shop.CurrentShopContainersProgress.Add("1"); }, 2},
      {"ShopObjectPurchased", R"("_shopType": "Cloth", "_objectType": "Container", "_orderId": "3")",
       [&] { shop.CurrentShopContainersProgress.Add("2"); }, [&] { shop.CurrentShopContainersProgress.Add("3"); }, 1},
      {"ShopObjectsCountByShopType", R"("_shopType": "Cloth", "_targetObjectsCount": 7)",
       [&] { progress.FullyUpgradedShops.Add(ShopTypes::Games); },
       [&] { progress.FullyUpgradedShops.Add(ShopTypes::Cloth); }, 7},
      {"FullyBuildingShopObjects", R"("_shopType": "Ikea")",
       [&] { progress.FullyUpgradedShops.Add(ShopTypes::BarShop); },
       [&] { progress.FullyUpgradedShops.Add(ShopTypes::Ikea); }, 1},
      {"ShopObjectPurchased", R"("_shopType": "Stock", "_objectType": "PackingTable", "_orderId": "1")",
       [&] { stock.BuiltPackingTables.Add("1"); },
       [&] { progress.CurrentBuiltShops.Add({BuyShopZoneId::Storage, ShopTypes::Stock}); }, 1},
      {"UpgradeStaff", R"("_shopType": "FoodMarket", "_countUpgradeAnyParameter": 2)",
       [&] { staff.SpeedProgress = 1, staff.CapacityProgress = 1; }, [&] { staff.SpeedProgress = 2; }, 1},
      {"SumUpgradeStaff", R"("_shopType": "FoodMarket", "_sumUpgradeAnyParameter": 5)",
       [&] { staff.CapacityProgress = 2; }, [&] { staff.EmployeeProgress = 2; }, 5},
      {"SumUpgradeStaff", R"("_shopType": "Stock", "_sumUpgradeAnyParameter": 1)", [&] { staff.EmployeeProgress = 3; },
       [&] { stock.StaffProgress.SpeedProgress = 1; }, 1},
      {"ShopLevelRange", R"("_shopType": "FoodMarket", "_levelRangeIndex": 1, "_levelIndex": 1)",
       [&] { level.CurrentRangeIndex = 1, level.CurrentLevelIndex = 0; }, [&] { level.CurrentRangeIndex = 2; }, 2},
      {"ShopLevelRange", R"("_shopType": "Stock", "_levelRangeIndex": 1)",
       [&] { stock.StockLevelProgress.CurrentLevelIndex = 1; }, [&] { stock.StockLevelProgress.CurrentRangeIndex = 1; },
       0},
      {"ManagerLevelStatic", R"("_targetCardType": "FoodMarket", "_targetLevel": 2)", [&] { manager = 1; },
       [&] { manager = 2; }, 2},
      {"AnyManagersLevel", R"("_targetLevel": 3)", [] {}, addTableManager, 1},
      {"UpgradePlayerCharacter", R"("_typeParameter": "Any", "_targetLevel": 2)",
       [&] { player.MovementSpeedProgress = 1, player.ProductsCapacityProgress = 1; },
       [&] { player.BanknotePackCostProgress = 2; }, 1},
      {"UpgradePlayerCharacter", R"("_typeParameter": "AnySum", "_targetLevel": 6)",
       [&] { player.MovementSpeedProgress = 2; }, [&] { player.ProductsCapacityProgress = 3; }, 6},
      {"UpgradePlayerCharacter", R"("_typeParameter": "Speed", "_targetLevel": 3)",
       [&] { player.BanknotePackCostProgress = 3; }, [&] { player.MovementSpeedProgress = 3; }, 3},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.Fields);
    const auto condition = mall.Get<GameConditionsController>().GetCondition(Read(one.Type, one.Fields));
    one.NotEnough();
    EXPECT_FALSE(condition->IsCompleted());
    one.Enough();
    EXPECT_TRUE(condition->IsCompleted());
    EXPECT_EQ(condition->CurrentProgress(), one.Progress);
  }
}

TEST_F(MallGoals, ConditionsOfEarlierMallsAreMetAndThoseOfLaterOnesAreNot) {
  MallSave(2).Shops(1).Write(Folder());
  PlayedMall mall(Options());
  const auto isMet = [&](int mallNumber, const char* plot) -> bool {
    const std::string fields = Format(
        "\"_targetMallLevelNumber\": {0}, \"_shopZoneId\": \"{1}\", \"_targetObjectsCount\": 7", mallNumber, plot);
    return mall.Get<GameConditionsController>().ObserveCondition(Read("ShopObjectsCountByShopZoneId", fields));
  };

  EXPECT_TRUE(isMet(1, "Eighth"));
  EXPECT_TRUE(isMet(2, "First"));
  EXPECT_FALSE(isMet(2, "Second"));
  EXPECT_FALSE(isMet(3, "First"));
}

TEST_F(MallGoals, ShowMeExplainsInAnEmptyMallWhyThereIsNothingToShow) {
  MallSave().Write(Folder());
  PlayedMall mall(Options());

  for (const GoalConfigInfo& goal : mall.Get<GameGoalsController>().GoalsConfig().GoalsInfo()) {
    const auto strategy = mall.Get<GoalsShowMeFactory>().TryCreate(*goal.ConditionData);
    ASSERT_TRUE(strategy) << goal.Id;
    EXPECT_FALSE(strategy->CanShowShowMe()) << goal.Id;
    EXPECT_NE(strategy->GetMessage(), "") << goal.Id;
  }
  const auto guests = mall.CurrentScene().GetContainer().Create<ClientsServedShowMeStrategy>();
  EXPECT_FALSE(guests->CanShowShowMe());
  EXPECT_NE(guests->GetMessage(), "");
}

TEST_F(MallGoals, ShowMeHighlightsThePlaceAndReturnsControl) {
  MallSave().Shops(1).Shop(ShopTypes::Cloth, /*isComplete=*/false).Write(Folder());
  PlayedMall mall(Options());
  SceneObject& grocer = mall.CurrentScene().FindAll<Shop>(false).at(0)->Owner();
  const SceneObject& boutique = mall.CurrentScene().FindAll<Shop>(false).at(1)->Owner();
  const auto placeOf = [](SceneObject& shop, const char* path) { return shop.Find(path)->Position(); };
  const struct {
    const char *Type, *Fields;
    glm::vec3 Place;
    float Within;
  } cases[] = {
      {"UpgradeStaff", R"("_shopType": "FoodMarket")", placeOf(grocer, "StaffRoom/Spot"), 0.1f},
      {"AnyManagersLevel", R"("_targetLevel": 1)", placeOf(grocer, "StaffRoom/Spot"), 0.1f},
      {"ShopLevelRange", R"("_shopType": "FoodMarket")", placeOf(grocer, "LevelSpot"), 0.1f},
      {"CurrencyAccumulated", R"("_typeCurrency": "Money")", placeOf(grocer, "Desk/Object/Money"), 0.1f},
      {"FullyBuildingShopObjects", R"("_shopType": "Cloth")", boutique.Position(), 6},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.Type);
    const auto strategy = mall.Get<GoalsShowMeFactory>().TryCreate(Read(one.Type, one.Fields));
    ASSERT_TRUE(strategy->CanShowShowMe());
    const Task<> flight = strategy->ShowAsync({});
    EXPECT_LT(glm::distance(mall.CurrentScene().Roots().back()->Position(), one.Place), one.Within);
    EXPECT_FALSE(FindElement("Settings").CanBeTapped);
    EXPECT_TRUE(mall.IdleUntil([&] { return flight.IsDone(); }, 8));
    EXPECT_TRUE(FindElement("Settings").CanBeTapped);
  }

  const auto player = mall.Get<GoalsShowMeFactory>().TryCreate(Read("UpgradePlayerCharacter", R"("_targetLevel": 1)"));
  ASSERT_TRUE(player->CanShowShowMe());
  const Task<> highlight = player->ShowAsync({});
  mall.Idle(1);
  EXPECT_TRUE(FindElement("ButtonHighlight"));
  const auto input = New<ScriptedInput>();
  input->TapPoint(FindElement("Bar/Player").Center).Forget();
  mall.Idle(3.5);
  EXPECT_FALSE(FindElement("ButtonHighlight"));
  EXPECT_FALSE(FindElement("PlayerCharacter/Window")) << "the tap is forgotten";
  EXPECT_TRUE(FindElement("Settings").CanBeTapped);
}

// Whether the player sees a mark, a price or a building there, and not just the floor of a room or of an empty pile.
bool HasObjectAt(glm::vec3 place) {
  constexpr float Room = 4;
  return std::ranges::any_of(World::Current().GetPhysics().At(place), [](const Collider* collider) {
    const auto* pile = collider->Owner().Get<CurrencyStack>();
    const Footprint footprint = collider->GetFootprint();
    return std::max(footprint.Half.x, footprint.Half.y) * 2 < Room && (!pile || pile->RxCurrentFinalIncome() > 0);
  });
}

TEST_F(MallGoals, ShowMeHighlightsAMarkOrAnObjectForEachGoalOfEachMall) {
  for (const int mallNumber : {1, 2, 3}) {
    WarehouseSave save(mallNumber);
    save.Tables(1).Shop(MallSave::ShopsOf(mallNumber)[7], /*isComplete=*/false).Write(Folder());
    PlayedMall mall(Options());
    mall.ClosesPopups = true;
    mall.Idle(1);
    for (const OldCashBox* desk : mall.CurrentScene().FindAll<OldCashBox>(false))
      desk->CurrencyStack().AddRawIncome(10);
    int shown = 0;
    for (const GoalConfigInfo& goal : mall.Get<GameGoalsController>().GoalsConfig().GoalsInfo()) {
      SCOPED_TRACE(goal.Id);
      if (mall.Get<GameConditionsController>().ObserveCondition(*goal.ConditionData)) continue;
      const auto strategy = mall.Get<GoalsShowMeFactory>().TryCreate(*goal.ConditionData);
      if (!strategy->CanShowShowMe() || goal.Id.ends_with("_player")) continue;
      const Task<> flight = strategy->ShowAsync({});
      EXPECT_TRUE(HasObjectAt(mall.CurrentScene().Roots().back()->Position()));
      EXPECT_TRUE(mall.IdleUntil([&] { return flight.IsDone(); }, 8));
      ++shown;
    }
    EXPECT_GE(shown, 6);
  }
}

TEST_F(MallGoals, FlightToTheLastOpenPriceMarksItUntilTheCameraReturns) {
  MallSave().Shop(ShopTypes::FoodMarket, /*isComplete=*/false).Write(Folder());
  PlayedMall mall(Options());
  IOpenPurchaseArea* area = nullptr;
  ASSERT_TRUE(mall.Get<PurchaseAreasRegister>().TryGetLastOpenPurchaseArea(area));
  const auto isMarked = [&] {
    const auto& newest = mall.CurrentScene().Roots().back();
    return newest->IsActive() && glm::distance(newest->Position(), area->AreaIndicator().Position()) < 0.1f;
  };
  const SceneObject& camera = mall.Get<ModuleHistory>().BaseCamera()->Owner();
  const glm::vec3 above = camera.Position();

  const auto action = mall.Get<ActionPlannerStrategiesFactory>().CreateAction(PlannerActionType::ShowLastPurchaseZone);
  const Task<> flight = action->ExecuteAsync({});

  EXPECT_TRUE(mall.IdleUntil(isMarked, 5));
  EXPECT_GT(glm::distance(camera.Position(), above), 1);
  EXPECT_TRUE(mall.IdleUntil([&] { return flight.IsDone(); }, 8));
  EXPECT_FALSE(isMarked());
  EXPECT_LT(glm::distance(camera.Position(), above), 0.1f);
}

// ---- the way to the next mall

MallSave FinishedCityMall() {
  return MallSave()
      .Shops(9)
      .Money(5000)
      .Crystals(70)
      .With("OldPlayerProgressProfile", R"({"ManagersLevelProgress": {"FoodMarket": {"Value": 2}},
          "PlayerExpLevel": {"CurrentExpLevelIndex": 9, "ExpCollectedAtCurrentLevel": 12, "ClaimedRewardsCount": 9},
          "PlayerSkinsData": {"ActiveSkin": {"Value": "Chef"}, "UnlockedSkins": ["Gardener", "Farmer", "Chef"]}})")
      .With("GoalsProfile",
            R"({"AccumulatedCurrencies": {"Money": {"Value": 5000}}, "GoalsTakedRewards": ["m1_earn", "m1_staff",
          "m1_first_shop", "m1_range", "m1_player", "m1_manager", "m1_orders", "m1_juice_bar", "m1_furniture_shop"]})");
}

void TapNextMall(PlayedMall& mall) {
  mall.ClosesPopups = true;
  mall.Idle(10);  // until the offers have come and gone
  mall.ClosesPopups = false;
  mall.Tap("NextFarm");  // the goals of a finished mall open by themselves at the start
}

// What the player of FinishedCityMall keeps in every mall.
void ExpectBelongings(AutoplayedMall& mall) {
  const auto& progress = mall.Get<OldPlayerProgressProfile>();
  EXPECT_EQ(mall.View.Balance(ConsumableCurrencyTypes::Crystals), 70);
  EXPECT_EQ(**progress.ManagersLevelProgress.Find(BaseCardType::FoodMarket), 2);
  EXPECT_EQ(progress.PlayerExpLevel.CurrentExpLevelIndex, 9);
  EXPECT_EQ(progress.PlayerExpLevel.ExpCollectedAtCurrentLevel, 12);
  EXPECT_EQ(mall.Player()->Owner().Find("Body")->Get<ModelView>()->ModelName(), "SkinChef");
}

TEST_F(MallGoals, OpenAtTheStartOfAFinishedMallUnlessItIsTheLast) {
  for (const int mallNumber : {1, 2, 3}) {
    MallSave(mallNumber).Shops(9).Write(Folder());
    {
      PlayedMall mall(Options());
      for (const GoalConfigInfo& goal : mall.Get<GameGoalsController>().GoalsConfig().GoalsInfo())
        mall.Get<GoalsProfile>().GoalsTakedRewards.Add(goal.Id);
    }
    PlayedMall mall(Options());
    ASSERT_TRUE(mall.Get<GameGoalsController>().IsFullCompleted());
    mall.ClosesPopups = true;
    EXPECT_EQ(mall.IdleUntil([] { return static_cast<bool>(FindElement("AllDone")); }, 15), mallNumber < 3);
  }
}

TEST_F(MallGoals, TheNextMallOpensOnItsOwnDataWithAFreshEntranceAndPurse) {
  FinishedCityMall().Write(Folder());
  AutoplayedMall mall(Options());

  TapNextMall(mall);
  ASSERT_TRUE(mall.IdleUntil([&] { return mall.View.Look(mall.Host.GetWorld()) && mall.View.MallNumber() == 2; }, 20));

  ExpectBelongings(mall);
  EXPECT_EQ(mall.View.Balance(), 0);
  EXPECT_THAT(mall.View.Shops, testing::IsEmpty());
  const MallEntrance& entrance = mall.CurrentScene().FindFirst<Mall::Level>(false)->MallEntrance();
  EXPECT_EQ(entrance.EntrancePurchaseArea().CurrentPrice(), 200);
  EXPECT_EQ(entrance.Owner().GetInChildren<CurrencyStack>()->RxCurrentFinalIncome().Get(), 600);
  EXPECT_EQ(mall.Get<GameGoalsController>().GoalsConfig().GoalsInfo().front().Id, "m2_earn");

  ASSERT_TRUE(mall.PlayUntil([&] { return !mall.View.Shops.empty(); }, 60)) << mall.Keeper.Tell();
  EXPECT_EQ(mall.View.Shops[0]->Type(), ShopTypes::TexasFarmerShop);
  EXPECT_EQ(mall.View.Shops[0]->GetCurrentMaxZonePrice(), 40);
  EXPECT_EQ(mall.View.Shops[0]->ShopManager().CurrentLevel(), 2);
}

// Kills the game at each of these frames after the tap on "Next mall".
class KilledOnTheWayToTheNextMall : public MallTest, public testing::WithParamInterface<int> {};

TEST_P(KilledOnTheWayToTheNextMall, RestartsInOneMallOrTheOtherButNeverInAMixOfBoth) {
  FinishedCityMall().Write(Folder());
  const bool isKilled = IsKilledInChild([&] {
    PlayedMall mall(Options());
    TapNextMall(mall);
    mall.Idle(GetParam() / 60.0);
    if (!HasFailure()) std::raise(SIGKILL);
  });
  ASSERT_TRUE(isKilled);

  AutoplayedMall mall(Options());

  const bool hasMoved = mall.View.MallNumber() == 2;
  EXPECT_TRUE(hasMoved || GetParam() < 600);
  EXPECT_EQ(mall.View.Shops.size(), hasMoved ? 0u : 9u);
  EXPECT_EQ(mall.View.Balance(), hasMoved ? 0 : 5000);
  EXPECT_EQ(mall.HasTakenAllGoals(), !hasMoved);
  ExpectBelongings(mall);
  if (hasMoved) EXPECT_TRUE(mall.PlayUntil([&] { return !mall.View.Shops.empty(); }, 60)) << mall.Keeper.Tell();
}

INSTANTIATE_TEST_SUITE_P(Frames, KilledOnTheWayToTheNextMall, testing::Values(0, 10, 30, 60, 1800));

}  // namespace
}  // namespace Tidewell
