#include "engine/data/JsonText.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/MallsConfig.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "tests/engine/platform/LogLines.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;

template <class T>
T Authored(std::string_view text) {
  T record;
  for (const Problem& problem : ReadJson(text, record, JsonMode::Authored)) ADD_FAILURE() << problem.ToText();
  return record;
}

StaffUpgradesConfig Staff() {
  return Authored<StaffUpgradesConfig>(R"({
    "_priceCoefficients": [{"_shopZoneId": "First", "_priceCoefficient": 1.5},
                           {"_shopZoneId": "Second", "_priceCoefficient": 0.5}],
    "_speedPrices": [{"_coinsPrice": 5}, {"_coinsPrice": 40, "_rewardsCount": 2}],
    "_speedPricesOverrides": [
      {"_shopZoneId": "First", "_upgradeLevel": 2, "_priceData": {"_coinsPrice": 500, "_rewardsCount": 3}}],
    "_speedUpgradeConditions": [{"_shopZoneId": "First", "_upgradeLevel": 2, "_managerTargetLevel": {"_targetLevel": 4}}]
  })");
}

TEST(StaffUpgradesConfigTest, PriceIsScaledByZoneAndRoundedToEvenUnlessOverridden) {
  using enum BuyShopZoneId;
  const struct {
    BuyShopZoneId Zone;
    int Bought;
    StaffPriceModel Price;
    std::size_t Errors;
  } cases[] = {{First, 0, {8, 1}, 0},   {Second, 0, {2, 1}, 0}, {First, 1, {500, 3}, 0},
               {Second, 1, {20, 2}, 0}, {Third, 1, {40, 2}, 1}, {First, 2, {0, 0}, 1}};
  const StaffUpgradesConfig config = Staff();
  for (const auto& [zone, bought, price, errors] : cases) {
    SCOPED_TRACE(Format("{0}, {1} bought", zone, bought));
    const LogLines log;
    EXPECT_EQ(config.GetUpgradePrice(StaffUpgradeType::Speed, zone, bought), price);
    EXPECT_EQ(log.Get().size(), errors);
  }
  EXPECT_THROW(config.GetUpgradePrice(static_cast<StaffUpgradeType>(3), First, 0), std::out_of_range);
}

TEST(StaffUpgradesConfigTest, ManagerRequirementAppliesToItsOwnTypeZoneAndLevel) {
  const StaffUpgradesConfig config = Staff();
  const auto* second = config.TryGetConditionData(StaffUpgradeType::Speed, BuyShopZoneId::First, 1);
  ASSERT_TRUE(second);
  EXPECT_EQ(second->TargetLevel(), 4);
  EXPECT_FALSE(config.TryGetConditionData(StaffUpgradeType::Speed, BuyShopZoneId::First, 0));
  EXPECT_FALSE(config.TryGetConditionData(StaffUpgradeType::Speed, BuyShopZoneId::Second, 1));
  EXPECT_FALSE(config.TryGetConditionData(StaffUpgradeType::Capacity, BuyShopZoneId::First, 1));
}

TEST(ShopConfigModelTest, VisitorCapGrowsWithBoughtElementsUpToTheMaximum) {
  const auto shop = Authored<ShopConfigModel>(R"({"_type": "Burger", "_maxVisitorsCount": 10, "_visitorsAmountConfig": [
    {"_shopElementType": "Cashbox", "_orderId": "1", "_incrementVisitorsCount": 4},
    {"_shopElementType": "Container", "_orderId": "1", "_incrementVisitorsCount": 9}]})");
  const auto progress = New<CurrentShopProgressProfile>();

  EXPECT_EQ(shop.GetCurrentMaxVisitorsCount(false, *progress), 0);
  EXPECT_EQ(shop.GetCurrentMaxVisitorsCount(true, *progress), 10);
  progress->CurrentShopCashboxProgress.Add("1");
  EXPECT_EQ(shop.GetCurrentMaxVisitorsCount(false, *progress), 4);
  progress->CurrentShopContainersProgress.Add("1");
  EXPECT_EQ(shop.GetCurrentMaxVisitorsCount(false, *progress), 10);
}

TEST(ShopElementsPriceModelTest, UnknownElementIsLoggedAndCostsMinusOne) {
  const auto prices = Authored<ShopElementsPriceModel>(R"({"_containers": [{"_orderId": "1", "_price": 30}]})");
  const LogLines log;

  EXPECT_EQ(prices.GetPriceForElement(ShopElementType::Container, "1"), 30);
  EXPECT_EQ(prices.GetPriceForElement(ShopElementType::Cashbox, "1"), -1);
  EXPECT_EQ(prices.GetPriceForElement(ShopElementType::StaffRoom, "1"), -1);
  EXPECT_THAT(log.Get(),
              ElementsAre("No order id 1 presented in collection collection", "No collection for type StaffRoom"));
}

TEST(MallLevelsConfigTest, LayoutIsFoundByItsNumberWhateverItsPlace) {
  const auto levels =
      Authored<MallLevelsConfig>(R"({"_mallZones": [{"_levelNumber": 1}, {"_levelNumber": 5}, {"_levelNumber": 2}]})");
  const LogLines log;

  EXPECT_EQ(levels.GetMallZonesModelByLevel(2)->LevelNumber, 2);
  EXPECT_FALSE(levels.GetMallZonesModelByLevel(3));
  EXPECT_FALSE(levels.GetMallZonesModelByLevel(5));
  EXPECT_THAT(log.Get(), ElementsAre("Level with the number 3 isn't presented in the configured levels.",
                                     "Level number 5 is greater the configured levels count 3."));
}

TEST(MallZoneModelTest, LayoutsAreOrderedByLevelNumberAndAfterNull) {
  const auto first = Authored<MallZoneModel>(R"({"_levelNumber": 1})");
  const auto third = Authored<MallZoneModel>(R"({"_levelNumber": 3})");

  EXPECT_EQ(first.CompareTo(&third), -1);
  EXPECT_EQ(third.CompareTo(&first), 1);
  EXPECT_EQ(first.CompareTo(&first), 0);
  EXPECT_EQ(first.CompareTo(nullptr), 1);
}

TEST(ShopElementOrderIdTest, ProvidesItsAuthoredIdsAsKeysInOrder) {
  const auto ids = Authored<ShopElementOrderId>(R"({"_orderIds": ["2", "10", "1"]})");

  EXPECT_THAT(ids.GetKeys(), ElementsAre("2", "10", "1"));
}

}  // namespace
}  // namespace Tidewell
