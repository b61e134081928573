#include "engine/data/JsonText.h"
#include "engine/host/Script.h"
#include "engine/host/ScriptedInput.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/motion/ModelView.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Overlap.h"
#include "engine/ui/Screen.h"
#include "engine/ui/widgets/Label.h"
#include "engine/view/Camera.h"
#include "game/foundation/saves/PlayerExpLevel.h"
#include "game/metamap/camera/CameraZoomController.h"
#include "game/metamap/effects/HexMapVfxController.h"
#include "game/metamap/effects/OneShotEffect.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/hexes/HexMeshControllers.h"
#include "game/metamap/production/BaseCurrenciesProducerHex.h"
#include "game/metamap/roads/Car.h"
#include "game/metamap/ui/HexBubbles.h"
#include "game/metamap/ui/HexIndicatorViews.h"
#include "game/store/common/InappShopProfile.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/map/MapTest.h"

namespace Tidewell {
namespace {

using namespace MapCells;

TEST_F(MapTest, TheMapButtonIsLockedForANewPlayerAndOpenOnLaterFarms) {
  PutSave("StepsCompletedProfile", FarmTutorialsCompleted);
  map.emplace(Options());
  const auto doesButtonOpenMap = [&] {
    map->Tap("Map");
    return map->WaitUntil([] { return static_cast<bool>(FindElement("MapScreen")); }, 3);
  };
  EXPECT_FALSE(doesButtonOpenMap());
  map->FinishFarm();
  EXPECT_TRUE(doesButtonOpenMap());
}

TEST_F(MapTest, ATapBuysAHexOnlyIfItIsOnSaleAndAffordable) {
  constexpr glm::ivec2 InNextArea{2, 3};
  OpenMap();
  Tap(Road);
  EXPECT_EQ(StateOf(Road), HexState::CanBuy);

  Tap(Farm);
  EXPECT_EQ(map->Balance(Coins), 100);
  Tap(Road);
  EXPECT_EQ(StateOf(Road), HexState::Bought);
  Tap(Road);
  Tap(InNextArea);
  EXPECT_EQ(StateOf(InNextArea), HexState::NotActive);
  EXPECT_EQ(map->Balance(Coins), 85);
}

// They would be taken for each other, also by a finger.
TEST_F(MapTest, PricesAndWaitingIncomeNeverOverlapWhileTheMapIsBought) {
  OpenMap();
  Give(Coins, 1000000);
  Scene& level = *map->Hex(Farm).Owner().GetScene();
  const auto place = [](const SceneObject& pill) {
    const auto corners = pill.Get<RectTransform>()->WorldCorners();
    const glm::vec2 least = Canvas::WorldToScreen(corners[0]), most = Canvas::WorldToScreen(corners[2]);
    return Rect{least.x, least.y, most.x - least.x, most.y - least.y};
  };
  std::size_t most = 0;
  do {
    map->Wait(61);  // until something waits in every hex that produces
    std::vector<const SceneObject*> signs;
    for (const auto* price : level.FindAll<HexBuyLabel>(false)) signs.push_back(price->Owner().Find("Sign/Pill"));
    for (const auto* income : level.FindAll<BaseHexCurrenciesIndicatorView>(false))
      signs.push_back(income->Owner().Find("Pill"));
    for (std::size_t i = 0; i < signs.size(); ++i) {
      for (std::size_t j = 0; j < i; ++j)
        EXPECT_EQ(OverlapArea(place(*signs[i]), place(*signs[j])), 0) << signs[i]->Path() << ", " << signs[j]->Path();
    }
    most = std::max(most, signs.size());
  } while (!MapPlayer(*map).IsMapBought() && MapPlayer(*map).BuyCheapestHex());
  EXPECT_GT(most, 10u);
}

TEST_F(MapTest, ATapOnATooDearHexOrALockedRegionMovesItsSign) {
  OpenMap();
  const auto scaleChanges = [&](const SceneObject& sign) {
    const glm::vec3 atRest = sign.LocalScale();
    return [&sign, atRest] { return sign.LocalScale() != atRest; };
  };
  const auto priceMoves = scaleChanges(*map->Hex(Road).Owner().GetInChildren<HexBuyLabel>()->Owner().Find("Sign/Pill"));
  Tap(Road);
  EXPECT_TRUE(map->WaitUntil(priceMoves, 0.2));

  const auto hexes = map->Hexes();
  const auto locked = std::ranges::find_if(hexes, [](BaseHex* hex) {
    return hex->ParentArea().ParentRegion().State().Get() == HexMapEntityState::NotActive;
  });
  ASSERT_NE(locked, hexes.end());
  SceneObject& region = (*locked)->ParentArea().ParentRegion().Owner();
  const auto lockMoves = scaleChanges(*region.Find("RegionLock"));
  map->Tap(**locked);
  EXPECT_TRUE(map->WaitUntil(lockMoves, 0.2));
}

TEST_F(MapTest, AShopProducesOnlyOnceItsRoadIsBought) {
  OpenMap();
  Tap(Farm);
  Tap(Bakery);
  ASSERT_EQ(StateOf(Bakery), HexState::Bought);
  map->Wait(25);
  EXPECT_EQ(CoinsIn(Bakery), 0);

  Tap(Road);
  map->Wait(25);
  EXPECT_EQ(CoinsIn(Bakery), 2);
}

TEST_F(MapTest, ATapOnTheSignOfAStoppedHexLeadsToTheBrokenOneWhichATapBesideItsSignRepairs) {
  PutSave("ActivitiesProfile", BrokenJunction);
  OpenMap();
  Give(Coins, 100);
  const BaseHex& broken = map->Hex(Junction);
  const auto placeOnScreen = [&](glm::vec3 offset) {
    return glm::vec2(map->WorldCamera().WorldToScreen(broken.Owner().Position() + offset));
  };
  const float third = Screen::Size().y / 3;  // the camera stops at the map's southern border
  map->Drag({540, 1300}, {540, 900});
  ASSERT_LT(placeOnScreen({}).y, third);
  const auto corners = map->Hex(Stock)
                           .Owner()
                           .GetInChildren<HexNotWorkingBubble>()
                           ->Owner()
                           .Find("Pill")
                           ->Get<RectTransform>()
                           ->WorldCorners();
  map->TapPoint((Canvas::WorldToScreen(corners[0]) + Canvas::WorldToScreen(corners[2])) / 2.0f);
  map->Wait(2);
  EXPECT_GT(placeOnScreen({}).y, third);

  map->TapPoint(placeOnScreen({0.3f, 0, 0.3f}));
  EXPECT_FALSE(map->BrokenHex());
}

TEST_F(MapTest, ABrokenRoadStopsEverythingBehindItAndTheTimeAwayIsNotCredited) {
  OpenMap();
  Give(Coins, 100);
  Tap(Road);
  Tap(Bakery);
  map.reset();
  PutSave("ActivitiesProfile", BrokenJunction);
  OpenMap();
  ASSERT_EQ(map->BrokenHex(), &map->Hex(Junction));
  EXPECT_FALSE(Works(Stock));
  EXPECT_FALSE(Works(Bakery));
  EXPECT_TRUE(Works(Farm));

  OpenMap(3600);
  EXPECT_EQ(CoinsIn(Bakery), 0);
  Tap(Junction);
  EXPECT_TRUE(Works(Bakery));
  EXPECT_EQ(map->Balance(Coins), 100 - 15 - 30 - 10);
  EXPECT_EQ(map->Balance(Meta), 12);
}

TEST_F(MapTest, AShopsSecondRangeWaitsForItsStock) {
  OpenMap();
  Give(Coins, 45);
  Give(Meta, 3 + 4 + 6 + 12 + 6);
  Tap(Road);
  Tap(Bakery);
  const auto& upgrades = *dynamic_cast<BaseCurrenciesProducerHex&>(map->Hex(Bakery)).UpgradeController();
  MapPlayer player(*map);
  player.Upgrade(map->Hex(Bakery));
  EXPECT_EQ(upgrades.State().CurrentRangeLevelNumber, 4);
  EXPECT_EQ(upgrades.State().CurrentCoinsProduction, 10);
  EXPECT_EQ(upgrades.State().CurrentCapacityLimit, 100);
  EXPECT_FALSE(upgrades.UpgradeConditionCompleted());

  player.Upgrade(map->Hex(Stock));
  player.Upgrade(map->Hex(Bakery));
  EXPECT_EQ(upgrades.State().CurrentRangeLevelNumber, 5);
  EXPECT_EQ(map->Balance(Meta), 0);
}

TEST_F(MapTest, AnIncomeBonusIsRoundedHalfAwayFromZero) {
  OpenMap();
  ASSERT_TRUE(
      ReadJson(R"({"PlayerCoinsIncomeModifierAdd": 0.15})", map->Get<PlayerExpLevel>(), JsonMode::Authored).empty());
  map->RecordOf(map->Hex(Farm))->SetProducedCurrencyValue(Coins, 50);
  Tap(Farm);
  EXPECT_EQ(map->Balance(Coins), 58);  // 57.499999 in floating point
}

TEST_F(MapTest, AFinishedFarmChangesItsHexAndAlsoPaysMetaAndMoney) {
  OpenMap();
  const std::string unfinished = map->Hex(Farm).MeshController().GetDecorMesh();
  map.reset();
  map.emplace(Options());
  map->FinishFarm();
  map->OpenMap();
  EXPECT_NE(map->Hex(Farm).MeshController().GetDecorMesh(), unfinished);

  map->Wait(62);
  Tap(Farm);
  EXPECT_EQ(map->Balance(Coins), 100);
  EXPECT_EQ(map->Balance(Meta), 3);
  EXPECT_EQ(map->Balance(Money), 10);
}

TEST_F(MapTest, AFinishedFarmIsCreditedOnlyItsMetaForTheTimeAway) {
  PutSave("Common", R"({"LevelsPassedCount": {"Value": 1}})");
  OpenMap();
  Tap(Farm);
  OpenMap(3600);
  const CurrencyProducerHexProfileData& record = *map->RecordOf(map->Hex(Farm));
  EXPECT_EQ(record.GetProducedCurrencyValue(Meta), record.GetCapacityLimit(Meta));
  EXPECT_LT(record.GetProducedCurrencyValue(Coins), record.GetProductionValue(Coins));
}

TEST_F(MapTest, AFinishedFarmsSignCountsOnlyWholePeriods) {
  PutSave("Common", R"({"LevelsPassedCount": {"Value": 1}})");
  OpenMap();
  Tap(Farm);
  map->RecordOf(map->Hex(Farm))->SetProducedCurrencyValue(Meta, 3);  // a whole period, unlike the others

  map->Wait(21);

  SceneObject& sign = map->Hex(Farm).Owner().GetInChildren<MultipleHexCurrenciesIndicatorView>()->Owner();
  EXPECT_TRUE(sign.IsActive());
  const auto number = [&](const char* entry) { return sign.Find(entry)->Get<Label>()->Text(); };
  EXPECT_THAT((std::vector{number("Pill/1/Number"), number("Pill/2/Number"), number("Pill/3/Number")}),
              testing::ElementsAre("3", "0", "0"));
}

TEST_F(MapTest, TheMonthlyCardRaisesWhatAHexPays) {
  OpenMap();
  map->Get<InappShopProfile>().InappMonthlyCardProfileData.LastCardBoughtDate = DateTime::Utc(2026, 6, 15);
  Tap(Farm);
  EXPECT_EQ(map->Balance(Coins), 120);
}

TEST_F(MapTest, TwoTapsBeforeThePopupHasLoadedOpenItOnce) {
  OpenMap();
  for (int i = 0; i < 2; ++i) map->Hex(Stock).OnClicked();
  map->Wait(1);
  EXPECT_TRUE(map->Tap("Window/Close"));
  map->Wait(1);
  EXPECT_FALSE(FindElement("Window/Close"));
}

TEST_F(MapTest, CarsDriveOnlyWhileARoadsTargetWorks) {
  const auto isCarOut = [&] { return !map->Hex(Farm).Owner().GetScene()->FindAll<Car>(false).empty(); };
  PutSave("ActivitiesProfile", BrokenJunction);
  OpenMap();
  EXPECT_FALSE(map->WaitUntil(isCarOut, 20));
  Tap(Junction);
  EXPECT_FALSE(Works(Stock)) << "a repair needs Coins";
  Tap(Farm);
  Tap(Junction);
  ASSERT_TRUE(map->WaitUntil(isCarOut, 20));
  const Car& car = *map->Hex(Farm).Owner().GetScene()->FindAll<Car>(false).front();
  const glm::vec3 junction = map->Hex(Junction).Owner().Position();
  EXPECT_TRUE(map->WaitUntil([&] { return glm::distance(car.Owner().Position(), junction) < 0.5f; }, 5));
}

TEST_F(MapTest, ATapOnAStoppedHexMovesTheCameraToTheCause) {
  OpenMap();
  Tap(Farm);
  Tap(Bakery);
  Tap(Bakery);
  map->Wait(2);
  const glm::vec2 road = map->WorldCamera().WorldToViewport(map->Hex(Road).Owner().Position());
  EXPECT_LT(glm::distance(road, glm::vec2(0.5f)), 0.05f);
}

// ---- unlocking a region

TEST_F(MapTest, AnUnlockBlocksInputUntilItEndsOrTheMapIsLeft) {
  OpenMap();
  Give(Coins, 5000);
  BuyHexes(HexesOnSaleInFirstRegion);
  map->Tap("ToFarm");
  map->Wait(0.5);
  EXPECT_FALSE(FindElement("LoadingScreen"));

  ASSERT_TRUE(ScriptHooks::Get().FinishModule("GoToMall"));
  map->Wait(5);
  map->OpenMap();
  BuyHexes(1);
}

TEST_F(MapTest, TheUnlockEffectsCanBePreparedInNoTimeAndReleasedWhileFilling) {
  OpenMap();
  auto& effects = map->Get<HexMapVfxController>();
  const auto objects = [&] { return map->Hex(Farm).Owner().GetScene()->FindAll<OneShotEffect>(true).size(); };
  const std::size_t before = objects();
  effects.PrepareUnlockHexVfxInstances(10, 0);
  EXPECT_EQ(objects(), before + 10);
  effects.ReleaseUnlockHexVfxInstances();
  map->Wait(1);

  effects.PrepareUnlockHexVfxInstances(10, 2);
  effects.ReleaseUnlockHexVfxInstances();
  map->Wait(3);
  EXPECT_EQ(objects(), before);
}

// ---- camera

TEST_F(MapTest, ADragMovesTheCameraStopsAtTheBorderAndBuysNothing) {
  OpenMap();
  Give(Coins, 100);
  const SceneObject& camera = map->WorldCamera().Owner();
  const glm::vec3 start = camera.Position();
  const glm::vec2 onRoad = map->WorldCamera().WorldToScreen(map->Hex(Road).Owner().Position());
  const glm::vec2 down(0, -Screen::Size().y / 4);
  map->Drag(onRoad, onRoad + down);
  EXPECT_GT(camera.Position().z, start.z + 2);
  EXPECT_NEAR(camera.Position().y, start.y, 0.01f);
  EXPECT_EQ(map->Balance(Coins), 100);

  for (int i = 0; i < 20; ++i) map->Drag(onRoad, onRoad + down);
  const glm::vec2 lastHex = map->WorldCamera().WorldToViewport(map->Hex({2, 17}).Owner().Position());
  EXPECT_GT(lastHex.y, 0.5f);
  EXPECT_LT(lastHex.y, 0.9f);
}

TEST_F(MapTest, ATapThatStopsTheSlidingMapBuysNothing) {
  OpenMap();
  Give(Coins, 100);
  const auto input = New<ScriptedInput>();
  const auto finish = [&](Task<> gesture) { map->WaitUntil([&] { return gesture.IsDone(); }, 5); };
  finish(input->Drag({540, 1370}, {540, 1170}, 0.1));
  finish(input->TapPoint(map->WorldCamera().WorldToScreen(map->Hex(Road).Owner().Position())));
  map->Wait(1);
  EXPECT_EQ(StateOf(Road), HexState::CanBuy);
  finish(input->TapPoint(map->WorldCamera().WorldToScreen(map->Hex(Road).Owner().Position())));
  EXPECT_EQ(StateOf(Road), HexState::Bought);
}

TEST_F(MapTest, AFingerThatStopsTheSlidingMapThenPullsItOnlyItsOwnWay) {
  OpenMap();
  const SceneObject& camera = map->WorldCamera().Owner();
  const auto input = New<ScriptedInput>();
  const Task<> gesture = input->Drag({540, 1470}, {540, 870}, 0.1);
  map->WaitUntil([&] { return gesture.IsDone(); }, 5);
  Input::Feed({7, {540, 1170}, TouchPhase::Began});
  map->Wait(1);
  const float stopped = camera.Position().z;
  Input::Feed({7, {740, 1170}, TouchPhase::Moved});
  map->Wait(0.1);
  EXPECT_NEAR(camera.Position().z, stopped, 0.01f);
  Input::Feed({7, {740, 1170}, TouchPhase::Ended});
}

TEST_F(MapTest, AFingerLiftedWhileInputIsBlockedDoesNotStopLaterDrags) {
  OpenMap();
  const glm::vec2 center = Screen::Size() / 2.0f, below = center - glm::vec2(0, Screen::Size().y / 4);
  const auto touch = [&](glm::vec2 pixel, TouchPhase phase) {
    Input::Feed({7, pixel, phase});
    map->Wait(0.1);
  };
  touch(center, TouchPhase::Began);
  touch((center + below) / 2.0f, TouchPhase::Moved);
  EventSystem::Current()->SetEnabled(false);
  touch(below, TouchPhase::Ended);
  EventSystem::Current()->SetEnabled(true);
  map->Wait(2);

  const float before = map->WorldCamera().Owner().Position().z;
  map->Drag(center, below);
  EXPECT_GT(map->WorldCamera().Owner().Position().z, before + 2);
}

TEST_F(MapTest, APinchZoomsWithinTheLimitsAndDoesNotPan) {
  OpenMap();
  const auto width = [&] { return map->Get<CameraZoomController>().CurrentFrustumSize().x; };
  const float start = width(), height = Screen::Size().y;
  const glm::vec3 position = map->WorldCamera().Owner().Position();
  map->Pinch(0.2f * height, 0.25f * height);
  EXPECT_LT(width(), start - 0.2f);
  EXPECT_LT(glm::distance(map->WorldCamera().Owner().Position(), position), 0.5f);

  for (int i = 0; i < 3; ++i) map->Pinch(0.1f * height, 0.6f * height);
  EXPECT_NEAR(width(), 8, 0.01f);
  for (int i = 0; i < 3; ++i) map->Pinch(0.6f * height, 0.1f * height);
  EXPECT_NEAR(width(), 20, 0.01f);
}

TEST_F(MapTest, EveryHexCanBeScrolledIntoSightAtTheNearestZoomOfAWindowThatWasWideAndIsUpright) {
  LaunchOptions options = Options();
  options.Size = {1600, 900};
  OpenMap(options);
  for (int i = 0; i < 3; ++i) map->Pinch(90, 540);
  Screen::SetSize({540, 960});
  for (const int direction : {-1, 1}) {
    const glm::vec2 center = Screen::Size() / 2.0f, way(200 * direction, 0);
    for (int i = 0; i < 5; ++i) map->Drag(center + way, center - way);
    for (const BaseHex* hex : map->Hexes()) {
      const float x = map->WorldCamera().WorldToViewport(hex->Owner().Position()).x;
      EXPECT_LT(direction * (x - 0.5f), 0.5f) << hex->CellId();
    }
  }
}

TEST_F(MapTest, APinchOfBothFingersZoomsTwiceAsFarAsThatOfOne) {
  OpenMap();
  const glm::vec2 center = Screen::Size() / 2.0f, up(0, Screen::Size().y * 0.01f);
  // Moves the fingers to so many steps from the centre, and returns how far that zooms in.
  const auto pinch = [&](float upper, float lower, TouchPhase phase = TouchPhase::Moved) {
    const float before = map->Get<CameraZoomController>().CurrentFrustumSize().x;
    Input::Feed({1, center + upper * up, phase});
    Input::Feed({2, center - lower * up, phase});
    map->Wait(0.1);
    return before - map->Get<CameraZoomController>().CurrentFrustumSize().x;
  };
  pinch(4, 4, TouchPhase::Began);
  pinch(5, 5);
  const float one = pinch(7, 5), both = pinch(8, 6);
  pinch(8, 6, TouchPhase::Ended);  // or later tests in this process would start with two fingers down
  EXPECT_GT(one, 0.1f);
  EXPECT_NEAR(both, 2 * one, 0.01f);
}

class PinchTest : public MapTest {
 protected:
  PinchTest() {
    OpenMap();
    Give(Coins, 100);
  }
  ~PinchTest() override {
    Input::ReleaseAll();  // or later tests in this process would start with fingers down
    map->Wait(0.1);
  }
  void Touch(int finger, glm::vec2 pixel, TouchPhase phase) {
    Input::Feed({finger, pixel, phase});
    map->Wait(0.1);
  }
  // How far the finger zooms in by moving there.
  float ZoomBy(int finger, glm::vec2 pixel) {
    const auto width = [this] { return map->Get<CameraZoomController>().CurrentFrustumSize().x; };
    const float before = width();
    Touch(finger, pixel, TouchPhase::Moved);
    return before - width();
  }
  glm::vec2 PlaceOf(const SceneObject& object) { return map->WorldCamera().WorldToScreen(object.Position()); }
  const glm::vec2 beside{200, 500}, below{200, 300};
};

TEST_F(PinchTest, AFingerHeldStillTakesPartAndClicksNothing) {
  const glm::vec2 road = PlaceOf(map->Hex(Road).Owner());
  Touch(1, road, TouchPhase::Began);
  Touch(2, beside, TouchPhase::Began);
  EXPECT_GT(ZoomBy(2, below), 0.5f);
  Touch(1, road, TouchPhase::Ended);
  EXPECT_EQ(StateOf(Road), HexState::CanBuy);

  const glm::vec2 income =
      PlaceOf(*map->Hex(Farm).Owner().GetInChildren<BaseHexCurrenciesIndicatorView>()->Owner().Find("Pill"));
  Touch(1, income, TouchPhase::Began);
  EXPECT_LT(ZoomBy(2, beside), -0.5f);
  Touch(2, beside, TouchPhase::Ended);
  Touch(1, income, TouchPhase::Ended);
  EXPECT_EQ(map->Balance(Coins), 100);

  Touch(1, income, TouchPhase::Began);
  Touch(1, income, TouchPhase::Ended);
  EXPECT_EQ(map->Balance(Coins), 200) << "a tap there";
}

TEST_F(PinchTest, ATapBesideAFingerThatHasDraggedAndRestsBuys) {
  Touch(2, beside, TouchPhase::Began);
  Touch(2, below, TouchPhase::Moved);
  map->Wait(1);
  const glm::vec2 road = PlaceOf(map->Hex(Road).Owner());
  Touch(1, road, TouchPhase::Began);
  Touch(2, below + glm::vec2(1, 0), TouchPhase::Moved);
  Touch(1, road, TouchPhase::Ended);
  EXPECT_EQ(StateOf(Road), HexState::Bought);
}

TEST_F(PinchTest, TwoFingersZoomBesideAThirdThatRests) {
  Touch(1, {1000, 1200}, TouchPhase::Began);
  Touch(2, beside, TouchPhase::Began);
  Touch(3, beside + glm::vec2(0, 300), TouchPhase::Began);
  ZoomBy(2, beside - glm::vec2(0, 50));
  ZoomBy(3, beside + glm::vec2(0, 350));
  EXPECT_GT(ZoomBy(2, below), 0.5f);
}

TEST_F(PinchTest, AThirdFingerThatLandsLastNeitherStopsTheZoomNorBuys) {
  const glm::vec2 road = PlaceOf(map->Hex(Road).Owner());
  Touch(2, beside, TouchPhase::Began);
  Touch(3, beside + glm::vec2(0, 300), TouchPhase::Began);
  Touch(1, road, TouchPhase::Began);
  ZoomBy(2, beside - glm::vec2(0, 50));
  ZoomBy(3, beside + glm::vec2(0, 350));
  EXPECT_GT(ZoomBy(2, below), 0.5f);
  Touch(1, road, TouchPhase::Ended);
  EXPECT_EQ(StateOf(Road), HexState::CanBuy);
}

TEST_F(MapTest, AnOrthographicCameraZoomsByItsSizeWithinTheSameLimits) {
  OpenMap();
  Camera& camera = map->WorldCamera();
  const float fieldOfView = camera.FieldOfView();
  camera.SetOrthographicSize(1);
  auto& zoom = map->Get<CameraZoomController>();

  zoom.ZoomToObject({{0, 0, 0}, {1000, 0, 0}});
  EXPECT_NEAR(2 * camera.OrthographicSize() * Camera::Aspect(), 20, 0.01f);
  zoom.ChangeZoom(-0.5f);
  EXPECT_NEAR(2 * camera.OrthographicSize() * Camera::Aspect(), 14, 0.01f);
  EXPECT_EQ(camera.FieldOfView(), fieldOfView);
}

TEST_F(MapTest, TheGridDebugViewMarksEveryHexAtItsPlaceOnceActivated) {
  OpenMap();
  auto& grid = map->Get<HexMapGrid>();
  SceneObject& view = *grid.Owner().Find("DebugView");
  view.SetActive(true);
  map->Wait(0.2);

  int hexMarks = 0;
  for (const ModelView* mark : view.GetAllInChildren<ModelView>()) {
    const bool isWhite = mark->Tint() == Color();
    EXPECT_EQ(isWhite, !grid.TryGetHexByWorldPos(mark->Owner().Position())) << mark->Owner().Name();
    hexMarks += !isWhite;
  }
  EXPECT_EQ(hexMarks, grid.TotalHexesCount());
}

TEST_F(MapTest, ScriptsDragPinchAndTurnTheWheel) {
  struct Case {
    std::string Command;
    int Zoom, Pan;  // signs of the changes in the view's width and the camera's z
  };
  for (const auto& [command, zoom, pan] : {Case{"drag 200 400 200 600 0.3", 0, 1},
                                           Case{"pinch 200 450 300 150 0.3", 1, 0}, Case{"wheel 200 450 2", -1, 0}}) {
    SCOPED_TRACE(command);
    AtomicFile::Write(File("script"), "until 30 Load Module From Scene map\nwait 2\n" + command + "\nwait 60\n");
    LaunchOptions options = Options();
    options.Size = {424, 918};
    options.Script = File("script");
    OpenMap(options);
    const auto view = [&] {
      return glm::vec2(map->Get<CameraZoomController>().CurrentFrustumSize().x,
                       map->WorldCamera().Owner().Position().z);
    };
    const glm::vec2 before = view();
    map->Wait(4);
    const glm::vec2 change = view() - before;
    EXPECT_EQ(glm::ivec2(glm::sign(glm::round(change))), glm::ivec2(zoom, pan));
  }
}

}  // namespace
}  // namespace Tidewell
