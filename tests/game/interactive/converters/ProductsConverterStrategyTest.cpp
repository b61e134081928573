/*
 * Runs the conversion loop against one fake object whose plain counters serve as stock. A
 * conversion takes its inputs and saves its start time, waits for the production time and then
 * adds the product. This repeats until inputs or room run out, and the Loaded and Collected
 * signals set it going again. The saved start time lets a later strategy make up for the time in
 * between.
 */
#include "engine/data/JsonText.h"
#include "framework/core/network/InternetTime.h"
#include "game/foundation/saves/ConverterPendingModificationProfileData.h"
#include "game/interactive/converters/IProductsConverterAnimationController.h"
#include "game/interactive/converters/IProductsConverterLoadZone.h"
#include "game/interactive/converters/IProductsConverterOutcomeZone.h"
#include "game/interactive/converters/IProductsConverterStatsProvider.h"
#include "game/interactive/converters/IRequireProductIndicatorView.h"
#include "game/interactive/converters/ProductRecipe.h"
#include "game/interactive/converters/ProductsConverterStrategy.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

namespace {

// All collaborators of the strategy in one object.
struct TestConverter : IProductsConverterLoadZone,
                       IProductsConverterOutcomeZone,
                       IProductsConverterStatsProvider,
                       IProductsConverterAnimationController,
                       IRequireProductIndicatorView {
  const Signal& ItemLoaded() const override { return Loaded; }
  int GetLoadedCurrencyCount(ConsumableCurrencyTypes) const override { return Money; }
  // Any id but Apple counts as sugar, so a recipe with a third product would share that stock.
  int GetLoadedProductCount(const std::string& id) const override { return id == "Apple" ? Apples : Sugar; }
  void WithdrawCurrency(ConsumableCurrencyTypes, int amount) override { Money -= amount; }
  void WithdrawProduct(const std::string& id, int count) override { (id == "Apple" ? Apples : Sugar) -= count; }

  const Signal& ProductCollected() const override { return Collected; }
  bool CanAddProduct(const std::string&, int count) const override { return Made + count <= Room; }
  void AddProduct(const std::string&, int count) override { Made += count; }
  // Adds at once and returns a finished task, so no time passes between the end of production and
  // the arrival of the product.
  Task<> AddProductAsync(std::string id, int count, glm::vec3, CancellationToken) override {
    AddProduct(id, count);
    return {};
  }

  TimeSpan ProductionTime() const override { return TimeSpan::FromSeconds(Time); }
  void PlayProductionAnimation(TimeSpan, CancellationToken) override {
    // Clears the flag as it throws, so that one conversion fails and the next can run.
    if (std::exchange(Throws, false)) throw std::runtime_error("broken animation");
  }
  void PlayCooldownEffect() override {}

  void Initialize(const ProductsConfig&) override {}
  void ShowRequireProductIndicator(const std::string& id) override { Missing = id; }
  void HideRequireProductIndicator() override { Missing.clear(); }

  Signal Loaded, Collected;
  int Apples = 0, Sugar = 0, Money = 0, Made = 0, Room = 1000;
  double Time = 10;
  bool IsAllowed = true, Throws = false;
  std::string Missing;
};

class ProductsConverterStrategyTest : public TestApplication {
 protected:
  ProductsConverterStrategyTest() { SetInputs(R"("_requiredProducts": [{"_productId": "Apple", "_count": 3}])"); }
  ~ProductsConverterStrategyTest() override { strategy->Dispose(); }

  void SetInputs(const std::string& inputs) {
    // Starts from an empty recipe, so that inputs from an earlier call do not stay in force.
    recipe = {};
    const std::string text = "{" + inputs + R"(, "_outcomeProduct": {"_productId": "Juice"}})";
    for (const Problem& problem : ReadJson(text, recipe, JsonMode::Authored)) ADD_FAILURE() << problem.ToText();
  }
  void Start(bool catchesUp = true) {
    // Replacing the strategy over the same saved data imitates a restart. The old one is disposed
    // first, so that it no longer works on the shared data.
    if (strategy) strategy->Dispose();
    strategy = New<ProductsConverterStrategy>();
    strategy->Initialize(
        recipe, saved, converter, converter, converter, converter, catchesUp, [this] { return converter.IsAllowed; },
        &converter, glm::vec3(0));
  }

  ProductRecipe recipe;
  TestConverter converter;
  // Outlives the strategies. ModificationTime is set when a conversion starts, emptied when the
  // loop stops for lack of inputs or room, and kept by Dispose.
  ConverterPendingModificationProfileData saved;
  Ref<ProductsConverterStrategy> strategy;
};

TEST_F(ProductsConverterStrategyTest, ConvertsOneAfterAnotherAndResumesWhenLoaded) {
  converter.Apples = 7;
  Start();
  EXPECT_EQ(converter.Apples, 4);
  EXPECT_EQ(saved.ModificationTime, InternetTime::UtcNow());
  EXPECT_TRUE(strategy->TryStartConversionAsync().IsDone()) << "no second loop";
  converter.Time = 4;  // applies from the next conversion

  Advance(9.9);
  EXPECT_EQ(converter.Made, 0);
  Advance(0.2);
  EXPECT_EQ(converter.Made, 1);
  // The second conversion began at about 10 s with the new time of 4 s, so it is over by 14.1 s.
  // It left 7 - 3 - 3 = 1 apple, too few for a third.
  Advance(4);
  EXPECT_EQ(converter.Made, 2);
  EXPECT_EQ(converter.Apples, 1);
  EXPECT_FALSE(strategy->IsConversionInProcess());
  EXPECT_FALSE(saved.ModificationTime);

  converter.Apples += 2;
  converter.Loaded.Send();
  EXPECT_TRUE(strategy->IsConversionInProcess());
}

TEST_F(ProductsConverterStrategyTest, FullOutcomeZoneStopsItUntilAProductIsCollected) {
  converter.Apples = 9;
  // The first product fills the only place, so no second conversion starts and its apples stay: 9
  // - 3 = 6.
  converter.Room = 1;
  Start();
  Advance(30);
  EXPECT_EQ(converter.Apples, 6);
  EXPECT_FALSE(saved.ModificationTime);

  converter.Made = 0;
  converter.Collected.Send();
  EXPECT_EQ(converter.Apples, 3);
}

TEST_F(ProductsConverterStrategyTest, CatchUpAddsWholeProductionTimes) {
  const struct {
    double Elapsed;
    int Room, Made, ApplesLeft;
  } cases[] = {
      {25, 1000, 2, 12},   // the interrupted one and one more
      {10, 1000, 1, 15},   // exactly one production time counts
      {9.9, 1000, 0, 15},  // the interrupted one is lost
      {-60, 1000, 0, 15},  // the clock was set back
      {1e6, 1000, 6, 0},   // limited by the inputs
      {1e6, 0, 1, 15},     // the interrupted one does not ask for room
  };
  // The interrupted conversion had taken its inputs before the break, so its product costs nothing
  // now: 25 s give 2 products for 3 of the 15 apples, and 1e6 s give 1 + 15 / 3 = 6.
  for (const auto& test : cases) {
    SCOPED_TRACE(test.Elapsed);
    converter.Apples = 15;
    converter.Made = 0;
    converter.Room = test.Room;
    converter.IsAllowed = false;  // ignored by the catch-up; keeps a new conversion from starting
    saved.ModificationTime = InternetTime::UtcNow() - TimeSpan::FromSeconds(test.Elapsed);
    Start();
    EXPECT_EQ(converter.Made, test.Made);
    EXPECT_EQ(converter.Apples, test.ApplesLeft);
    EXPECT_FALSE(saved.ModificationTime);
  }
}

TEST_F(ProductsConverterStrategyTest, UnfinishedConversionPaidWithCurrencyIsDroppedAndANewOneIsCharged) {
  SetInputs(R"("_requiredCurrencies": [{"_currencyType": "Money", "_count": 20}])");
  converter.Money = 45;
  Start();
  EXPECT_EQ(converter.Money, 25);
  Advance(4);

  // Only 4 of the 10 s have passed, too few for the catch-up to count, so the restart charges
  // again: 45 - 20 - 20 = 5.
  Start();
  EXPECT_EQ(converter.Money, 5) << "the first 20 stay consumed";
  EXPECT_EQ(saved.ModificationTime, InternetTime::UtcNow());
  Advance(9.9);
  EXPECT_EQ(converter.Made, 0);
  Advance(0.2);
  EXPECT_EQ(converter.Made, 1);

  // Pays for exactly one conversion, which the next restart interrupts after 4 s. That payment is
  // lost and no money is left for another.
  converter.Money = 20;
  converter.Loaded.Send();
  Advance(4);
  Start();
  EXPECT_FALSE(strategy->IsConversionInProcess()) << "nothing is left to pay with";
  EXPECT_FALSE(saved.ModificationTime);
}

TEST_F(ProductsConverterStrategyTest, DisposeKeepsTheStartAndOnlyTheCatchUpReadsIt) {
  converter.Apples = 3;
  Start();
  const auto start = saved.ModificationTime;
  Advance(5);
  strategy->Dispose();
  Advance(20);
  EXPECT_FALSE(strategy->IsConversionInProcess());
  EXPECT_EQ(converter.Made, 0);

  // Without the catch-up the saved time is neither used nor cleared. The three apples are spent,
  // so no new conversion overwrites it either.
  Start(false);
  EXPECT_EQ(converter.Made, 0);
  EXPECT_EQ(saved.ModificationTime, start);
  // 25 s have passed since the saved start, enough for two, but the second would need apples.
  Start(true);
  EXPECT_EQ(converter.Made, 1);
}

TEST_F(ProductsConverterStrategyTest, IndicatorShowsTheFirstMissingProductButNoCurrency) {
  // A count left out means one of that product.
  SetInputs(R"("_requiredProducts": [{"_productId": "Apple"}, {"_productId": "Sugar"}],
               "_requiredCurrencies": [{"_currencyType": "Money", "_count": 5}])");
  Start();
  EXPECT_EQ(converter.Missing, "Apple");
  converter.Apples = 1;
  converter.Loaded.Send();
  EXPECT_EQ(converter.Missing, "Sugar");
  converter.Sugar = 1;
  converter.Loaded.Send();
  // The missing money still blocks the conversion, although the indicator is empty.
  EXPECT_EQ(converter.Missing, "");
  EXPECT_FALSE(strategy->IsConversionInProcess());

  converter.Money = 6;
  converter.Loaded.Send();
  EXPECT_EQ(std::tuple(converter.Apples, converter.Sugar, converter.Money), std::tuple(0, 0, 1));
}

TEST_F(ProductsConverterStrategyTest, CanBeRestartedAfterAnException) {
  // Six apples allow a second try even if the failed one has used up three.
  converter.Apples = 6;
  converter.Throws = true;
  Start();
  EXPECT_FALSE(strategy->IsConversionInProcess());

  converter.Loaded.Send();
  Advance(10.1);
  EXPECT_EQ(converter.Made, 1);
}

TEST_F(ProductsConverterStrategyTest, ZeroProductionTimeWithoutInputsMakesOneProductPerFrame) {
  SetInputs(R"("_requiredProducts": [])");
  // With no inputs and no waiting time, the loop must still give way to the next frame after each
  // product, or it would run on within one frame until the zone is full.
  converter.Time = 0;
  Start();
  Advance(5 * Frame);
  EXPECT_EQ(converter.Made, 5);
}

}  // namespace

}  // namespace Tidewell
