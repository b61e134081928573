/*
 * Checks the shop's stock configuration from three sides: what lookups give when nothing matches,
 * how staff prices and upgrade conditions are indexed, and which authored JSON is refused. Records
 * are either left at their defaults or filled from inline JSON through ReadJson. Messages logged
 * on the way are compared through the fixture's problems list, so an extra or absent message fails
 * a test too.
 */
#include "game/mall/stock/StockConfig.h"

#include "engine/data/JsonText.h"
#include "game/mall/stock/GateOrderConfig.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using StockConfigTest = Zolt::Core::TestApplication;

// Returns the text of the first problem, or an empty string if the record was accepted, so a
// wrongly accepted record fails the substring search instead of reading front() of an empty list.
template <class T>
std::string FirstMistake(std::string_view text) {
  T record;
  const Problems problems = ReadJson(text, record, JsonMode::Authored);
  return problems.empty() ? "" : problems.front().ToText();
}

TEST_F(StockConfigTest, MissedLookupsAreLoggedAndGiveEmptyValues) {
  const StockConfig config;

  EXPECT_TRUE(config.GetElementsConfigData(ShopElementType::Container).empty());
  EXPECT_EQ(config.GetElementConfigData(ShopElementType::PackingTable, "x"), nullptr);
  EXPECT_EQ(config.ConvertPackingTableOrderIdToTableCardType("x"), ConcreteCardType::None);
  EXPECT_EQ(config.TryGetFuelConverterUpgradeAreaCondition("x"), nullptr);

  // Four lookups give three messages, because the TryGet call reports nothing. Comparing the whole
  // vector also fixes their order.
  EXPECT_EQ(problems,
            (std::vector<std::string>{"[Custom Logs] Cannot find elements config data of type Container",
                                      "[Custom Logs] Element model not found. Type = PackingTable. Order id = x",
                                      "[StockConfig] Cannot map x packing table order id to manager card type"}));
}

TEST_F(StockConfigTest, StaffPricesCountFromZeroAndConditionsFromOne) {
  StockStaffUpgradesConfigData staff;
  ASSERT_TRUE(ReadJson(R"({ "_speedPrices": [{ "_coinsPrice": 7 }, { "_coinsPrice": 9, "_rewardsCount": 2 }],
                            "_speedUpgradeConditions": [{ "_upgradeLevel": 2, "_managerTargetLevel": { "_targetLevel": 3 } }] })",
                       staff, JsonMode::Authored)
                  .empty());
  constexpr auto Speed = StaffUpgradeType::Speed;
  constexpr auto Zone = BuyShopZoneId::Storage;

  // The first price leaves out _rewardsCount and still yields 1, the default.
  EXPECT_EQ(staff.GetUpgradePrice(Speed, Zone, 0), (StaffPriceModel{7, 1}));
  EXPECT_EQ(staff.GetUpgradePrice(Speed, Zone, 1), (StaffPriceModel{9, 2}));
  EXPECT_EQ(staff.GetUpgradePrice(Speed, Zone, 2), StaffPriceModel{});
  EXPECT_EQ(staff.TryGetConditionData(Speed, Zone, 0), nullptr);
  ASSERT_NE(staff.TryGetConditionData(Speed, Zone, 1), nullptr);
  EXPECT_EQ(staff.TryGetConditionData(Speed, Zone, 1)->TargetLevel(), 3);
  // Price 2 and condition 0 both miss, but together they may log only one message.
  EXPECT_EQ(problems.size(), 1u);
}

TEST_F(StockConfigTest, DataThatWouldStallOrGiveThingsAwayIsRefused) {
  // Parsing happens while this array is built. In the timer case a reduction of 1 uses up the base
  // time of 1 second.
  const std::pair<std::string, std::string> cases[] = {
      {FirstMistake<StockConfig>(R"({ "_packingTables": [{ "_orderId": "1", "_price": 1 }] })"), "no view data"},
      {FirstMistake<StockConfig>(R"({ "_upgradeLevelsRanges": [{}] })"), "no levels"},
      {FirstMistake<StockStaffUpgradesConfigData>(R"({ "_staffConfigModel": { "_maxEmployeesCount": 1 } })"),
       "no price"},
      {FirstMistake<GateOrderConfig>(R"({ "_fuelId": "Fuel", "_itemsInOrder": 1, "_possibleBoxesCount": [{}] })"),
       "weight"},
      {FirstMistake<ProductsConverterUpgradesConfig>(
           R"({ "_baseTimerSeconds": 1, "_levelRanges": [{ "_usualLevels": [{ "_timerSecondsReduce": 1 }] }] })"),
       "whole production time"},
      {FirstMistake<PackingTableConverterUpgradesConfig>(R"({ "_levelRanges": [{}] })"),
       "Length =0 not equal LevelsRanges.Length =1"}};
  for (const auto& [found, expected] : cases) EXPECT_NE(found.find(expected), found.npos) << expected << ": " << found;
}

}  // namespace
}  // namespace Tidewell
