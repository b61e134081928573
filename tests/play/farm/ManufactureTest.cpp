#include "engine/platform/AtomicFile.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {

namespace {

class ClosedManufacture : public FarmTest, public testing::WithParamInterface<double> {};

TEST_P(ClosedManufacture, ConvertsItsWholeLoadAndKeepsTheRemainder) {
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/JuicePress"],
      "InteractiveObjectsFillStates": {"Farm1/JuicePress_converter_1_load_zone": {"Value": 10}}})");
  {
    SteeredFarm game(Options());
    ASSERT_TRUE(game.View.All<Manufacture>().at(0)->Converters()[0]->IsConversionInProcess());
  }

  LaunchOptions options = Options();
  options.ClockAhead = GetParam();
  SteeredFarm game(options);
  const Manufacture& press = *game.View.All<Manufacture>().at(0);
  const int perJuice = game.View.Configs->ManufacturesGroupConfig()
                           .GetManufactureConfigById("Farm1/JuicePress")
                           ->ConverterRecipe.RequiredProduct()
                           .Count;
  EXPECT_EQ(press.OutcomeProductsStorage().FillState(), 10 / perJuice);
  EXPECT_EQ(press.Converters()[0]->LoadZone().FillState(), 10 % perJuice);
  EXPECT_FALSE(press.Converters()[0]->IsConversionInProcess());
}

INSTANTIATE_TEST_SUITE_P(Seconds, ClosedManufacture, testing::Values(600, 3600, 7 * 24 * 3600));

}  // namespace

}  // namespace Tidewell
