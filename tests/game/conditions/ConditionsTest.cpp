#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/mall/conditions/BaseMallCondition.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/metamap/conditions/HexConditionData.h"
#include "game/metamap/conditions/MapConditionKinds.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

// Holder for deserializing condition data of any type.
struct AnyCondition {
  FIELDS(AnyCondition) { FIELD(condition); }
  std::unique_ptr<BaseStaticConditionData> condition;
  const BaseStaticConditionData& operator*() const { return *condition; }
};

class ConditionsTest : public EconomyTest {
 protected:
  ConditionsTest() {
    module->Bind<FarmConditionKinds>();
    module->Bind<MapConditionKinds>();
    module->Bind<GameConditionsController>();
  }
  ~ConditionsTest() override { module->Close(); }

  static AnyCondition Read(const std::string& record) {
    return Authored<AnyCondition>("{\"condition\": " + record + "}");
  }

  Ref<Container> module = New<Container>("module", program.Get());
  GoalsProfile& goals = program->Get<GoalsProfile>();
  GameConditionsController& Conditions() { return module->Get<GameConditionsController>(); }
};

TEST_F(ConditionsTest, SystemIdIsDerivedFromTheFields) {
  const std::pair<const char*, const char*> ids[] = {
      {R"({"$type": "CurrencyAccumulatedConditionData", "_typeCurrency": "Money", "_targetAccumulatedCurrency": 500})",
       "accumulate_Money_value_500"},
      {R"({"$type": "CompositeConditionData", "_conditionMatchType": "All", "_conditionsData": [
           {"$type": "CollectBuffsConditionData", "_countBuffs": 3}, null,
           {"$type": "CompositeConditionData", "_conditionsData": [
             {"$type": "LevelsPassedConditionData", "_targetLevelsPassed": 2}]}]})",
       "composite_All_collected_buffs_3_composite_Any_levels_passed_2"},
      {R"({"$type": "AnyGoalConditionData", "_goalId": "g1"})", "goal_id_g1_completed"},
      {R"({"$type": "CurrenMallGoalConditionData"})", "goal_id_None_completed"},
      {R"({"$type": "HexesBoughtCountConditionData", "_neededHexCount": 4})", "hexes_bought_count_4"},
      {R"({"$type": "ShopObjectPurchasedConditionData", "_shopType": "Burger", "_objectType": "Cashbox", "_orderId": "a"})",
       "purchase_mall_1_Burger_Cashbox_a;"},
      {R"({"$type": "ShopLevelRangeConditionData", "_shopType": "Cloth"})",
       "mall_1_Cloth_level_condition_by_range_index_0_-1"},
  };
  for (const auto& [record, id] : ids) EXPECT_EQ((*Read(record)).SystemId(), id);
  EXPECT_EQ(StockHexLevelConditionData(3, 5).SystemId(), "Stock_hex_3_level_5");
}

TEST_F(ConditionsTest, ConditionIsSharedUntilASecondAfterItCompletes) {
  const auto earned = Read(
      R"({"$type": "CurrencyAccumulatedConditionData", "_typeCurrency": "Money", "_targetAccumulatedCurrency": 50})");
  const auto first = Conditions().GetCondition(*earned);
  auto& total = goals.GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money);
  total = 20;
  EXPECT_EQ(first->CurrentProgress(), 20);
  EXPECT_EQ(first->TargetProgress(), 50);

  total = 80;
  EXPECT_TRUE(first->IsCompleted());
  EXPECT_EQ(first->CurrentProgress(), 50);
  Advance(0.9);
  EXPECT_EQ(Conditions().GetCondition(*earned), first);
  Advance(0.2);
  total = 0;  // as on moving to the next farm
  EXPECT_FALSE(Conditions().ObserveCondition(*earned));
  EXPECT_TRUE(first->IsCompleted());
}

TEST_F(ConditionsTest, CompositeAnyNeedsOneInnerConditionAndAllNeedsEach) {
  const std::string parts = R"("_conditionsData": [{"$type": "CollectBuffsConditionData", "_countBuffs": 1},
                                                   {"$type": "LevelsPassedConditionData", "_targetLevelsPassed": 1}]})";
  const auto any = Read(R"({"$type": "CompositeConditionData", "_conditionMatchType": "Any", )" + parts);
  const auto all = Read(R"({"$type": "CompositeConditionData", "_conditionMatchType": "All", )" + parts);
  const auto isAnyMet = Conditions().GetCondition(*any), isAllMet = Conditions().GetCondition(*all);
  EXPECT_FALSE(isAnyMet->IsCompleted());

  goals.CollectedBuffs = 1;
  EXPECT_TRUE(isAnyMet->IsCompleted());
  EXPECT_FALSE(isAllMet->IsCompleted());
  Advance(2);  // the inner condition is disposed, but must still count
  program->Get<CommonProfile>().LevelsPassedCount = 1;
  EXPECT_TRUE(isAllMet->IsCompleted());

  EXPECT_FALSE(Conditions().ObserveCondition(*Read(R"({"$type": "CompositeConditionData"})")));
  EXPECT_TRUE(
      Conditions().ObserveCondition(*Read(R"({"$type": "CompositeConditionData", "_conditionMatchType": "All"})")));
}

TEST_F(ConditionsTest, ConditionThatCannotBeCreatedNeverCompletesAndLogsOnce) {
  const auto ofTheMall = Read(R"({"$type": "ShopObjectPurchasedConditionData"})");
  for (int i = 0; i < 3; ++i) EXPECT_FALSE(Conditions().ObserveCondition(*ofTheMall));
  EXPECT_EQ(Conditions().GetCondition(*ofTheMall)->CurrentProgress(), 0);
  EXPECT_THAT(problems, ElementsAre("Cannot create ICondition from config ShopObjectPurchasedConditionData!"));

  problems.clear();
  const auto poor = New<Container>("without saved progress");
  poor->Bind<GameConditionsController>();
  const auto boosts = Read(R"({"$type": "CollectBuffsConditionData", "_countBuffs": 0})");
  EXPECT_FALSE(poor->Get<GameConditionsController>().ObserveCondition(*boosts));
  EXPECT_THAT(problems, ElementsAre(HasSubstr("GoalsProfile is not bound")));
  poor->Close();
}

TEST_F(ConditionsTest, HexConditionsFollowTheMapProfile) {
  auto& map = program->Get<MetaMapProgressProfile>();
  const auto hexes = Read(R"({"$type": "HexesBoughtCountConditionData", "_neededHexCount": 2})");
  const StockHexLevelConditionData stockLevel(3, 1);
  const auto areBought = Conditions().GetCondition(*hexes), isUpgraded = Conditions().GetCondition(stockLevel);
  map.HexMapState.TotalHexesBoughtCount = 2;
  map.GetStockHexProfileData(3).CurrentRangeIndex = 1;
  EXPECT_TRUE(areBought->IsCompleted());
  EXPECT_TRUE(isUpgraded->IsCompleted());
  EXPECT_EQ(isUpgraded->Description(), "Reach stock level 1");
}

TEST_F(ConditionsTest, MallConditionIsCompletedForEarlierMallsAndInactiveForLaterOnes) {
  struct MallCondition : BaseMallCondition<ShopObjectPurchasedConditionData> {
    void InitializeInternal() override { isWatching = true; }
    bool isWatching = false;
  };
  program->Get<CommonProfile>().LevelsPassedCount = 2;  // in the third mall
  const auto watch = [&](int mall) {
    const auto record =
        Read(Format(R"({{"$type": "ShopObjectPurchasedConditionData", "_targetMallLevelNumber": {0}}})", mall));
    const auto condition = module->Create<MallCondition>();
    static_cast<ICondition&>(*condition).Initialize(*record);
    return std::pair(condition->IsCompleted().Get(), condition->isWatching);
  };
  EXPECT_EQ(watch(2), std::pair(true, false));
  EXPECT_EQ(watch(3), std::pair(false, true));
  EXPECT_EQ(watch(4), std::pair(false, false));
}

}  // namespace
}  // namespace Tidewell
