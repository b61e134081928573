#include "game/conditions/GameConditionsController.h"
#include "game/conditions/IConditionKinds.h"
#include "game/conditions/ProgressCondition.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/objects/TrashCan.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/mall/staff/ShopWorkersAiManager.h"
#include "game/mall/staff/StaffManagementUpgrader.h"
#include "tests/game/mall/objects/TestShop.h"

namespace Tidewell {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum StaffUpgradeType;

// Up to four workers. Their speed is 3, then 5; their capacity 2, then 4. The second worker needs manager level 1.
class StaffTest : public TestShop {
 protected:
  StaffTest() {
    Read(config, R"({ "_upgradesValues": [{ "_shopType": "Burger", "_config": { "_maxEmployeesCount": 4,
        "_speedStartValue": 3, "_speedUpgrades": [5], "_capacityStartValue": 2, "_capacityUpgrades": [4] } }],
      "_priceCoefficients": [{ "_shopZoneId": "Second", "_priceCoefficient": 2 }],
      "_speedPrices": [{ "_coinsPrice": 10 }], "_capacityPrices": [{ "_coinsPrice": 20, "_rewardsCount": 3 }],
      "_employeePrices": [{ "_coinsPrice": 5 }, { "_coinsPrice": 5 }, { "_coinsPrice": 5 }, { "_coinsPrice": 5 }],
      "_employeeUpgradeConditions": [
        { "_shopZoneId": "Second", "_upgradeLevel": 2, "_managerTargetLevel": { "_targetLevel": 1 } }] })");
  }
  StaffUpgradesConfig config;
  StaffProgressModel levels;
};

// ---- workers

class ShopWorkersTest : public StaffTest, public IShopObjectsProvider {
 protected:
  ShopWorkersTest() {
    staff = Build(R"({ "components": { "ShopStaffManager": { "_workersParent": ".", "_workersSpawnPoints": ["1", "2"],
      "_workerPrefab": "templates/characters/Worker" } }, "children": {
      "1": { "position": [-1, 0, -5], "components": { "WorkerSpawnPoint": {} } },
      "2": { "position": [1, 0, -5], "components": { "WorkerSpawnPoint": {} } } } })")
                .Get<ShopStaffManager>();
    staff->Initialize(levels, *config.GetStaffConfigModelByShopType(Type()), ai);
  }
  ~ShopWorkersTest() override {
    ai->Dispose();
    staff->Dispose();
    Advance(Flight);
  }
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override {
    return objects.contains(type) ? objects.at(type) : std::vector<BaseShopObject*>();
  }
  template <class T>
  T& Buy(ShopElementType type, const std::string& fields, glm::vec3 position) {
    T& object = Add<T>(EnumName(type) + std::to_string(objects[type].size()), fields, position);
    objects[type].push_back(&object);
    return object;
  }
  auto& BuyShelf(float x) {
    return Buy<StackProductsContainer>(ShopElementType::Container, OfWheat + WithStack, {x, 0, 0});
  }
  void BuyCrate() { Buy<InfiniteProductSource>(ShopElementType::Generator, OfWheat, {0, 0, 4}); }
  DirtableObject& BuyDirtyTable(float x) {
    auto& table = Buy<DirtableObject>(ShopElementType::ObjectWithIntermediateState, UsedForOneSecond, {x, 0, -2});
    Serve(table, AddVisitor());
    return table;
  }
  WorkerCharacter& Worker(int index = 0) { return *staff->SpawnedWorkers().at(index); }
  int Carried(int index = 0) { return Worker(index).ProductsHolder().ProductsCount(); }
  void AdvanceUntilCarrying(int count) {
    for (int frame = 0; frame < 1000 && (staff->WorkerSpawnedCount() == 0 || Carried() < count); ++frame)
      Advance(Frame);
    ASSERT_EQ(Carried(), count);
  }

  std::map<ShopElementType, std::vector<BaseShopObject*>> objects;
  Ref<ShopWorkersAiManager> ai = New<ShopWorkersAiManager>(*this);
  ShopStaffManager* staff = nullptr;
};

TEST_F(ShopWorkersTest, WorkersAppearOneByOneAtTheSpawnPointsInTurnAndAreNeverRemoved) {
  levels.EmployeeProgress = 2;
  Advance(0.7);
  EXPECT_EQ(staff->WorkerSpawnedCount(), 1);

  levels.EmployeeProgress = 3;
  Advance(5);
  levels.EmployeeProgress = 1;
  Advance(1);

  ASSERT_EQ(staff->WorkerSpawnedCount(), 3);
  EXPECT_NEAR(Worker(1).CurrentPosition().x, 1, 0.05);
  EXPECT_NEAR(Worker(2).CurrentPosition().x, -1, 0.05);
}

TEST_F(ShopWorkersTest, LevelsApplyToPresentAndLaterWorkersAndThoseBeyondTheConfigurationCountAsTheLast) {
  levels.EmployeeProgress = 1;
  Advance(1);
  EXPECT_EQ(Worker().SpeedMovement(), 3);

  levels.SpeedProgress = 1;
  levels.CapacityProgress = 7;
  EXPECT_EQ(Worker().SpeedMovement(), 5);
  levels.EmployeeProgress = 1000;
  Advance(10);

  ASSERT_EQ(staff->WorkerSpawnedCount(), 4);
  EXPECT_EQ(Worker(3).SpeedMovement(), 5);
  EXPECT_EQ(Worker(3).ProductsHolder().MaxProductsCapacity(), 4);
}

TEST_F(ShopWorkersTest, AWorkerFillsTheShelvesThatHaveASourceCleansThrowsTheTrashAwayAndReturns) {
  BuyCrate();
  auto &first = BuyShelf(-3), &second = BuyShelf(3);
  auto& unsupplied = Buy<StackProductsContainer>(ShopElementType::Container,
                                                 R"("_productId": "Test/Pumpkin",)" + WithStack, {0, 0, 0});
  const DirtableObject* tables[] = {&BuyDirtyTable(-2), &BuyDirtyTable(0), &BuyDirtyTable(2)};
  Buy<TrashCan>(ShopElementType::Trash, "", {5, 0, -2});

  levels.EmployeeProgress = 1;
  Advance(60);

  EXPECT_EQ(first.CurrentFill() + second.CurrentFill(), 6);
  EXPECT_EQ(unsupplied.CurrentFill(), 0);
  for (auto* table : tables) EXPECT_FALSE(table->RxIsDirty());
  EXPECT_EQ(Carried(), 0);
  EXPECT_NEAR(Worker().CurrentPosition().z, -5, 0.05);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(ShopWorkersTest, ASecondWorkerLeavesAReservedShelfAlone) {
  BuyCrate();
  BuyShelf(3);

  levels.EmployeeProgress = 2;
  AdvanceUntilCarrying(2);

  EXPECT_NEAR(Worker(1).CurrentPosition().z, -5, 0.05);
}

TEST_F(ShopWorkersTest, ALoadForAShelfThatBrokeMeanwhileGoesToAnotherShelfOrIsDropped) {
  BuyCrate();
  auto& first = BuyShelf(3);
  levels.EmployeeProgress = 1;
  AdvanceUntilCarrying(2);
  first.MarksAsBroken(1);
  SavedFill("Container1") = 2;
  auto& second = BuyShelf(-3);

  Advance(10);

  EXPECT_EQ(first.CurrentFill(), 0);
  EXPECT_EQ(second.CurrentFill(), 3);
  EXPECT_EQ(Carried(), 0);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(ShopWorkersTest, StoppingEmptiesTheHandsAndFreesTheShelfAndResumingAlsoStartsWorkersHiredMeanwhile) {
  BuyCrate();
  auto& shelf = BuyShelf(3);
  levels.EmployeeProgress = 1;
  AdvanceUntilCarrying(2);

  staff->StopWorkersAi();
  staff->StopWorkersAi();
  levels.EmployeeProgress = 2;
  BuyShelf(-3);
  Advance(10);
  EXPECT_EQ(Carried(), 0);
  EXPECT_EQ(shelf.CurrentFill(), 0);
  EXPECT_NEAR(Worker(1).CurrentPosition().z, -5, 0.05);
  staff->ResumeWorkersAi();
  staff->ResumeWorkersAi();
  Advance(1);
  EXPECT_GT(Worker(1).CurrentPosition().z, -4);
  Advance(20);

  EXPECT_EQ(shelf.CurrentFill(), 3);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("already stopped!"), HasSubstr("already started!")));
}

TEST_F(ShopWorkersTest, AWorkerTakesNoMoreThanTheShelfLacksAndBringsItAllThere) {
  BuyCrate();
  SavedFill("Container0") = 2;
  auto& almostFull = BuyShelf(3);
  levels.EmployeeProgress = 1;
  AdvanceUntilCarrying(1);
  Advance(Flight);
  EXPECT_EQ(Carried(), 1);
  Advance(10);
  EXPECT_EQ(almostFull.CurrentFill(), 3);
  EXPECT_EQ(Carried(), 0);

  auto &first = BuyShelf(-3), &second = BuyShelf(0);
  AdvanceUntilCarrying(2);
  for (int frame = 0; frame < 1000 && Carried() > 0; ++frame) Advance(Frame);
  Advance(Flight);
  EXPECT_EQ(std::max(first.CurrentFill(), second.CurrentFill()), 2);
}

TEST_F(ShopWorkersTest, TrashWithoutATrashCanIsReportedAndThrownAwayOnceThereIsOne) {
  BuyDirtyTable(0);
  levels.EmployeeProgress = 1;
  Advance(5);
  EXPECT_THAT(problems, Contains(HasSubstr("Do not have any trash cans to throw trash from hands!")));

  Buy<TrashCan>(ShopElementType::Trash, "", {5, 0, -2});
  Advance(8);

  EXPECT_EQ(Carried(), 0);
}

// ---- upgrades

struct TestManager : Object, IConditionKinds {
  class LevelCondition : public ProgressCondition<ManagerLevelDynamicConditionData> {
   public:
    void Construct(TestManager& manager) { _manager = &manager; }
    int TargetProgress() const override { return Data().TargetLevel(); }

   private:
    void Initialize() override { FollowToTarget(_manager->Level); }
    TestManager* _manager = nullptr;
  };
  void AddTo(ConditionsFactory& factory) const override {
    factory.Map<ManagerLevelDynamicConditionData, LevelCondition>();
  }
  Property<int> Level;
};

class StaffManagementUpgraderTest : public StaffTest {
 protected:
  StaffManagementUpgraderTest() {
    container->Bind<TestManager>();
    container->Bind<GameConditionsController>();
    upgrader = New<StaffManagementUpgrader>(Currencies(), container->Get<GameConditionsController>(), config, levels,
                                            ShopZoneId(), Type(), ManagerCardData());
  }
  // Speed, capacity, employee.
  std::vector<bool> Flags() const {
    return {upgrader->RxHasUpgradeSpeed(), upgrader->RxHasUpgradeCapacity(), upgrader->RxHasUpgradeEmployee()};
  }
  int Upgrade(StaffUpgradeType type) {
    int level = -1;
    upgrader->UpgradeProgress(type, level);
    return level;
  }
  Ref<StaffManagementUpgrader> upgrader;
};

TEST_F(StaffManagementUpgraderTest, TheFlagsFollowTheMoneyTheMaximumAndAClearedSave) {
  Earn(1000, ConsumableCurrencyTypes::Crystals);
  EXPECT_THAT(Flags(), ElementsAre(false, false, false));
  Earn(20);
  EXPECT_THAT(Flags(), ElementsAre(true, false, true));

  EXPECT_EQ(Upgrade(Speed), 1);
  EXPECT_THAT(Flags(), ElementsAre(false, false, true));
  const auto info = upgrader->GetStateInfo(Speed);
  EXPECT_TRUE(info.IsMaxUpgraded);
  EXPECT_THAT((std::vector{info.UpgradeProgress, info.MoneyPrice, info.NeededRewards}), ElementsAre(-1, -1, -1));

  levels.Clear();
  EXPECT_THAT(Flags(), ElementsAre(true, false, true));
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(StaffManagementUpgraderTest, ALevelThatNeedsAManagerOpensWhenTheManagerReachesIt) {
  Earn(1000);
  Upgrade(Employee);
  EXPECT_FALSE(upgrader->RxHasUpgradeEmployee());
  EXPECT_FALSE(upgrader->GetStateInfo(Employee).IsConditionCompleted);

  container->Get<TestManager>().Level = 1;
  EXPECT_TRUE(upgrader->RxHasUpgradeEmployee());
  Advance(2);  // the controller has disposed the completed condition by now
  Upgrade(Employee);

  EXPECT_TRUE(upgrader->RxHasUpgradeEmployee());
}

TEST_F(StaffManagementUpgraderTest, WatchedAdvertisementsAreShownOnlyForAPriceOfSeveral) {
  Currencies().AddRewardsProgress("Burgercapacity", 2);
  Currencies().AddRewardsProgress("Burgerspeed", 2);

  EXPECT_EQ(upgrader->GetStateInfo(Capacity).CurrentRewardsProgress, 2);
  EXPECT_EQ(upgrader->GetStateInfo(Speed).CurrentRewardsProgress, 0);
}

}  // namespace
}  // namespace Tidewell
