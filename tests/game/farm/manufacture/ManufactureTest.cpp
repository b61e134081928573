/*
 * Places a manufacture from its template with shipped configuration, lets simulated time pass
 * through Advance() and compares fill counts. Products go from a source to the raw storage, then
 * through a converter's load zone into the outcome storage, moved by the player or by hired
 * workers. The saved progress is shared between the tests and the manufacture, so counts written
 * before Start() are what it begins with. The accessors of the fixture need Start() first, as
 * manufacture is null until then.
 */
#include "engine/motion/ModelView.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/manufacture/ManufactureVfxPlayer.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "tests/game/farm/TestFarm.h"

namespace Tidewell {

namespace {

// Id is used twice and must fit both: it picks the entry in the JSON named by Config and goes into
// the template as the purchasable object's id.
struct Kind {
  const char* Template;
  const char* Config;
  const char* Id;
};
constexpr Kind JuicePress{"JuicePressArea", "farm1/Manufactures", "Farm1/JuicePress"};

// One shipped manufacture with its shipped configuration, at the origin.
class ManufactureTest : public TestFarm {
 protected:
  ManufactureTest() {
    container->Bind<GoalsProfile>();  // for the conditions of upgrades
    container->Bind<GlobalPurchaseAreaBoughtObservable>();
    // TestYard has replaced the shipped products by its own.
    EXPECT_THAT(ReadJson(*Assets::Read("data/farms/farm1/Products.json"), Products(), JsonMode::Replace),
                testing::IsEmpty());
    timer->Initialize();
    player.Owner().SetPosition(Aside);
  }
  // Cancels the token first, then disposes the manufacture and last the timer that was passed to
  // it. A test without Start() leaves manufacture null, hence the check.
  ~ManufactureTest() override {
    life.Cancel();
    if (manufacture) manufacture->Dispose();
    timer->Dispose();
  }

  // The order matters: the configuration supplies the values, the area must be in its bought
  // state, and Initialize() comes last because it uses both.
  void Start(const Kind& kind = JuicePress) {
    config = Assets::Load<ManufacturesGroupConfig>(Format("data/farms/{0}.json", kind.Config))
                 .GetManufactureConfigById(kind.Id);
    Problems mistakes;
    // Format turns doubled braces into single ones, so just {0} and {1} are filled in. JuicePress
    // gives the base templates/manufacture/JuicePressArea and the object id Farm1/JuicePress.
    placed = Template::FromText(Format(R"({{"base": "templates/manufacture/{0}",
        "components": {{"ManufacturePurchaseArea": {{"_purchasableObjectId": "{1}"}}}}}})",
                                       kind.Template, kind.Id),
                                "area", mistakes);
    for (const Problem& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    const Ref<SceneObject> area = placed->Instantiate(*container);
    area->Find("ForSale")->SetActive(false);
    area->Find("Bought")->SetActive(true);
    manufacture = area->GetInChildren<Manufacture>();
    Advance(0.1);  // for the navigation mesh
    manufacture->Initialize(*config, progress, container->Get<StorageProviderHelper>(), Products(), *timer,
                            container->Get<CurrencyStorage>(), container->Get<GameConditionsController>(), *popups,
                            life);
  }
  // Sets the level and does not add to it. The manufacture reacts at once: the converter test
  // finds its second converter without an Advance() in between. Find() must have an entry for the
  // id, so call Start() first.
  void Upgrade(GalleryUpgradeType type, int level) {
    (*progress.GalleriesProgress.Find(config->Id))->UpgradesProgress[type] = level;
  }
  void StandAt(const IWorkerInteractObject& object, double seconds) {
    player.Owner().SetPosition(object.GetWorkerInteractionPoint().Position());
    Advance(seconds);
  }
  void Leave() {
    player.Owner().SetPosition(Aside);
    Advance(0.1);
  }
  int Raw() const { return manufacture->SourceProductsStorage().FillState(); }
  int Outcome() const { return manufacture->OutcomeProductsStorage().FillState(); }
  ManufactureProductSource& Source() const { return *manufacture->ProductSources()[0]; }
  SceneObject& SourceBody() const { return *Source().Owner().Find("Body"); }
  ManufactureConverterLoadZone& Zone() const { return manufacture->Converters()[0]->LoadZone(); }

  Ref<PanelLoader<GalleryUpgradesPopup>> popups = New<PanelLoaderFromAddressedAssets<GalleryUpgradesPopup>>(
      TemplateRef<GalleryUpgradesPopup>(), PanelParentType::Game, PanelOptions::None);
  Ref<InGameTimer> timer = New<InGameTimer>();
  PlayerProgressProfile& progress = container->Get<PlayerProgressProfile>();
  PlayerCharacter& player = AddPlayer();
  CancellationSource life;
  Ref<Template> placed;
  const ManufactureConfigData* config = nullptr;
  Manufacture* manufacture = nullptr;
};

// Counts activations. It is added while the effect is still hidden, so adding it does not count.
class EnableCounter : public Component {
 public:
  void Enabled() override { ++Count; }

  int Count = 0;
};

using ManufactureVfxPlayerTest = TestFarm;

TEST_F(ManufactureVfxPlayerTest, EffectIsHiddenAtFirstAndRestartsAtEverySpawn) {
  Problems mistakes;
  const auto made = Template::FromText(R"({ "children": { "Effect": {} },
    "components": { "ManufactureVfxPlayer": { "_vfxObject": "Effect" } } })",
                                       "Press", mistakes);
  ASSERT_TRUE(mistakes.empty());
  const auto press = made->Instantiate(*container);
  EXPECT_FALSE(press->Find("Effect")->IsActive());
  ComponentRegister::Add<EnableCounter>();
  const auto& starts = press->Find("Effect")->Add<EnableCounter>();

  press->Get<ManufactureVfxPlayer>()->SpawnVfx();
  // The effect is already active here, so a count of 2 requires that it is switched off and on
  // again. Activating it a second time alone would leave the count at 1.
  press->Get<ManufactureVfxPlayer>()->SpawnVfx();

  EXPECT_EQ(starts.Count, 2);
}

TEST_F(ManufactureTest, OnlyAFullSourceShowsTheFirstMesh) {
  ManufactureProductSourceConfigData source;
  ReadJson(R"({"_maxFillCapacity": 10, "_emptyMesh": "Egg", "_filledMeshes": ["A", "B", "C"]})", source,
           JsonMode::Replace);
  std::string meshes;
  // Goes from full to empty and joins the names: fill 10 gives A, 9 to 7 give B, 6 to 1 give C,
  // and 0 gives the empty mesh, Egg.
  for (int fill = 10; fill >= 0; --fill) meshes += source.GetMeshAccordingToFill(fill);
  EXPECT_EQ(meshes, "ABBBCCCCCCEgg");
}

TEST_F(ManufactureTest, WorkedSourceFillsTheStorageThenHidesAndRefills) {
  Start();
  const ManufactureProductSourceConfigData& source = config->ProductSourcesConfigData;
  StandAt(Source(), 0);
  // The frame limit turns a source that never runs empty into a failed test instead of a hang.
  for (int frames = 0; Source().CurrentCapacity() > 0 && frames < 5000; ++frames) Advance(Frame);
  Leave();
  Advance(0.4);
  EXPECT_EQ(Raw(), source.MaxFillCapacity);
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 0);
  EXPECT_FALSE(SourceBody().IsActive());

  // Leave() and the wait above took 0.1 and 0.4 seconds, so this stops about half a second before
  // the refill is due, and the next step ends about half a second after it.
  Advance(source.RefillTimeSeconds - 1);
  EXPECT_EQ(Source().CurrentCapacity(), 0);
  Advance(1);
  EXPECT_EQ(Source().CurrentCapacity(), source.MaxFillCapacity);
  EXPECT_TRUE(SourceBody().IsActive());
  EXPECT_NEAR(SourceBody().LocalScale().x, 1, 0.001);
}

TEST_F(ManufactureTest, SourceGivesNothingToAPlayerWhoLeavesEarlyOrCarriesSomething) {
  Start();
  const ManufactureProductSourceConfigData& source = config->ProductSourcesConfigData;
  const ModelView& look = *SourceBody().Get<ModelView>();
  const std::string fullMesh = look.ModelName();
  StandAt(Source(), source.DelayBeforeChangeMesh + 0.15);
  EXPECT_NE(look.ModelName(), fullMesh);
  Leave();
  EXPECT_EQ(look.ModelName(), fullMesh);

  player.ProductsHolder().AddProduct("Products/Wheat");
  StandAt(Source(), 5);
  // Checked once at the end, so the zero covers the early leaver as well as the five seconds with
  // wheat in hand.
  EXPECT_EQ(Raw(), 0);
}

TEST_F(ManufactureTest, LoadedProductsAreConvertedAndTheRestStaysLoaded) {
  Start();
  stats.Capacity = 7;
  for (int i = 0; i < 7; ++i) player.ProductsHolder().AddProduct("Products/Apple");
  // Four seconds for unloading, then two productions. Seven apples give 2 products at three apples
  // each and leave 1, too few to start a third.
  StandAt(Zone(), 4 + 2 * config->ConverterConfigData.ProductionTimeSeconds);
  EXPECT_EQ(Outcome(), 2);
  EXPECT_EQ(progress.InteractiveObjectsFillStates["Farm1/JuicePress_converter_1_load_zone"], 1);
  EXPECT_FALSE(manufacture->Converters()[0]->IsConversionInProcess());
}

TEST_F(ManufactureTest, UpgradeActivatesTheNextConverterAndLeavesTheFirstRunning) {
  progress.InteractiveObjectsFillStates["Farm1/JuicePress_converter_1_load_zone"] = 3;
  progress.InteractiveObjectsFillStates["Farm1/JuicePress_converter_2_load_zone"] = 3;
  Start();
  const float seconds = config->ConverterConfigData.ProductionTimeSeconds;
  EXPECT_EQ(manufacture->Converters().size(), 1u);
  Advance(seconds / 2);

  Upgrade(GalleryUpgradeType::ManufactureConvertersCount, 1);
  ASSERT_EQ(manufacture->Converters().size(), 2u);
  // The first converter needs one production time and the second, started halfway, ends at one and
  // a half. If the upgrade restarted the first, both would still be running here and the outcome
  // would be 0.
  Advance(seconds / 2 + 0.1);
  EXPECT_EQ(Outcome(), 1);
  Advance(seconds / 2);
  EXPECT_EQ(Outcome(), 2);
}

TEST_F(ManufactureTest, WorkerReturnsWhatNoLongerFitsToTheStorage) {
  Start();
  manufacture->SourceProductsStorage().AddProduct("Products/Apple", 10);
  Upgrade(GalleryUpgradeType::WorkersCount, 1);
  const BaseProductsHolder& carried = manufacture->Owner().GetInChildren<WorkerCharacter>()->ProductsHolder();
  for (int frames = 0; carried.ProductsCount() < 3 && frames < 1000; ++frames) Advance(Frame);
  ASSERT_EQ(Raw(), 7);

  // Fills the load zone while the worker holds three apples, so none of them fits any more. They
  // must go back to the storage: 7 + 3 = 10.
  progress.InteractiveObjectsFillStates["Farm1/JuicePress_converter_1_load_zone"] = Zone().MaxCapacity();
  for (int frames = 0; carried.ProductsCount() > 0 && frames < 1000; ++frames) Advance(Frame);
  EXPECT_EQ(Raw(), 10);
  EXPECT_EQ(Zone().FillState(), Zone().MaxCapacity());
}

TEST_F(ManufactureTest, AConverterRefusesWhatItCannotTakeAndEmptyHandsOnlyWhileNothingIsLoaded) {
  Start();
  // A reference into the saved progress, so assigning to it in the loop sets the fill of the zone
  // directly.
  Property<int>& loaded = progress.InteractiveObjectsFillStates["Farm1/JuicePress_converter_1_load_zone"];
  const int full = Zone().MaxCapacity();
  const struct {
    int Loaded;
    const char* Carried;
    const char* Refusal;
  } visits[] = {{0, "", "Bring <icon=\"Apple\">"},
                {1, "", ""},
                {full, "", ""},
                {1, "Products/Wheat", "Not for here"},
                {1, "Products/Apple", ""},
                {full, "Products/Apple", "Full"}};
  for (const auto& visit : visits) {
    loaded = visit.Loaded;
    player.Test_ClearProducts();
    if (*visit.Carried) player.ProductsHolder().AddProduct(visit.Carried);
    EXPECT_EQ(Zone().FindRefusalSign(player) ? Zone().RefusalText(player) : "", visit.Refusal)
        << visit.Loaded << " loaded, carries " << visit.Carried;
  }
}

class ShippedManufacture : public ManufactureTest, public testing::WithParamInterface<Kind> {};

TEST_P(ShippedManufacture, TwoWorkersRunTheChainWithoutLosingAProduct) {
  Start(GetParam());
  int taken = 0;
  Subscriptions takes;
  // A change that ends below the full amount counts as one product taken, a refill to full as
  // none: going from 10 to 0 and back adds 10. Subscribing before the workers are hired makes sure
  // that no product is missed.
  for (const auto& source : manufacture->ProductSources())
    takes += source->CurrentCapacity().SubscribeToChanges(
        [&, full = source->CurrentCapacity().Get()](int left) { taken += left < full; });
  Upgrade(GalleryUpgradeType::ManufactureConvertersCount, 2);
  Upgrade(GalleryUpgradeType::WorkersCount, 2);
  const int perOutcome = config->ConverterRecipe.RequiredProduct().Count;
  // Counts in units of raw product, to be comparable with taken. A finished product counts as what
  // went into it, and so does a running conversion, whose input has left the load zone. With 3 per
  // outcome, 4 raw, 2 finished and 1 running make 4 + 6 + 3 = 13.
  const auto present = [&] {
    int count = Raw() + Outcome() * perOutcome;
    for (const auto* converter : manufacture->Converters())
      count += converter->LoadZone().FillState() + (converter->IsConversionInProcess() ? perOutcome : 0);
    for (const auto* worker : manufacture->Owner().GetAllInChildren<WorkerCharacter>())
      count += worker->ProductsHolder().ProductsCount();
    return count;
  };

  Advance(260);
  // A product flying into a converter is counted nowhere.
  for (int frames = 0; present() != taken && frames < 200; ++frames) Advance(Frame);
  // A lost or doubled product would keep the two sums apart through the 200 extra frames as well.
  EXPECT_EQ(present(), taken);
  EXPECT_GE(Outcome(), 8);
  EXPECT_THAT(problems, testing::IsEmpty());
}

// The template name becomes the suffix of the test name, so it must be unique in this list and
// hold nothing but letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Kinds, ShippedManufacture,
                         testing::Values(JuicePress, Kind{"ClayKilnArea", "farm2/Manufactures", "Farm2/ClayKiln"},
                                         Kind{"SawmillArea", "farm3/Manufactures", "Farm3/Sawmill"},
                                         Kind{"SpicePressArea", "farm3/Manufactures", "Farm3/SpicePress"}),
                         [](const auto& info) { return std::string(info.param.Template); });

}  // namespace

}  // namespace Tidewell
