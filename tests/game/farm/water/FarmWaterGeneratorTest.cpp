/*
 * Checks when a well pumps: while a player stands at its spot, or for a limited time after a
 * watched advertisement. The fixture configures and initializes one well, and the tests move the
 * player with Come and Leave, let time pass and then read the pile and the progress bar. An
 * analytics subscription collects the events, so that reported amounts can be compared as text.
 */
#include "engine/ui/widgets/Button.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/farm/water/WaterGeneratorProgressWidget.h"
#include "tests/game/farm/TestFarm.h"

namespace Tidewell {
namespace {

using testing::Contains;
using testing::HasSubstr;

// The generator produces two Test/Pumpkin every 2 seconds; automation lasts 5 seconds.
class FarmWaterGeneratorTest : public TestFarm {
 protected:
  // The config has to be filled before Initialize receives it. The player already exists as a
  // member by then and is sent away last, so that a test begins with nobody at the well.
  FarmWaterGeneratorTest() {
    Problems mistakes = ReadJson(R"({ "_outcomeProductId": "Test/Pumpkin", "_productionTimeSeconds": 2,
      "_outcomeProductCount": 2, "_automationTimeSeconds": 5 })",
                                 config, JsonMode::Authored);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    well = TemplateRef<FarmWaterGenerator>("templates/farm/Well").Instantiate(*container);
    well->Initialize("Test/Well", config, container->Get<StorageProviderHelper>(), progress, Products(),
                     container->Get<AdsService>(), life);
    heard = container->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { noted.push_back(event->ToString()); });
    Leave();
  }
  // The body of a destructor runs before the members go, so the well is disposed of while config
  // and life still exist.
  ~FarmWaterGeneratorTest() override { well->Dispose(); }

  void Come() { player.Owner().SetPosition(well->Owner().Find("Spot")->Position()); }
  void Leave() { player.Owner().SetPosition(Aside); }
  SceneObject& Balloon() { return *well->Owner().Find("Progress/Offer"); }
  // The result is queued before the click, because the click is what asks for the advertisement.
  void WatchAdvertisement(AdsResult result = AdsResult::Success) {
    ads.Results = {result};
    Balloon().Find("Button")->Get<Button>()->Click();
  }
  int Pumped() { return InPileOf("Test/Well"); }
  float Bar() { return well->Owner().GetInChildren<WaterGeneratorProgressWidget>()->CurrentProgress(); }

  FarmWaterGeneratorConfigData config;
  PlayerProgressProfile& progress = container->Get<PlayerProgressProfile>();
  CancellationSource life;
  TestAdsService& ads = container->Get<TestAdsService>();
  FarmWaterGenerator* well = nullptr;
  PlayerCharacter& player = AddPlayer();
  std::vector<std::string> noted;
  // Declared after noted and therefore destroyed before it, since the subscribed callback writes
  // into noted.
  Subscription heard;
};

TEST_F(FarmWaterGeneratorTest, ProducesOnlyWhileAPlayerWhoCameWithEmptyHandsStandsThere) {
  Come();
  Advance(6);
  // After 6 seconds two cycles of two are in the pile and a third is under way. Leaving throws
  // that third one away: the bar falls to 0 and the pile stays at 4.
  EXPECT_GT(Bar(), 0.3f);
  Leave();
  Advance(0.1);
  EXPECT_EQ(Bar(), 0);
  EXPECT_EQ(Pumped(), 4);
  // The event names the well, not the produced Test/Pumpkin, and carries the amount of one cycle.
  EXPECT_THAT(noted, Contains(HasSubstr(R"("product":"Test/Well","amount":2)")));
  Advance(5);
  EXPECT_EQ(Pumped(), 4);

  // Hands are judged on arrival: emptying them while standing there does not start the pump.
  player.ProductsHolder().AddProduct("Test/Wheat");
  Come();
  Advance(3);
  player.PutBackProducts({});
  Advance(4);
  EXPECT_EQ(Pumped(), 4);
}

TEST_F(FarmWaterGeneratorTest, ProducesForAPlayerWhoseFeetAreOnTheRimOfTheTutorialsRing) {
  constexpr float RingRadius = 1;
  const glm::vec3 spot = well->Owner().Find("Spot")->Position();
  for (const glm::vec3 side : {glm::vec3(0, 0, -1), glm::vec3(-1, 0, 0), glm::vec3(1, 0, 0)}) {
    player.Owner().SetPosition(spot + RingRadius * side);
    Advance(1);
    // One second of a 2 second cycle fills at most half the bar, so 0.3 leaves room for a short
    // delay at the start.
    EXPECT_GT(Bar(), 0.3f) << side.x << ", " << side.z;
    Leave();
    // Lets the bar fall back to 0, or progress from this side could pass the check for the next.
    Advance(0.1);
  }
  player.Owner().SetPosition(spot - glm::vec3(0, 0, 2.4f));
  Advance(1);
  EXPECT_EQ(Bar(), 0) << "he stands clear of it";
}

TEST_F(FarmWaterGeneratorTest, AutomationFinishesTheCurrentCycleThenRunsForItsTime) {
  Come();
  Advance(1);
  WatchAdvertisement();
  Advance(1.5);
  EXPECT_FALSE(Balloon().IsActive());
  // The cycle was half done when the advertisement ended, so the other half fits into these 1.5
  // seconds and gives the first 2.
  EXPECT_EQ(Pumped(), 2) << "half a bucket was there";
  Leave();
  Advance(6);
  // Five seconds hold two whole cycles of 2 seconds, so 2 + 2 * 2 = 6. The last second yields
  // nothing.
  EXPECT_EQ(Pumped(), 6) << "and two whole ones fit into the time";
  Advance(5);
  EXPECT_EQ(Pumped(), 6);

  Come();
  Advance(0.1);
  WatchAdvertisement();
  Advance(8);
  // From 6, the current cycle and two automated ones give 6 + 2 + 4 = 12. The player has stayed,
  // so a further cycle of his own may already be in.
  EXPECT_GE(Pumped(), 12);
  EXPECT_TRUE(Balloon().IsActive());
  const int automated = Pumped();
  Advance(3);
  EXPECT_EQ(Pumped(), automated + 2) << "whoever stands there takes over";
}

TEST_F(FarmWaterGeneratorTest, AdvertisementClosedEarlyLeavesTheOfferAndAutomatesNothing) {
  // With full hands the player does not pump himself, so anything in the pile would have to come
  // from automation.
  player.ProductsHolder().AddProduct("Test/Wheat");
  Come();
  Advance(0.5);
  WatchAdvertisement(AdsResult::Canceled);
  Advance(6);
  EXPECT_EQ(ads.Placements.at(0).Origin, "automate_water_generator_with_ads");
  EXPECT_EQ(Pumped(), 0);
  EXPECT_TRUE(Balloon().IsActive());
  // Takes effect at once, without a frame in between.
  well->SetAdBalloonDisabledPermanently(true);
  EXPECT_FALSE(Balloon().IsActive());
}

}  // namespace
}  // namespace Tidewell
