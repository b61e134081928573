#include "game/economy/stats/PlayerStatsController.h"
#include "game/economy/stats/PlayerStatsDebugSource.h"
#include "game/economy/stats/PlayerUpgradesStatsSource.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

class PlayerStatsTest : public EconomyTest {
 protected:
  PlayerStatsTest() {
    AuthorPlayerUpgrades(R"({
      "_showUpgradesButtonCondition": {"$type": "CurrencyAccumulatedConditionData", "_typeCurrency": "Money",
                                       "_targetAccumulatedCurrency": 50},
      "_defaultMovementSpeed": 4, "_defaultProductsCapacity": 5,
      "_movementSpeedUpgrades": [{"_upgradeValue": 4.5, "_price": 100}, {"_upgradeValue": 5, "_price": 200}],
      "_productsCapacityUpgrades": [{"_upgradeValue": 6.9, "_price": 300}, {"_upgradeValue": 8.7, "_price": 300}],
      "_banknotePackIncomeUpgrades": [{"_upgradeValue": 15, "_price": 400}]
    })");
    module->Bind<FarmConditionKinds>();
    module->Bind<GameConditionsController>();
    module->Bind<BuffsManager>();
    module->Bind<PlayerUpgradesStatsSource>();
    module->Bind<PlayerStatsDebugSource>();
    module->Bind<PlayerStatsController>();
    module->Run();
    module->Get<PlayerUpgradesStatsSource>().Begin();
  }
  ~PlayerStatsTest() override { module->Close(); }

  Ref<Container> module = New<Container>("module", program.Get());
  PlayerUpgradesSaveData& bought = program->Get<PlayerProgressProfile>().PlayerUpgradesSaveData;
  const IPlayerStatsInfoProvider& Stats() { return module->Get<IPlayerStatsInfoProvider>(); }
  const IPlayerUpgradesInfoProvider& Upgrades() { return module->Get<IPlayerUpgradesInfoProvider>(); }
  void Boost(BuffType type, const char* factor) {
    Decimal value;
    Decimal::Parse(factor, value);
    module->Get<BuffsManager>().RxBuffStateChanged().Send({type, value});
  }
};

TEST_F(PlayerStatsTest, UpgradeValuesReplaceTheDefaults) {
  EXPECT_EQ(Stats().RxCurrentMoveSpeed(), 4);
  EXPECT_EQ(Stats().RxCurrentProductsCapacity(), 5);
  EXPECT_EQ(Stats().RxCurrentIncomeBonusPercent(), Decimal(0));

  bought.MovementSpeedProgress = 1;
  bought.ProductsCapacityProgress = 2;
  bought.BanknotePackCostProgress = 1;
  EXPECT_EQ(Stats().RxCurrentMoveSpeed(), 4.5f);
  EXPECT_EQ(Stats().RxCurrentProductsCapacity(), 8);
  EXPECT_EQ(Stats().RxCurrentIncomeBonusPercent().Get().ToText(), "0.15");
  module->Get<PlayerStatsDebugSource>().SetIncomeMultiplier(3);
  EXPECT_EQ(Stats().RxCurrentIncomeBonusPercent().Get().ToText(), "2.15");

  bought.MovementSpeedProgress = 7;  // more steps than this farm configures
  EXPECT_EQ(Stats().RxCurrentMoveSpeed(), 5);
}

TEST_F(PlayerStatsTest, BoostsMultiplySpeedAndCapacityUntilReset) {
  Boost(BuffType::Speed, "2");
  Boost(BuffType::Capacity, "1.5");
  Boost(BuffType::Money, "0.35");
  EXPECT_EQ(Stats().RxCurrentMoveSpeed(), 8);
  EXPECT_EQ(Stats().RxCurrentProductsCapacity(), 8);  // 7.5
  Boost(BuffType::Capacity, "0.9");
  EXPECT_EQ(Stats().RxCurrentProductsCapacity(), 4);  // 4.5
  Boost(BuffType::Speed, "1");
  Boost(BuffType::Capacity, "1");
  EXPECT_EQ(Stats().RxCurrentMoveSpeed(), 4);
  EXPECT_EQ(Stats().RxCurrentProductsCapacity(), 5);
}

TEST_F(PlayerStatsTest, UpgradesCanBeShownAtOnceWithoutAShowCondition) {
  ASSERT_FALSE(Upgrades().RxCanShowUpgrades());
  AuthorPlayerUpgrades(R"({"_showUpgradesButtonCondition": null})");
  module->Get<PlayerUpgradesStatsSource>().Begin();
  EXPECT_TRUE(Upgrades().RxCanShowUpgrades());
}

TEST_F(PlayerStatsTest, CanBuyAnyUpgradeFollowsBalanceAndLevels) {
  EXPECT_FALSE(Upgrades().RxCanBuyAnyUpgrade());
  Earn(100);
  EXPECT_TRUE(Upgrades().RxCanBuyAnyUpgrade());
  bought.MovementSpeedProgress = 1;  // the next one costs more
  EXPECT_FALSE(Upgrades().RxCanBuyAnyUpgrade());
  Earn(1000);
  bought.MovementSpeedProgress = 2;
  bought.ProductsCapacityProgress = 2;
  EXPECT_TRUE(Upgrades().RxCanBuyAnyUpgrade());
  bought.BanknotePackCostProgress = 1;
  EXPECT_FALSE(Upgrades().RxCanBuyAnyUpgrade());

  EXPECT_FALSE(Upgrades().RxCanShowUpgrades());
  program->Get<GoalsProfile>().GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money) = 50;
  EXPECT_TRUE(Upgrades().RxCanShowUpgrades());
}

}  // namespace
}  // namespace Tidewell
