#include "framework/services/audio/AudioService.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/converters/ConverterUpgradeController.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/StockConfig.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

constexpr auto Meta = ConsumableCurrencyTypes::Meta;
constexpr auto Card = BaseCardType::StockFoodMarketTable;

// Ranges of 3, 2 and 0 usual levels.
constexpr const char* Levels = R"("_baseUpgradeCost": 5, "_baseTimerSeconds": 6, "_baseCapacityLimit": 10,
  "_levelRanges": [
    { "_usualLevels": [{ "_upgradeCostCoefficient": 1.5, "_timerSecondsReduce": 0.5 },
                       { "_upgradeCostCoefficient": 0.5, "_timerSecondsReduce": 0.5 },
                       { "_upgradeCostCoefficient": 2, "_timerSecondsReduce": 1 }],
      "_keyLevel": { "_upgradeCostCoefficient": 3, "_capacityLimitAdd": 5 } },
    { "_usualLevels": [{ "_upgradeCostCoefficient": 4, "_timerSecondsReduce": 1 },
                       { "_upgradeCostCoefficient": 5, "_timerSecondsReduce": 1 }],
      "_keyLevel": { "_upgradeCostCoefficient": 6, "_capacityLimitAdd": 7 } },
    { "_keyLevel": { "_upgradeCostCoefficient": 7, "_capacityLimitAdd": 9 } }])";

class ConverterUpgradesTest : public EconomyTest {
 protected:
  ConverterUpgradesTest() {
    module->BindInstance(progress);
    module->BindInstance(stockProfile);
    module->Bind<AudioConfig>();
    module->Bind<AudioService>();
    module->Bind<ManagerCardsStorage>();
    module->Bind<DefaultProductConverterUpgradeController::Factory>();
    module->Bind<PackingTableProductConverterUpgradeController::Factory>();
    manager = module->Create<PackingTableManager>(card, &managerLevels);
    manager->Initialize();
  }
  ~ConverterUpgradesTest() override { module->Close(); }

  Ref<DefaultProductConverterUpgradeController> CreatePump() {
    return module->Get<DefaultProductConverterUpgradeController::Factory>().Create("Pump", "1", pumpConfig);
  }
  Ref<PackingTableProductConverterUpgradeController> CreateTable() {
    return module->Get<PackingTableProductConverterUpgradeController::Factory>().Create("Table", "1", *manager,
                                                                                        tableConfig);
  }
  void SetManagerLevel(int level) { **stockProfile->TableManagersLevelProgress.Find(Card) = level; }
  ManagerCardsStorage& Cards() { return module->Get<ManagerCardsStorage>(); }

  const ProductsConverterUpgradesConfig pumpConfig =
      Authored<ProductsConverterUpgradesConfig>(std::string("{") + Levels + "}");
  const PackingTableConverterUpgradesConfig tableConfig = Authored<PackingTableConverterUpgradesConfig>(
      std::string("{") + Levels +
      R"(, "_openFirstRangeWhenAssignManager": true, "_blockLevelRangesByPackingTableManagerLevel": [0, 2, 5] })");
  const ManagerCardData card = Authored<ManagerCardData>(
      R"({ "_baseCardType": "StockFoodMarketTable", "_concreteCardType": "StockFoodMarketTable",
           "_matchingShopType": "Stock" })");
  const TableManagerUpgradesConfigInfo managerLevels = Authored<TableManagerUpgradesConfigInfo>(
      R"({ "_levels": [{ "_currencyType": "Meta", "_currencyCost": 5, "_cardCost": 2 },
                       { "_currencyCost": 10, "_cardCost": 1 }] })");
  Ref<OldPlayerProgressProfile> progress = New<OldPlayerProgressProfile>();
  Ref<StockProfile> stockProfile = New<StockProfile>();
  Ref<Container> module = New<Container>("module", program.Get());
  Ref<PackingTableManager> manager;
};

TEST_F(ConverterUpgradesTest, BuyingEveryLevelFollowsTheRangesAndEndsAtTheMaximum) {
  struct Expected {
    int Level, Min, Max, Cost, Capacity;
    double Seconds;
    float Progress;
    bool IsKeyNext;
  };
  const Expected steps[] = {{1, 1, 5, 8, 10, 6, 0, false},       {2, 1, 5, 2, 10, 5.5, 0.25f, false},
                            {3, 1, 5, 10, 10, 5, 0.5f, false},   {4, 1, 5, 15, 10, 4, 0.75f, true},
                            {5, 5, 8, 20, 15, 4, 0, false},      {6, 5, 8, 25, 15, 3, 1 / 3.f, false},
                            {7, 5, 8, 30, 15, 2, 2 / 3.f, true}, {8, 8, 9, 35, 22, 2, 0, true}};
  for (const Expected& step : steps) {
    SCOPED_TRACE(step.Level);
    const auto pump = CreatePump();  // from the save, each time
    std::vector<bool> signals;
    const Subscription heard = pump->ConverterUpgraded().Subscribe([&](bool isKey) { signals.push_back(isKey); });
    const ProductsConverterUpgradeState state = pump->State();
    EXPECT_EQ(std::tuple(state.CurrentLevelNumberInRange, state.CurrentRangeMinLevel,
                         state.CurrentLevelNumberInRangeMaxLevel, state.UpgradeCost, state.CurrentCapacityLimit,
                         state.CurrentTimerSeconds.TotalSeconds(), state.CurrentRangeProgress, state.IsKeyLevelNext),
              std::tuple(step.Level, step.Min, step.Max, step.Cost, step.Capacity, step.Seconds, step.Progress,
                         step.IsKeyNext));
    Earn(step.Cost - 1, Meta);
    EXPECT_FALSE(pump->CanUpgrade());
    Earn(1, Meta);

    pump->UpgradeToNextLevel();

    EXPECT_EQ(Balance(Meta), 0);
    EXPECT_EQ(signals, std::vector{step.IsKeyNext});
  }

  const auto pump = CreatePump();
  Earn(1000, Meta);
  EXPECT_TRUE(pump->State().IsMaxLevelReached);
  EXPECT_EQ(pump->State().CurrentLevelNumberInRange, 9);
  EXPECT_EQ(pump->State().CurrentCapacityLimit, 31);
  EXPECT_FALSE(pump->CanUpgrade());
}

TEST_F(ConverterUpgradesTest, UpgradeWithoutTheMeansIsLoggedAndChangesNothing) {
  const auto pump = CreatePump();

  pump->UpgradeToNextLevel();

  EXPECT_TRUE(pump->IsButtonInteractable());
  EXPECT_EQ(pump->State().CurrentLevelNumberInRange, 1);
  EXPECT_EQ(problems, std::vector<std::string>{"[Custom Logs] Cannot upgrade converter to next level!"});
}

TEST_F(ConverterUpgradesTest, SavedLevelBeyondItsRangeOffersTheKeyLevel) {
  progress->ConvertersUpgrades.Set("Pump", {.CurrentLevelIndex = 40});

  EXPECT_TRUE(CreatePump()->State().IsKeyLevelNext);
}

TEST_F(ConverterUpgradesTest, DamagedSaveKeepsItsLevelsAndGetsWhatTheyHaveBought) {
  for (const double seconds : {0.0, -3.0}) {
    progress->ConvertersUpgrades.Set(
        "Pump", {.CurrentRangeIndex = 1, .CurrentLevelIndex = 0, .Timer = TimeSpan::FromSeconds(seconds)});

    const ProductsConverterUpgradeState state = CreatePump()->State();

    EXPECT_EQ(state.CurrentLevelNumberInRange, 6);
    EXPECT_EQ(state.CurrentCapacityLimit, 15);
    EXPECT_EQ(state.CurrentTimerSeconds.TotalSeconds(), 3);
  }
}

TEST_F(ConverterUpgradesTest, HiredManagerOpensTheFirstLevelButItIsNotGivenAway) {
  const auto table = CreateTable();
  EXPECT_EQ(table->GetMissingManagerLevel(), 1);
  SetManagerLevel(1);
  ASSERT_TRUE(table->CanUpgrade());

  table->UpgradeToNextLevel();

  EXPECT_EQ(table->State().CurrentLevelNumberInRange, 1);
  EXPECT_EQ(Balance(Meta), 0);
}

TEST_F(ConverterUpgradesTest, KeyLevelWaitsForTheManagerLevelOfTheNextRangeAndTheLastForNone) {
  progress->ConvertersUpgrades.Set("Table", {.CurrentLevelIndex = 2});
  SetManagerLevel(1);
  Earn(1000, Meta);
  const auto table = CreateTable();
  EXPECT_FALSE(table->CanUpgrade());
  EXPECT_EQ(table->GetMissingManagerLevel(), 2);

  SetManagerLevel(2);
  EXPECT_TRUE(table->CanUpgrade());

  progress->ConvertersUpgrades.Set("Table", {.CurrentRangeIndex = 2, .CurrentLevelIndex = -1});
  EXPECT_TRUE(CreateTable()->CanUpgrade());
}

TEST_F(ConverterUpgradesTest, TableManagerNeedsCardsAndCurrencyAndTakesBoth) {
  Cards().AddManagerCards(Card, 3, {"test", "cards"});
  EXPECT_TRUE(manager->IsButtonInteractable()) << "the button shows where the meta currency is earned";
  EXPECT_FALSE(manager->TryBuyLevelUp());
  Earn(6, Meta);

  EXPECT_TRUE(manager->TryBuyLevelUp());

  EXPECT_EQ(**stockProfile->TableManagersLevelProgress.Find(Card), 1);
  EXPECT_EQ(Cards().GetCountManagerCards(Card), 1);
  EXPECT_EQ(Balance(Meta), 1);
  EXPECT_FALSE(manager->IsButtonInteractable()) << "the next level costs crystals";
}

TEST_F(ConverterUpgradesTest, TableManagerReportsTheChangesOfAFrameOnce) {
  int signals = 0;
  const Subscription heard = manager->RxChangedParametersAffectedOnUpgrade().Subscribe([&](auto*) { ++signals; });
  Advance(Frame);
  signals = 0;

  Cards().AddManagerCards(BaseCardType::Burger, 1, {"test", "cards"});
  Advance(Frame);
  EXPECT_EQ(signals, 0);

  Earn(1);
  Cards().AddManagerCards(Card, 1, {"test", "cards"});
  SetManagerLevel(1);
  Advance(2 * Frame);
  EXPECT_EQ(signals, 1);
}

}  // namespace
}  // namespace Tidewell
