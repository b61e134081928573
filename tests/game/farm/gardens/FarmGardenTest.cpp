#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "tests/game/farm/TestFarm.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A wheat zone whose water product is Test/Pumpkin. It has two gardens, four after an upgrade. Growth takes 10 seconds
// and each NPC interaction 2.
class FarmGardenTest : public TestFarm {
 protected:
  FarmGardenTest() {
    const Problems mistakes =
        ReadJson(R"({ "_id": "Test/Field", "_gardenZoneProductId": "Test/Wheat", "_upgradesConfigData": {
      "_statsStartValues": [
        { "_upgradeType": "FarmGardensCount", "_startValue": 2.9 },
        { "_upgradeType": "FarmGardenGrowthTime", "_startValue": 10 },
        { "_upgradeType": "FarmGardenInteractionTime", "_startValue": 2 }],
      "_statsUpgradeValues": [{ "_upgradeType": "FarmGardensCount", "_upgradeValues": [
        { "_upgradeValue": 4, "_coinsPrice": 10 }, { "_upgradeValue": 99, "_coinsPrice": 10 }] }] } })",
                 zoneConfig, JsonMode::Authored);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    OpenFarm();
    player.Owner().SetPosition(Aside);
  }
  ~FarmGardenTest() override { CloseFarm(); }

  void OpenFarm() {
    zone = TemplateRef<FarmGardenZone>("templates/farm/Field").Instantiate(*container);
    std::vector<const IStateData*> states;
    for (auto& state : Assets::Load<FarmPlantConfig>("data/farms/plants/Wheat.json").GardenStatesData)
      states.push_back(state.get());
    const FarmGardenZone::Services services{container->Get<FarmGardenStatesFactory>(),
                                            container->Get<StorageProviderHelper>(),
                                            *popups,
                                            container->Get<CurrencyStorage>(),
                                            container->Get<GameConditionsController>(),
                                            progress,
                                            Products()};
    zone->Initialize("Test/Pumpkin", zoneConfig, states, services, life.Renew());
  }
  void CloseFarm() {
    life.Cancel();
    zone->Dispose();
    zone->Owner().DestroyNow();
    Advance(Frame);
  }
  void UpgradePlots(int level) {
    progress.GalleriesProgress.Find("Test/Field")->get()->UpgradesProgress[GalleryUpgradeType::FarmGardensCount] =
        level;
  }

  FarmGarden& Plot(std::size_t index = 0) { return *zone->ActiveGardens()[index]; }
  static std::string PhaseOf(FarmGarden& plot) { return plot.StateMachine().RxCurrentState().Get()->StateName(); }
  void PutIntoPhase(int index, DateTime since) {
    progress.FarmObjectsStateData["Test/Field_garden_1"] = {index, since};
  }
  int Harvested() { return InPileOf("Test/Field"); }

  void StandOn(FarmGarden& plot, double seconds) {
    player.Owner().SetPosition(plot.Owner().Position());
    Advance(seconds);
  }
  void StandAside(double seconds = 3 * Frame) {
    player.Owner().SetPosition(Aside);
    Advance(seconds);
  }

  Ref<PanelLoader<GalleryUpgradesPopup>> popups = New<PanelLoaderFromAddressedAssets<GalleryUpgradesPopup>>(
      TemplateRef<GalleryUpgradesPopup>(), PanelParentType::Game, PanelOptions::None);
  FarmGardenZoneConfigData zoneConfig;
  PlayerProgressProfile& progress = container->Get<PlayerProgressProfile>();
  CancellationSource life;
  FarmGardenZone* zone = nullptr;
  PlayerCharacter& player = AddPlayer();
};

TEST_F(FarmGardenTest, PlayerCycleThroughAllStatesYieldsOneCrop) {
  auto& hands = player.ProductsHolder();
  hands.AddProduct("Test/Pumpkin");
  StandOn(Plot(), 1.5);
  EXPECT_EQ(PhaseOf(Plot()), "Seed") << "takes empty hands";
  hands.RemoveProduct("Test/Pumpkin");
  Advance(1.5);
  EXPECT_EQ(PhaseOf(Plot()), "Water");

  hands.AddProduct("Test/Pumpkin");
  hands.AddProduct("Test/Pumpkin");
  Advance(1);
  EXPECT_EQ(PhaseOf(Plot()), "Growth");
  EXPECT_EQ(hands.ProductsCount(), 1);
  EXPECT_FALSE(Plot().CanInteractWithWorker(player));

  Advance(8.5);
  EXPECT_EQ(PhaseOf(Plot()), "Growth");
  Advance(1.5);
  EXPECT_EQ(PhaseOf(Plot()), "Harvest");
  Advance(2);
  EXPECT_EQ(Harvested(), 0);
  hands.RemoveProduct("Test/Pumpkin");
  for (int frames = 0; frames < 120 && Harvested() == 0; ++frames) Advance(Frame);
  EXPECT_EQ(Harvested(), 1);
  EXPECT_EQ(PhaseOf(Plot()), "Seed");
}

TEST_F(FarmGardenTest, LeavingDuringSeedingKeepsTheSeedState) {
  StandOn(Plot(), 0.5);
  StandAside(2);
  EXPECT_EQ(PhaseOf(Plot()), "Seed");
  StandOn(Plot(), 1.2);
  EXPECT_EQ(PhaseOf(Plot()), "Water") << "and can do it later";
}

TEST_F(FarmGardenTest, GrowsWhileTheGameIsClosed) {
  const struct {
    double secondsAgo, stillWaits;
  } cases[] = {{6, 4}, {7 * 86400, 0}, {-3600, 10}};  // the last case: the clock was set back
  for (auto [secondsAgo, stillWaits] : cases) {
    CloseFarm();
    PutIntoPhase(2, InternetTime::UtcNow() - TimeSpan::FromSeconds(secondsAgo));
    OpenFarm();
    EXPECT_EQ(PhaseOf(Plot()), stillWaits > 0 ? "Growth" : "Harvest") << secondsAgo;
    Advance(std::max(0.0, stillWaits - 0.5));
    EXPECT_EQ(PhaseOf(Plot()), stillWaits > 0 ? "Growth" : "Harvest") << secondsAgo;
    Advance(1);
    EXPECT_EQ(PhaseOf(Plot()), "Harvest") << secondsAgo;
  }
}

TEST_F(FarmGardenTest, HarvestCountsTheCropExactlyOnceInEveryFrame) {
  CloseFarm();
  PutIntoPhase(3, Noon);
  OpenFarm();
  player.Owner().SetPosition(Plot().Owner().Position());
  for (int i = 0; i < 100; ++i) {
    Advance(Frame);
    const bool isRipe = progress.FarmObjectsStateData["Test/Field_garden_1"].LastActiveStateIndex == 3;
    ASSERT_EQ(Harvested() + (isRipe ? 1 : 0), 1) << "whenever the game is killed";
    if (!isRipe) return;
  }
  FAIL() << "Nobody has harvested";
}

TEST_F(FarmGardenTest, CountUpgradeActivatesGardensInOrder) {
  const auto isOpen = [&](const char* plot) { return zone->Owner().Find(plot)->IsActive(); };
  EXPECT_EQ(zone->ActiveGardens().size(), 2u);
  EXPECT_TRUE(isOpen("Plot2") && !isOpen("Plot3"));
  StandOn(Plot(), 1.5);
  UpgradePlots(1);
  EXPECT_EQ(zone->ActiveGardens().size(), 4u);
  EXPECT_EQ(PhaseOf(Plot()), "Water") << "those that were there go on";
  EXPECT_TRUE(progress.FarmObjectsStateData.Contains("Test/Field_garden_4"));
  problems.clear();
  UpgradePlots(2);
  EXPECT_EQ(zone->ActiveGardens().size(), 6u);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Test/Field has only 6 of 99 gardens")));
}

TEST_F(FarmGardenTest, ReservedGardenRefusesOtherWorkersButNotThePlayer) {
  auto& worker = AddWorker();
  auto& other = AddWorker({3, 0, 3});
  Plot().MarkAsBusy(worker);
  EXPECT_TRUE(Plot().CanInteractWithWorker(worker));
  EXPECT_FALSE(Plot().CanInteractWithWorker(other));
  EXPECT_TRUE(Plot().CanInteractWithWorker(player)) << "the player doesn't ask";

  Plot().InteractWithWorker(&worker, {}).Forget();
  EXPECT_FALSE(Plot().CanInteractWithWorker(player)) << "but two don't sow at once";
  Advance(1.8);
  EXPECT_EQ(PhaseOf(Plot()), "Seed");
  Advance(0.4);
  EXPECT_EQ(PhaseOf(Plot()), "Water");
  Plot().MarkAsFree(worker);

  other.ProductsHolder().AddProduct("Test/Pumpkin");
  EXPECT_TRUE(Plot().CanBeFilledWithWater(other));
  Plot().InteractWithWorker(&other, {}).Forget();
  EXPECT_FALSE(Plot().CanBeFilledWithWater(other));
  Advance(3);
  EXPECT_EQ(PhaseOf(Plot()), "Growth");
  EXPECT_EQ(other.ProductsHolder().ProductsCount(), 0);
}

TEST_F(FarmGardenTest, OverriddenGrowthTimeAppliesUntilCleared) {
  Plot().OverrideStat({{GalleryUpgradeType::FarmGardenGrowthTime, 1.0f}});
  StandOn(Plot(), 1.5);
  player.ProductsHolder().AddProduct("Test/Pumpkin");
  Advance(1);
  StandAside(1.5);
  EXPECT_EQ(PhaseOf(Plot()), "Harvest");
  Plot().ClearStatsOverride();
  EXPECT_EQ(Plot().GetStatValue(GalleryUpgradeType::FarmGardenGrowthTime), 10);
}

}  // namespace
}  // namespace Tidewell
