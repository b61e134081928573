/*
 * Checks the upgrade levels of a gallery and the farm conditions that unlock upgrades or goals. A
 * manager combines the config, the purse, the saved levels and the conditions into one observable
 * answer per upgrade: whether it can be had now. The condition tests reuse that fixture, change
 * the profile directly and expect progress to follow without any time passing. Managers must be
 * disposed before the container that holds the condition controller is closed.
 */
#include "engine/world/Template.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/farm/hotel/HotelHomeUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using enum GalleryUpgradeType;

// WorkersCount has levels for 100, 200 and 300 Money; level 2 is unlocked by upgrading WorkersSpeed.
class GalleryUpgradesTest : public EconomyTest {
 protected:
  GalleryUpgradesTest() {
    module->Bind<FarmConditionKinds>();
    module->Bind<GameConditionsController>();
    for (auto& mistake : ReadJson(Offer, config, JsonMode::Authored)) ADD_FAILURE() << mistake.ToText();
    // Needs the bindings and the config above, since the manager takes the condition controller
    // and its levels from them.
    stall = Open();
  }
  ~GalleryUpgradesTest() override {
    stall->Dispose();
    module->Close();
  }

  // Each manager works on the same profile, so disposing one and opening another acts like
  // restarting the game.
  Ref<GalleryUpgradesManager> Open() {
    return New<GalleryUpgradesManager>("Stall", config, currencies, module->Get<GameConditionsController>(), progress);
  }
  bool CanHire() const { return *stall->GetRxHasUpgrade(WorkersCount); }
  // Returns the level reached, which the manager writes through the reference. It raises the level
  // without asking for money: tests call it for WorkersCount with an empty purse. Prices matter
  // only to whether an upgrade is offered.
  int Upgrade(GalleryUpgradeType type) {
    int level = 0;
    stall->UpgradeProgress(type, level);
    return level;
  }

  Ref<Container> module = New<Container>("module", program.Get());
  PlayerProgressProfile& progress = program->Get<PlayerProgressProfile>();
  GalleryUpgradesConfigData config;
  Ref<GalleryUpgradesManager> stall;

 private:
  // Upgrade values are absolute: WorkersCount goes 0, 1, 2, 5, not 0, 1, 3, 8. The condition's
  // level 2 means the step from 1 to 2, so the first step is open from the start.
  static constexpr const char* Offer = R"({
    "_statsStartValues": [{ "_upgradeType": "WorkersCount", "_startValue": 0 },
                          { "_upgradeType": "WorkersSpeed", "_startValue": 3 }],
    "_statsUpgradeValues": [
      { "_upgradeType": "WorkersCount", "_upgradeValues": [
        { "_upgradeValue": 1, "_coinsPrice": 100 }, { "_upgradeValue": 2, "_coinsPrice": 200, "_rewardsCount": 3 },
        { "_upgradeValue": 5, "_coinsPrice": 300 }] },
      { "_upgradeType": "WorkersSpeed", "_upgradeValues": [{ "_upgradeValue": 4, "_coinsPrice": 0 }] }],
    "_upgradeConditions": [{ "_upgradeType": "WorkersCount", "_upgradeLevel": 2, "_conditionData": {
      "$type": "GalleryAnyUpgradesConditionData", "_objectId": "Stall", "_typeUpgrades": ["WorkersSpeed"],
      "_targetUpgradeLevels": 1 }, "_lockedText": "Walk faster first" }]
  })";
};

TEST_F(GalleryUpgradesTest, NewGalleryHasStartValuesAndOffersAffordableUpgrades) {
  EXPECT_THAT(stall->GalleryUpgradeTypes(), ElementsAre(WorkersCount, WorkersSpeed));
  EXPECT_EQ(stall->GetStatValue(WorkersCount), 0);
  EXPECT_EQ(stall->GetStatValue(WorkersSpeed), 3);
  EXPECT_FALSE(CanHire());
  EXPECT_TRUE(*stall->GetRxHasUpgrade(WorkersSpeed)) << "is free";
  Earn(100);
  EXPECT_TRUE(CanHire());
  // 100 is just enough and 99 is not, and the offer follows the purse in both directions.
  currencies.RemoveCurrency(ConsumableCurrencyTypes::Money, 1, {"test", "purse"});
  EXPECT_FALSE(CanHire());
}

TEST_F(GalleryUpgradesTest, BadgeShowsWhileAnUpgradeIsAffordableUnlessItIsForcedHidden) {
  Problems mistakes;
  const auto made = Template::FromText(R"({ "children": { "Badge": {} },
    "components": { "HotelHomeUpgradesIndicatorView": { "_notificationRoot": "Badge" } } })",
                                       "Spot", mistakes);
  ASSERT_THAT(mistakes, IsEmpty());
  const auto spot = made->Instantiate(*module);
  auto& view = *spot->Get<HotelHomeUpgradesIndicatorView>();
  const SceneObject& badge = *spot->Find("Badge");
  // Left available, it would keep the badge lit even with an empty purse.
  Upgrade(WorkersSpeed);  // the free one

  view.Initialize(*stall);
  EXPECT_FALSE(badge.IsActive());
  view.ForceHideNotification(true);
  // The upgrade is affordable now, but hiding wins. The badge appears when the hiding is lifted,
  // without another change of the balance.
  Earn(100);
  EXPECT_FALSE(badge.IsActive());
  view.ForceHideNotification(false);
  EXPECT_TRUE(badge.IsActive());
  // The next level costs 200 and only 100 was earned, so nothing is affordable any more.
  Upgrade(WorkersCount);
  EXPECT_FALSE(badge.IsActive());
  view.Dispose();
}

TEST_F(GalleryUpgradesTest, LevelsGiveAbsoluteValuesAndTheMaximumHasNoPrice) {
  Earn(1000);
  EXPECT_EQ(Upgrade(WorkersCount), 1);
  EXPECT_EQ(stall->GetStateInfo(WorkersCount).MoneyPrice, 200);
  EXPECT_FALSE(CanHire()) << "nobody walks faster yet";
  EXPECT_FALSE(stall->GetStateInfo(WorkersCount).IsConditionCompleted);
  EXPECT_EQ(stall->GetStateInfo(WorkersCount).ConditionDescription, "Walk faster first");
  Upgrade(WorkersSpeed);
  // The offer updates as soon as the condition is met, with no call to ask for it again.
  EXPECT_TRUE(CanHire()) << "by itself";

  Upgrade(WorkersCount);
  EXPECT_EQ(stall->GetStatValue(WorkersCount), 2);
  Advance(2);  // the completed condition is disposed by now
  EXPECT_TRUE(CanHire());
  // The returned number is the level, 3, while the value at that level is 5.
  EXPECT_EQ(Upgrade(WorkersCount), 3);
  EXPECT_EQ(stall->GetStatValue(WorkersCount), 5);
  // With a level given, the value of that level is returned instead of the current one.
  EXPECT_EQ(stall->GetStatValue(WorkersCount, 1), 1);
  const auto info = stall->GetStateInfo(WorkersCount);
  EXPECT_TRUE(info.IsMaxUpgraded);
  // -1 marks that there is no next level to pay for, which 0 could not, as 0 is a real price here.
  EXPECT_EQ(info.MoneyPrice, -1);
  EXPECT_FALSE(CanHire());
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(GalleryUpgradesTest, LevelsAreSavedAndAnUpgradeMissingFromTheSaveStartsAtZero) {
  Upgrade(WorkersSpeed);
  stall->Dispose();
  stall = Open();
  EXPECT_EQ(stall->GetStatValue(WorkersSpeed), 4);

  stall->Dispose();
  // Replaces the saved model with one that knows only WorkersSpeed, like a save made before
  // WorkersCount was offered.
  progress.GalleriesProgress.Set("Stall", std::make_shared<GalleryProgressModel>(std::vector{WorkersSpeed}));
  stall = Open();
  EXPECT_EQ(stall->GetStatValue(WorkersCount), 0);
  EXPECT_EQ(Upgrade(WorkersCount), 1);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(GalleryUpgradesTest, WatchedAdvertisementsAreCountedPerGalleryAndUpgrade) {
  // The three rewards belong to the second step, so the first has to be taken before they show up
  // in the info.
  Upgrade(WorkersCount);
  // The key is the gallery id and the upgrade name joined by an underscore, which keeps the counts
  // of different galleries apart.
  currencies.AddRewardsProgress("Stall_WorkersCount", 2);
  const auto info = stall->GetStateInfo(WorkersCount);
  EXPECT_EQ(info.NeededRewards, 3);
  EXPECT_EQ(info.CurrentRewardsProgress, 2);
}

// ---- farm conditions

struct FarmConditionsTest : GalleryUpgradesTest {
  // Wraps a condition in a field of the base type, so that the reader picks the concrete class
  // from "$type".
  struct AnyCondition {
    FIELDS(AnyCondition) { FIELD(condition); }
    std::unique_ptr<BaseStaticConditionData> condition;
  };
  // The parsed record is kept in the fixture so that it outlives the condition made from it. The
  // record holds its data by pointer, so the data stays in place when the vector grows.
  Ref<IReadOnlyCondition> Watch(const std::string& record) {
    conditions.push_back(EconomyTest::Authored<AnyCondition>("{\"condition\": " + record + "}"));
    return module->Get<GameConditionsController>().GetCondition(*conditions.back().condition);
  }
  std::string Id() const { return conditions.back().condition->SystemId(); }
  static std::string Progress(const IReadOnlyCondition& condition) {
    return Format("{0}/{1}{2}", condition.CurrentProgress().Get(), condition.TargetProgress(),
                  condition.IsCompleted() ? " done" : "");
  }
  std::vector<AnyCondition> conditions;
};

TEST_F(FarmConditionsTest, PurchaseConditionsCountOnlyTheirOwnIds) {
  progress.RxBoughtObjects.Add("F/Well");
  const auto one = Watch(R"({"$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "F/Desk"})");
  EXPECT_EQ(Id(), "purchase_F/Desk");
  const auto many = Watch(
      R"({"$type": "ManyPurchaseAreaPurchasedConditionData", "_purchaseAreaIds": ["F/Well", "F/Desk", "F/Press"]})");
  EXPECT_EQ(Id(), "purchase_areas_F/Well_F/Desk_F/Press");
  EXPECT_EQ(Progress(*one), "0/1");
  // F/Well was bought before the condition existed and still counts.
  EXPECT_EQ(Progress(*many), "1/3");
  progress.RxBoughtObjects.Add("F/Desk");
  // Belongs to neither condition, so it must change nothing.
  progress.RxBoughtObjects.Add("F/Barn");
  EXPECT_EQ(Progress(*one), "1/1 done");
  EXPECT_EQ(Progress(*many), "2/3");
  progress.RxBoughtObjects.Add("F/Press");
  EXPECT_EQ(Progress(*many), "3/3 done");
}

TEST_F(FarmConditionsTest, UpgradeConditionObservesAGalleryAddedLater) {
  const auto upgraded = Watch(R"({"$type": "GalleryAnyUpgradesConditionData", "_objectId": "F/Field",
                                  "_typeUpgrades": ["FarmGardensCount", "FarmGardenGrowthTime"],
                                  "_targetUpgradeLevels": 2})");
  EXPECT_EQ(Id(), "upgrade_in_F/Field_any_types_FarmGardensCount_FarmGardenGrowthTime_upgrades_2_times");
  auto field = std::make_shared<GalleryProgressModel>(std::vector{FarmGardensCount, FarmGardenGrowthTime});
  // The gallery appears in the profile only after the condition began to watch.
  progress.GalleriesProgress.Set("F/Field", field);
  field->UpgradesProgress[FarmGardensCount] = 1;
  field->UpgradesProgress[FarmGardenGrowthTime] = 1;
  // Two upgrades in total are not enough: one of the types has to reach level 2 by itself.
  // Progress is therefore 0 or 1 out of 1, not a sum of levels.
  EXPECT_EQ(Progress(*upgraded), "0/1");
  field->UpgradesProgress[FarmGardenGrowthTime] = 2;
  EXPECT_EQ(Progress(*upgraded), "1/1 done");
}

TEST_F(FarmConditionsTest, UpgradeConditionObservesAnUpgradeThatTheSaveLacked) {
  stall->Dispose();
  progress.GalleriesProgress.Set("Stall", std::make_shared<GalleryProgressModel>());
  const auto hired = Watch(R"({"$type": "GalleryAnyUpgradesConditionData", "_objectId": "Stall",
                               "_typeUpgrades": ["WorkersCount"], "_targetUpgradeLevels": 1})");
  // The model in the save is empty, so the manager has to add WorkersCount, and the condition that
  // is already watching must notice the new entry.
  stall = Open();

  Upgrade(WorkersCount);

  EXPECT_EQ(Progress(*hired), "1/1 done");
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(FarmConditionsTest, ClientsServedProgressIsCappedAtTheTarget) {
  auto& served = program->Get<GoalsProfile>().GetClientServedRx("HotelGallery");
  served = 2;
  const auto guests = Watch(R"({"$type": "HotelClientsServedConditionData", "_targetClientsServed": 5})");
  EXPECT_EQ(Progress(*guests), "2/5");
  served = 7;
  // 7 served are shown as 5, so progress never reads above its target.
  EXPECT_EQ(Progress(*guests), "5/5 done");
}

TEST_F(FarmConditionsTest, FarmLevelConditionAppliesEachCheckType) {
  struct Case {
    const char* check;
    bool isMetOnTheFirstFarm, isMetOnTheSecond;  // a completed condition stays complete
  };
  // The level is compared with 0, first as 0 and then as 1. EqualTo is true in both columns
  // because it was met on the first farm, although 1 is not equal to 0. NotEqualTo starts false
  // and is met by the 1.
  const Case cases[] = {{"EqualTo", true, true},      {"NotEqualTo", false, true},
                        {"GreaterThan", false, true}, {"GreaterThanOrEqualTo", true, true},
                        {"LessThan", false, false},   {"LessThanOrEqualTo", true, true}};
  auto& finished = program->Get<CommonProfile>().LevelsPassedCount;
  for (const Case& expected : cases) {
    // Goes back to the first farm before the condition is made. With the 1 left from the previous
    // round, NotEqualTo and GreaterThan would complete at once.
    finished = 0;
    const auto condition =
        Watch(Format(R"({{"$type": "FarmLevelConditionData", "_checkType": "{0}", "_farmLevel": 0}})", expected.check));
    EXPECT_EQ(condition->IsCompleted().Get(), expected.isMetOnTheFirstFarm) << expected.check;
    finished = 1;
    EXPECT_EQ(condition->IsCompleted().Get(), expected.isMetOnTheSecond) << expected.check;
  }
}

}  // namespace
}  // namespace Tidewell
