#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/farm/water/FarmWaterGeneratorConfigData.h"
#include "game/farm/water/WaterGeneratorProgressWidget.h"
#include "tests/game/farm/TestFarm.h"

namespace Tidewell {
namespace {

using testing::Contains;
using testing::HasSubstr;

// Exposes Automate(), so that tests need no advertisement.
class TestWell : public FarmWaterGenerator {
 public:
  using Super = FarmWaterGenerator;
  FIELDS(TestWell) { f.Base<FarmWaterGenerator>(); }
  using FarmWaterGenerator::Automate;
};

// The generator produces two Test/Pumpkin every 2 seconds; automation lasts 5 seconds.
class FarmWaterGeneratorTest : public TestFarm {
 protected:
  FarmWaterGeneratorTest() {
    ComponentRegister::Add<TestWell>();
    Problems mistakes = ReadJson(R"({ "_outcomeProductId": "Test/Pumpkin", "_productionTimeSeconds": 2,
      "_outcomeProductCount": 2, "_automationTimeSeconds": 5 })",
                                 config, JsonMode::Authored);
    made =
        Template::FromText(R"({ "base": "templates/farm/Well", "components": { "FarmWaterGenerator": null, "TestWell": {
      "_outcomeStorage": "Pile", "_progressWidget": "Progress", "_playerTrigger": "Spot", "_vibrationInvoker": ".",
      "_animator": "Well" } } })",
                           "well", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    well = made->Instantiate(*container)->Get<TestWell>();
    well->Initialize("Test/Well", config, container->Get<StorageProviderHelper>(), progress, Products(),
                     container->Get<AdsService>(), life);
    heard = container->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { noted.push_back(event->ToString()); });
    Leave();
  }
  ~FarmWaterGeneratorTest() override { well->Dispose(); }

  void Come() { player.Owner().SetPosition(well->Owner().Find("Spot")->Position()); }
  void Leave() { player.Owner().SetPosition(Aside); }
  int Pumped() { return InPileOf("Test/Well"); }
  float Bar() { return well->Owner().GetInChildren<WaterGeneratorProgressWidget>()->CurrentProgress(); }

  FarmWaterGeneratorConfigData config;
  PlayerProgressProfile& progress = container->Get<PlayerProgressProfile>();
  CancellationSource life;
  Ref<Template> made;
  TestWell* well = nullptr;
  PlayerCharacter& player = AddPlayer();
  std::vector<std::string> noted;
  Subscription heard;
};

TEST_F(FarmWaterGeneratorTest, ProducesOnlyWhileThePlayerStandsThereCarryingNothing) {
  Come();
  Advance(6);
  EXPECT_GT(Bar(), 0.3f);
  Leave();
  Advance(0.1);
  EXPECT_EQ(Bar(), 0);
  EXPECT_EQ(Pumped(), 4);
  EXPECT_THAT(noted, Contains(HasSubstr(R"("product":"Test/Well","amount":2)")));
  Advance(5);
  EXPECT_EQ(Pumped(), 4);

  player.ProductsHolder().AddProduct("Test/Wheat");
  Come();
  Advance(3);
  EXPECT_EQ(Pumped(), 4) << "not for full hands";
}

TEST_F(FarmWaterGeneratorTest, AutomationFinishesTheCurrentCycleThenRunsForItsTime) {
  Come();
  Advance(1);
  well->Automate().Forget();
  Advance(1.5);
  EXPECT_EQ(Pumped(), 2) << "half a bucket was there";
  Leave();
  Advance(6);
  EXPECT_EQ(Pumped(), 6) << "and two whole ones fit into the time";
  Advance(5);
  EXPECT_EQ(Pumped(), 6);

  well->Automate().Forget();
  Come();
  Advance(5);
  EXPECT_EQ(Pumped(), 10);
  Advance(2.5);
  EXPECT_EQ(Pumped(), 12) << "whoever stands there takes over";
}

}  // namespace
}  // namespace Tidewell
