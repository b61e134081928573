#include "game/mall/activities/ActivityDraws.h"

#include <set>

#include "engine/data/JsonText.h"
#include "game/foundation/util/PickByWeight.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/activities/VipClientStrategy.h"

namespace Tidewell {
namespace {

template <class Record>
Record Authored(const char* json) {
  Record record;
  EXPECT_TRUE(ReadJson(json, record, JsonMode::Authored).empty()) << json;
  return record;
}

TEST(ActivityDraws, ADrawOnABoundaryGoesToTheEarlierItem) {
  float weights[] = {1, 0, 3};
  const auto indexFor = [&](double draw) {
    return PickByWeight(
               std::vector{&weights[0], &weights[1], &weights[2]}, [](float* one) { return *one; }, draw) -
           weights;
  };
  EXPECT_EQ(indexFor(0), 0);
  EXPECT_EQ(indexFor(0.25), 0);
  EXPECT_EQ(indexFor(0.2501), 2);
  EXPECT_EQ(indexFor(0.9999), 2);
}

TEST(ActivityDraws, TheUpperBoundOfARewardIsDrawnOnlyIfItEqualsTheLower) {
  Random::Seed(1);
  std::set<int> drawn;
  for (int i = 0; i < 200; ++i) drawn.insert(DrawBelow(2, 5));
  EXPECT_EQ(drawn, (std::set{2, 3, 4}));
  EXPECT_EQ(DrawBelow(5, 5), 5);
}

TEST(VipOrder, FitsTheOfferedProductsAndNamesNoneTwice) {
  const auto shop = Authored<ShopProductsDropModel>(R"({"_productsDropConfig": [
      {"_count": 3, "_weight": 100, "_from": 9, "_to": 9},
      {"_count": 1, "_weight": 0, "_from": 7, "_to": 7},
      {"_count": 2, "_weight": 1, "_from": 1, "_to": 3}]})");
  Random::Seed(1);

  EXPECT_EQ(VipClientStrategy::GetOrder(shop, {"a"}), (VipOrder{{"a", 7}})) << "whatever its weight";
  std::set<int> amounts;
  for (int i = 0; i < 50; ++i) {
    const VipOrder order = VipClientStrategy::GetOrder(shop, {"a", "b"});
    ASSERT_EQ(order.Count(), 2);
    for (const auto& [product, amount] : order) amounts.insert(amount);
  }
  EXPECT_EQ(amounts, (std::set{1, 2, 3}));
  const auto onlyPairs = Authored<ShopProductsDropModel>(R"({"_productsDropConfig": [{"_count": 2}]})");
  EXPECT_TRUE(VipClientStrategy::GetOrder(onlyPairs, {"a"}).IsEmpty());
}

TEST(VipReward, CrystalsAreRoundedUpAndMoneyToTheNearest) {
  const auto both = Authored<VipClientRewardConfigModel>(R"({"_money": true, "_crystals": true})");
  const struct {
    int Value;
    double Zone, Bonus;
    float Coefficient;
    int Crystals, Money;
  } cases[] = {
      {30, 1, 0, 0.1f, 3, 30}, {201, 1, 0, 0.01f, 3, 201}, {10, 1, 0.25, 0.04f, 1, 13}, {10, 1.249, 0, 0, 0, 12}};
  for (const auto& one : cases) {
    const auto reward =
        VipClientStrategy::PriceReward(both, one.Value, Decimal(one.Zone), Decimal(one.Bonus), one.Coefficient);
    EXPECT_EQ(reward.CrystalsCount, one.Crystals) << one.Value;
    EXPECT_EQ(reward.GoldCount, one.Money) << one.Value;
  }
  const auto nothing = VipClientStrategy::PriceReward({}, 30, 1, 0, 0.1f);
  EXPECT_EQ(nothing.CrystalsCount + nothing.GoldCount, 0);
}

}  // namespace
}  // namespace Tidewell
