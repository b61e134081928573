#include "engine/host/Script.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Screen.h"
#include "engine/view/Camera.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "tests/play/map/MapTest.h"

namespace Tidewell {
namespace {

using namespace MapCells;

class MapTutorial : public MapTest {
 protected:
  MapTutorial() { isTutorialSkipped = false; }

  bool IsPlaying() { return map->Get<TutorialPlayStateProxy>().IsTutorialPlaying.Get(); }
  bool CanDrag() {
    const glm::vec3 before = map->WorldCamera().Owner().Position();
    map->Drag(Screen::Size() * 0.6f, Screen::Size() * 0.4f);
    return map->WorldCamera().Owner().Position() != before;
  }
  void ExpectCompleted() {
    MapPlayer(*map).FollowTutorial();
    EXPECT_TRUE(Works(Bakery));
    EXPECT_FALSE(FindElement("MapTutorial/Message"));
    EXPECT_TRUE(CanDrag());
  }
};

TEST_F(MapTutorial, LimitsTapsAndDragsUntilItIsOverAndIsPlayedOnce) {
  OpenMap();
  map->Wait(2);
  map->Tap("ToFarm");
  EXPECT_FALSE(CanDrag());
  ASSERT_TRUE(MapPlayer(*map).TapWhereTutorialPoints());
  EXPECT_EQ(map->Balance(Coins), 100);

  Tap(Bakery);  // not the hex it asks for
  EXPECT_TRUE(IsPlaying());
  EXPECT_FALSE(CanDrag());
  ExpectCompleted();
  EXPECT_EQ(map->Balance(Coins), 55);

  OpenMap(3600);
  EXPECT_FALSE(IsPlaying());
}

TEST_F(MapTutorial, AllItsTargetsAreInSightInAVeryWideWindow) {
  LaunchOptions options = Options();
  options.Size = {3840, 1040};
  OpenMap(options);
  ExpectCompleted();
}

// A finished farm shows its coins further down.
TEST_F(MapTutorial, AllItsTargetsAreInSightIfTheFirstFarmIsFinishedAndTheWindowChangesItsShapeInEachLesson) {
  constexpr glm::ivec2 Upright{540, 960}, Wide{1600, 900};
  const std::pair<glm::ivec2, glm::ivec2> shapes[] = {{Wide, Wide}, {Wide, Upright}, {Upright, Wide}};
  for (const auto& [first, other] : shapes) {
    SCOPED_TRACE(testing::Message() << first.x << " wide, then " << other.x);
    map.reset();
    std::filesystem::remove_all(File("profiles"));
    LaunchOptions options = Options();
    options.Size = first;
    map.emplace(options);
    map->FinishFarm();
    map->OpenMap();
    for (int lesson = 0; lesson < 3; ++lesson) {
      ASSERT_TRUE(map->WaitUntil([] { return bool(FindElement("MapTutorial/Pointer/Hand")); }, 10)) << lesson;
      Screen::SetSize(lesson % 2 ? first : other);
      map->Wait(0.5);
      MapPlayer(*map).TapWhereTutorialPoints();
    }
    EXPECT_TRUE(Works(Bakery));
  }
}

TEST_F(MapTutorial, ItsMessageAndPointerAreHiddenWhileAPopupIsOpen) {
  OpenMap();
  ASSERT_TRUE(MapPlayer(*map).TapWhereTutorialPoints());
  map->Wait(3);
  const auto shown = [] {
    return std::pair(bool(FindElement("MapTutorial/Message")), bool(FindElement("Pointer/Hand")));
  };
  ASSERT_EQ(shown(), std::pair(true, true));

  ASSERT_TRUE(map->Tap("Settings"));
  map->Wait(1);
  EXPECT_EQ(shown(), std::pair(false, false));

  ASSERT_TRUE(map->Tap("Settings/Close"));
  map->Wait(1);
  EXPECT_EQ(shown(), std::pair(true, true));
}

TEST_F(MapTutorial, APopupThatWasOpenBeforeItBeganCanBeClosed) {
  map.emplace(Options());
  Application::Get().GetWeb().SetNetwork(Network::Off);
  ASSERT_TRUE(map->WaitUntil([] { return static_cast<bool>(FindElement("NoInternet")); }, 30));
  Application::Get().GetWeb().SetNetwork(Network::Local);
  map->OpenMap();
  map->Wait(15);

  ASSERT_TRUE(map->Tap("NoInternet/Close"));
  map->Wait(1);
  ExpectCompleted();
}

TEST_F(MapTutorial, AKillAfterAnyTapResumesIt) {
  for (int taps = 0; taps <= 3; ++taps) {
    SCOPED_TRACE(taps);
    PlayAndKill([&] {
      for (int i = 0; i < taps; ++i) EXPECT_TRUE(MapPlayer(*map).TapWhereTutorialPoints());
    });
    OpenMap();
    ExpectCompleted();
    EXPECT_EQ(map->Balance(Coins), 55);
  }
}

TEST_F(MapTutorial, WorksIfTwoFarmsAreAlreadyFinishedAndTheCardIsOfferedOnTheNextVisit) {
  const auto isCardOffered = [] { return static_cast<bool>(FindElement("BuyCard")); };
  map.emplace(Options());
  for (int farm = 0; farm < 2; ++farm) map->FinishFarm();
  map->OpenMap();
  ExpectCompleted();
  EXPECT_FALSE(map->WaitUntil(isCardOffered, 3));

  ASSERT_TRUE(ScriptHooks::Get().FinishModule("GoToMall"));
  ASSERT_TRUE(map->WaitUntil([] { return FindElement("GameScreen") && !FindElement("LoadingScreen"); }, 30));
  ASSERT_TRUE(ScriptHooks::Get().FinishModule("GoToMap"));
  EXPECT_TRUE(map->WaitUntil(isCardOffered, 30));
}

TEST_F(MapTutorial, EndsByItselfIfThereIsNothingToCollectOrBuy) {
  PutSave("MetaMapProgressProfile",
          R"({"HexMapState": {"CurrentActiveClusterIndex": 1, "IsInitialStateWasSetup": true}})");
  OpenMap();
  EXPECT_TRUE(map->WaitUntil([&] { return !IsPlaying(); }, 3));
}

}  // namespace
}  // namespace Tidewell
