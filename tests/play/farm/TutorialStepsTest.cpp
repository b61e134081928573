#include "engine/platform/AtomicFile.h"
#include "engine/ui/Screen.h"
#include "engine/world/Template.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/player/PlayerCharacterStateReturnProduct.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/Level.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/tutorial/GardenSteps.h"
#include "game/farm/tutorial/TradeSteps.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/tutorials/screen/ArrowPointingScreen.h"
#include "game/tutorials/screen/TutorialScreen.h"
#include "game/tutorials/steps/PlayerSteps.h"
#include "game/tutorials/steps/ScreenSteps.h"
#include "tests/play/StartStep.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {
namespace {

// Plays a step as a LinearTutorial does.
Task<> Play(Ref<BaseTutorialStep> step) {
  co_await step->DoAndWaitAsync(step->DestroyToken());
  step->OnCompletedTutorial(false);
}

// Runs single steps on the first farm: the kinds that none of its tutorials use.
class TutorialSteps : public FarmTest {
 protected:
  void SetUp() override {
    AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
    AtomicFile::Write(File("profiles/PlayerProgressProfile.json"),
                      R"({"RxBoughtObjects": ["Farm1/PumpkinField", "Farm1/Home1", "Farm1/ChickenYard"]})");
    game.emplace(Options());
  }

  SceneObject& Find(const std::string& path) { return *game->View.All<Level>().at(0)->Owner().Find(path); }

  // Instantiates a template whose root has one step, and starts that step.
  SceneObject& Start(const std::string& text) {
    Problems mistakes;
    templates.push_back(Template::FromText(text, "Step", mistakes));
    for (const Problem& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    const auto root = templates.back()->Instantiate(game->CurrentScene().GetContainer(), &Find("Tutorials"));
    playing = Play(Ref<BaseTutorialStep>(root->Get<BaseTutorialStep>()));
    return *root;
  }
  void StartPlain(const std::string& step) { Start(R"({"components": {")" + step + R"(": {}}})"); }
  bool CompletesWithin(double seconds) {
    return game->IdleUntil([this] { return playing.IsDone(); }, seconds);
  }
  void FetchWater() {
    game->WalkTo(Find("Farm/Well/Bought/Well/Spot").Position());
    game->Idle(2.5);
    game->WalkTo(Find("Farm/Well/Bought/Well/Pile/Stand").Position());
    game->Idle(2);
    ASSERT_GT(game->View.Hands().ProductsCount(), 0);
  }

  Task<> playing;
  std::vector<Ref<Template>> templates;
  std::optional<SteeredFarm> game;
};

TEST_F(TutorialSteps, ShopPrepareShowsBothScreensAndOldArrowPointsAtItsMarker) {
  game->Get<PanelLoader<ArrowPointingScreen>>().GetPanel()->Hide();
  game->Get<PanelLoader<TutorialScreen>>().GetPanel()->Hide();
  game->Idle(1);
  StartPlain("ShopPrepareTutorialStepsTutorialStep");
  ASSERT_TRUE(CompletesWithin(3));
  EXPECT_EQ(game->Get<PanelLoader<TutorialScreen>>().GetPanel()->State().Get(), PanelState::Show);
  const SceneObject& arrow = *game->Get<PanelLoader<ArrowPointingScreen>>().GetPanel()->Owner().Find("Arrow");
  EXPECT_FALSE(arrow.IsActiveInHierarchy());

  SceneObject& step = Start(R"({"components": {"OldShowTargetArrowTutorialStep": {"_arrow": "Marker"}},
                                "children": {"Marker": {"position": [0, 0, 40]}}})");
  game->Idle(0.2);
  EXPECT_TRUE(playing.IsDone());
  EXPECT_TRUE(step.Find("Marker")->IsActive());
  EXPECT_TRUE(arrow.IsActiveInHierarchy());
}

TEST_F(TutorialSteps, ScreenArrowShowsOnlyWhileItsTargetIsOutOfView) {
  const auto& converter = game->Get<WorldToUIConverter>();
  ArrowPointingScreen& screen = *game->Get<PanelLoader<ArrowPointingScreen>>().GetPanel();
  const auto isShownFor = [&](glm::vec3 target) {
    screen.Initialize(target);
    screen.ShowArrow();
    game->Idle(0.1);
    return screen.Owner().Find("Arrow")->IsActive();
  };
  glm::vec3 target = game->Get<ILazyPlayerInstanceProvider>().PlayerInstance()->CurrentPosition();
  const glm::vec3 step(0, 0, 0.5f);
  while (converter.IsInCameraFrustum(target + step)) target += step;
  EXPECT_FALSE(isShownFor(target)) << "behind the counters is in view";
  EXPECT_TRUE(isShownFor(target + 2.0f * step));
}

TEST_F(TutorialSteps, CameraFlightBeginsAtOnceAlsoForAPlayerWhoWalks) {
  const CameraRigController& camera = game->Get<ICamerasSpecification>().CameraController();
  const PlayerCharacter& player = *game->Get<ILazyPlayerInstanceProvider>().PlayerInstance();
  bool isWalking = false;
  game->WalkTo({0.5f, 0, -9}, [&] {
    if (player.RxIsMove() && !std::exchange(isWalking, true))
      Start(R"({"position": [0, 0, 40], "components": {"MoveCameraToObjectTutorialStep": {}}})");
    return camera.IsBlending();
  });
  EXPECT_TRUE(camera.IsBlending());
  EXPECT_TRUE(CompletesWithin(10));
}

TEST_F(TutorialSteps, CameraFlightWaitsUntilNoWindowIsOpen) {
  const CameraRigController& camera = game->Get<ICamerasSpecification>().CameraController();
  game->Tap("Goals");
  Start(R"({"position": [0, 0, 40], "components": {"MoveCameraToObjectTutorialStep": {}}})");
  game->Idle(1);
  EXPECT_FALSE(camera.IsBlending());

  game->Tap("Close");
  EXPECT_TRUE(game->IdleUntil([&] { return camera.IsBlending(); }, 1));
}

TEST_F(TutorialSteps, HandPointsAtTheMiddleOfPutBack) {
  ASSERT_NO_FATAL_FAILURE(FetchWater());
  StartPlain("WaitPutBackTutorialStep");
  game->Idle(1);
  const SceneObject& hand = *game->Get<PanelLoader<TutorialScreen>>().GetPanel()->Owner().Find("Pointer");
  EXPECT_TRUE(hand.IsActiveInHierarchy());
  const auto& button = *FindElement("PutBack").Object->Get<RectTransform>();
  const glm::vec2 fromMiddle(button.Owner().ToLocal(hand.Position()) - button.Owner().ToLocal(button.WorldCenter()));
  EXPECT_LT(glm::length(fromMiddle), button.Size().y / 4);
}

TEST_F(TutorialSteps, WhileReturningIsDisabledCarriedGoodsCountAsNotReturnable) {
  const auto& canReturn = game->Get<ILazyPlayerInstanceProvider>().PlayerProductReturnState()->RxIsCanReturnProducts();
  StartPlain("DisableReturningObjectByPlayerCharacterTutorialStep");
  ASSERT_NO_FATAL_FAILURE(FetchWater());
  EXPECT_FALSE(canReturn.Get());
  StartPlain("EnableReturningObjectByPlayerCharacterTutorialStep");
  EXPECT_TRUE(canReturn.Get());
}

TEST_F(TutorialSteps, DisabledSpawnerSendsNoVisitorUntilItIsEnabled) {
  SceneObject& root = Start(R"({
    "components": {
      "ChangeEnablingVisitorSpawnerTutorialStep": {"_visitorsSpawner": ".", "_isDisabled": true},
      "VisitorsSpawner": {"_spawnPoints": ["."], "_exitPoint": ".", "_visitorsPrefabs": ["templates/characters/VisitorBoy"]}},
    "children": {"Enable": {"components": {
      "ChangeEnablingVisitorSpawnerTutorialStep": {"_visitorsSpawner": "..", "_isEnabled": true}}}}})");
  const auto spawning = root.Get<VisitorsSpawner>()->TrySpawnVisitor({});
  game->Idle(5);
  EXPECT_FALSE(spawning.IsDone());
  Play(Ref<BaseTutorialStep>(root.Find("Enable")->Get<BaseTutorialStep>())).Forget();
  game->Idle(0.2);
  EXPECT_TRUE(spawning.IsDone());
}

TEST_F(TutorialSteps, WaitForAHolderCompletesWhenItsCountPassesTheCheck) {
  SceneObject& root = Start(R"({
    "components": {"WaitChangeCapacityProductsHolder":
      {"_productsHolder": "Visitor/Body/Load", "_typeCheck": "GreaterThan", "_countProductToCheck": 1}},
    "children": {"Visitor": {"base": "templates/characters/VisitorBoy"}}})");
  auto& holder = *root.Find("Visitor/Body/Load")->Get<BaseProductsHolder>();
  holder.Initialize(game->View.Configs->ProductsConfig());
  holder.AddProduct("Products/Wheat");
  EXPECT_FALSE(CompletesWithin(2));
  holder.AddProduct("Products/Wheat");
  EXPECT_TRUE(CompletesWithin(2));
}

TEST_F(TutorialSteps, WaitForAShelfOutlastsItsPurchaseAndCompletesAtTheTargetCount) {
  PlayerProgressProfile& progress = *game->View.Progress;
  SceneObject& root = Start(R"({
    "components": {"WaitFillMarketStorageTutorialStep": {"_marketStorage": "Shelf", "_targetCountProducts": 2}},
    "children": {"Shelf": {"base": "templates/market/Shelf"}}})");
  EXPECT_FALSE(CompletesWithin(1));
  root.Find("Shelf")->Get<MarketStorage>()->Initialize("shelf", 8, progress, game->View.Configs->ProductsConfig());
  progress.InteractiveObjectsFillStates["shelf"] = 1;
  EXPECT_FALSE(CompletesWithin(1));
  progress.InteractiveObjectsFillStates["shelf"] = 2;
  EXPECT_TRUE(CompletesWithin(0.2));
}

TEST_F(TutorialSteps, WaitsForAPlotAPileAndTheHandsCompleteOnceTheyAreAsNamed) {
  SceneObject& plot = Find("Farm/WheatField/Bought/Field/Plot1");
  ProductsStorage& pile = *Find("Farm/Well/Bought/Well/Pile").Get<ProductsStorage>();
  const Task<> plotIsDry = StartStep<WaitFarmGardenStateTutorialStep>(
      Find("Tutorials"), plot, R"({"_targetStateTypeName": "FarmGardenWaterState"})");
  const Task<> pileIsFilled = StartStep<WaitFillProductsStorageTutorialStep>(
      Find("Tutorials"), pile, R"({"_typeCheck": "GreaterThanOrEqualTo", "_countProductsToCheck": 1})");
  const Task<> waterIsCarried = StartStep<WaitPlayerCharacterHasObjectInHand>(
      Find("Tutorials"), pile, R"({"_isCheckTypeProduct": true, "_typeProduct": "Products/Water"})");
  game->View.Hands().AddProduct("Products/Wheat");
  game->Idle(0.5);
  EXPECT_FALSE(plotIsDry.IsDone() || pileIsFilled.IsDone() || waterIsCarried.IsDone());

  game->View.Hands().ClearProducts();
  game->WalkTo(plot.Position());
  EXPECT_TRUE(game->IdleUntil([&] { return plotIsDry.IsDone(); }, 5));
  ASSERT_NO_FATAL_FAILURE(FetchWater());
  EXPECT_TRUE(pileIsFilled.IsDone() && waterIsCarried.IsDone());
}

TEST_F(TutorialSteps, WaitForAPlotOutlastsItsPurchase) {
  SceneObject& plot = Find("Farm/WheatField/Bought/Field/Plot4");
  const Task<> plotIsEmpty = StartStep<WaitFarmGardenStateTutorialStep>(
      Find("Tutorials"), plot, R"({"_targetStateTypeName": "FarmGardenSeedState"})");
  game->Idle(0.5);
  EXPECT_FALSE(plotIsEmpty.IsDone());
  const auto* field = game->View.Progress->GalleriesProgress.Find("Farm1/WheatField");
  *(*field)->TryGetRxProgressValueFor(GalleryUpgradeType::FarmGardensCount) = 1;
  EXPECT_TRUE(game->IdleUntil([&] { return plotIsEmpty.IsDone(); }, 5));
}

TEST_F(TutorialSteps, WaitForATriggerCompletesWhenThePlayerEntersIt) {
  SceneObject& zone = Start(R"({"position": [0, 0, 5], "components": {
    "WaitTriggerTransmitterDetectedTutorialStep": {"_triggerTransmitter": "."},
    "Collider": {"_isTrigger": true}, "TriggerTransmitter": {}}})");
  EXPECT_FALSE(CompletesWithin(1));
  game->WalkTo(zone.Position());
  EXPECT_TRUE(CompletesWithin(0.2));
}

TEST_F(TutorialSteps, WaitForThePlayersUpgradesCompletesWhenTheyAreOpened) {
  StartPlain("WaitOpenedPlayerCharacterUpgradePanel");
  EXPECT_FALSE(CompletesWithin(1));
  game->Tap("Player");
  EXPECT_TRUE(CompletesWithin(2));
}

}  // namespace
}  // namespace Tidewell
