#include "framework/debug/menu/DebugMenu.h"

#include <filesystem>

#include "engine/data/JsonText.h"
#include "engine/host/Host.h"
#include "engine/input/EventSystem.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/config/ConfigHelper.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/core/util/InputUtility.h"
#include "framework/debug/menu/DebugMenuOpener.h"
#include "framework/debug/menu/LogConsole.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/consent/GdprPanel.h"
#include "framework/services/sdk/UserInfo.h"
#include "framework/ui/PanelLoader.h"
#include "framework/ui/system/VersionPanel.h"
#include "game/ads/GameAdsConfig.h"
#include "game/app/GameComponents.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "tests/engine/gui/TestGui.h"
#include "tests/play/PlayedGame.h"

namespace Tidewell {
namespace {

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::Not;

// The shipped game, advanced frame by frame.
class DebugMenuTest : public ::testing::Test {
 protected:
  DebugMenuTest() {
    Log::SetQuiet(true);
    Launch();
  }
  ~DebugMenuTest() override {
    gui.reset();
    host.reset();
    BuildInfo::UseText(std::nullopt);
    Log::SetQuiet(false);
  }

  void Launch() {
    gui.reset();
    host.reset();
    LaunchOptions options;
    options.IsHeadless = true;
    options.Data = folder / "data";
    host.emplace(options, Host::Game{"boot", AddGameComponents});
    gui.emplace([this] { host->Frame(Frame); });
    WaitForModule();
  }
  void WaitForModule() {
    gui->Frames(static_cast<int>(1.5 / Frame));
    if (GdprPanel* consent = Get<PanelLoader<GdprPanel>>().GetPanel()) consent->Accept();
    gui->Frames(static_cast<int>(4 / Frame));
  }

  template <class T>
  T& Get() {
    return World::Current().Scenes().back()->GetContainer().Get<T>();
  }
  bool IsOpen() { return gui->Has("Restart"); }
  // Opens or closes foldouts until all that the menu shows are in that state, and returns how many it has toggled.
  int SetAllFoldouts(bool isOpen) {
    for (int count = 0;; ++count) {
      gui->Frames(2);
      const auto& controls = GuiContext::Current()->Controls();
      int next = -1;  // the last one, so that inner foldouts close before outer ones
      for (int i = 1; i < std::ssize(controls); ++i)
        if (controls[i - 1].Value == (isOpen ? "▶" : "▼") && controls[i].IsEnabled) next = i;
      if (next < 0) return count;
      gui->TapPoint(gui->PointOf([&] { return &GuiContext::Current()->Controls()[next]; }));
    }
  }
  std::string SavedProfiles() {
    std::string texts;
    for (ProfileSection* section : World::Current().Scenes().front()->GetContainer().GetAll<ProfileSection>())
      texts += WriteJson(section->GetFields(), dynamic_cast<void*>(section), JsonMode::Fill);
    return texts;
  }

  static constexpr float Frame = 0.02f;
  std::vector<std::string> errors;
  LogReceiver receiver{[this](LogLevel level, const std::string& line) {
    if (level >= LogLevel::Error) errors.push_back(line);
  }};
  TemporaryFolder folder;
  std::optional<Host> host;
  std::optional<TestGui> gui;
};

TEST_F(DebugMenuTest, OpensByF8VersionButtonAndThreeHeldTouches) {
  EXPECT_FALSE(IsOpen());
  gui->Press("F8");
  EXPECT_TRUE(IsOpen());
  gui->Tap("Close");
  EXPECT_FALSE(IsOpen());

  // The button lies where "Close" appears: the same tap must not close the menu again.
  gui->TapPoint(Get<VersionPanel>().Owner().Get<RectTransform>()->WorldCenter());
  EXPECT_TRUE(IsOpen());
  gui->Tap("Close");

  for (const int finger : {1, 2, 3}) gui->Touch(TouchPhase::Began, {100 * finger, 400}, finger);
  gui->Frames(static_cast<int>(1.3f / Frame));
  EXPECT_FALSE(IsOpen());
  gui->Frames(static_cast<int>(0.3f / Frame));
  EXPECT_TRUE(IsOpen());
}

TEST_F(DebugMenuTest, ShakeOpensTheMenuUnlessSwitchedOff) {
  struct Sensor : IAccelerometer {
    glm::vec3 Acceleration() const override { return Value; }
    glm::vec3 Value{0, -1, 0};
  } sensor;
  const auto device = New<Container>("device", &World::Current().Scenes().front()->GetContainer());
  device->BindInstance(sensor);
  const auto opener = device->Create<DebugMenuOpener>();
  opener->Initialize();
  const auto opensAt = [&](float sideways) {
    sensor.Value.x = sideways;
    opener->Tick();
    return IsOpen();
  };

  EXPECT_FALSE(opensAt(1.9f));
  EXPECT_TRUE(opensAt(-2.2f));
  gui->Tap("Open debug panel by shaking");
  gui->Tap("Close");
  EXPECT_FALSE(opensAt(5));
}

TEST_F(DebugMenuTest, BoundReloaderReplacesTheRestartOfTheScenes) {
  struct Reloader : IAppReloader {
    void ReloadApp() override { ++Calls; }
    int Calls = 0;
  } reloader;
  const Weak<Scene> boot(&*World::Current().Scenes().front());
  const auto platform = New<Container>("platform", &boot->GetContainer());
  platform->BindInstance(reloader);

  platform->Create<DebugMenu>()->ReloadApp();
  gui->Frames(2);

  EXPECT_EQ(reloader.Calls, 1);
  EXPECT_EQ(&*World::Current().Scenes().front(), boot.Get());
}

TEST_F(DebugMenuTest, ReleaseBuildHasNoMenu) {
  BuildInfo::UseText(Format(R"({{"VERSION": "{0}", "BUILD_TYPE": "Release"}})", BuildInfo::Version()));
  Launch();
  gui->Press("F8");

  EXPECT_EQ(GuiContext::Current(), nullptr);
  EXPECT_FALSE(World::Current().Scenes().back()->GetContainer().Has<DebugMenu>());
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(DebugMenuTest, EntriesAppearOnceInOrderOfWeightWithTheModulesFirst) {
  gui->Press("F8");
  const std::set<std::string> names{"Initialization", "Diagnostic",  "Build Info",  "Gold",
                                    "Configs",        "LevelCheats", "PlayerCheats"};
  std::vector<std::string> shown;
  for (const GuiControl& control : GuiContext::Current()->Controls())
    if ((control.IsLabel || control.Value == "off") && !control.Path.empty() && names.contains(control.Path.back()))
      shown.push_back(control.Path.back());

  EXPECT_THAT(shown, ElementsAre("Diagnostic", "Build Info", "Gold", "Configs", "LevelCheats", "PlayerCheats"));
}

TEST_F(DebugMenuTest, InitializationTabIsShownOnlyWhileAServiceIsNotReady) {
  gui->Press("F8");
  EXPECT_THAT(gui->Labels(), Not(Contains("Initialization")));

  Get<NetworkService>().Terminate();

  EXPECT_THAT(gui->Labels(), ::testing::IsSupersetOf({"Initialization", "NetworkService:", "Disabled"}));
}

TEST_F(DebugMenuTest, GeneralTabEditsTheProfileAndLeavesATemporaryMuteAlone) {
  auto& profile = Get<CommonProfile>();
  profile.Gdpr = GdprState::Applied;
  profile.Music = AudioState::TemporaryMuted;
  gui->Press("F8");

  for (const char* control : {"Gdpr/Reset", "Successfully Skip Ads", "Sounds muted", "User ID/Copy"}) gui->Tap(control);

  EXPECT_EQ(profile.Gdpr.Get(), GdprState::NotAsked);
  EXPECT_TRUE(profile.SkipAds.Get());
  EXPECT_EQ(profile.Sounds.Get(), AudioState::Muted);
  EXPECT_EQ(profile.Music.Get(), AudioState::TemporaryMuted);
  EXPECT_EQ(host->GetApplication().Clipboard(), profile.UserId);
}

TEST_F(DebugMenuTest, CheatsEmptyThePlayersHandsAndFinishAFarmWithOpenGoals) {
  auto& hands = Get<ILazyPlayerInstanceProvider>().PlayerInstance()->ProductsHolder();
  ASSERT_TRUE(hands.AddProduct("Products/Wheat"));
  gui->Press("F8");

  gui->Tap("Clear player products in hands");
  EXPECT_EQ(hands.ProductsCount(), 0);

  gui->Tap("Go to next farm");
  WaitForModule();
  EXPECT_EQ(Get<CommonProfile>().LevelsPassedCount.Get(), 1);
  EXPECT_TRUE(gui->Has("Go to next farm")) << "the new module's page has replaced the old one";
}

TEST_F(DebugMenuTest, TutorialCheatsCompleteTheCurrentTutorialAndThenAllOthers) {
  const auto& completed = Get<StepsCompletedProfile>().CompletedTutorials;
  gui->Press("F8");
  gui->Tap("TutorialCheats");

  gui->Tap("Completed Current LinearTutorial");
  EXPECT_THAT(completed, ElementsAre("farm1_first_loop"));

  gui->Tap("Completed all detected LinearTutorial");
  EXPECT_THAT(completed, Contains("farm1_upgrade"));
}

TEST_F(DebugMenuTest, OpeningAndClosingEveryFoldoutWritesNoConfigAndChangesNoSave) {
  gui->Press("F8");
  Time::SetScale(0);
  auto& common = Get<CommonProfile>();
  const auto snapshot = [&] {
    common.PlayedTimeMilliseconds = 0;  // these two count on
    common.TotalPlayTime = 0;
    return SavedProfiles();
  };
  const std::string before = snapshot();

  EXPECT_GT(SetAllFoldouts(true), 10);
  EXPECT_GT(SetAllFoldouts(false), 10);

  EXPECT_EQ(snapshot(), before);
  EXPECT_FALSE(std::filesystem::exists(ConfigHelper::PathInPersistentData()));
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(DebugMenuTest, EditedConfigSurvivesARestartUntilItIsReset) {
  const int shipped = Get<GameAdsConfig>().CrystalsReward;
  const std::string conditionId = Get<GameAdsConfig>().InterstitialActivationCondition.SystemId();
  gui->Press("F8");
  for (const char* foldout : {"Configs", "GameAdsConfig", "Interstitial activation condition"}) gui->Tap(foldout);
  gui->Type("GameAdsConfig/CrystalsReward", "77");
  gui->Type("GameAdsConfig/_targetObjectsCount", "31");
  const std::string editedId = Get<GameAdsConfig>().InterstitialActivationCondition.SystemId();
  EXPECT_NE(editedId, conditionId);

  Launch();
  EXPECT_EQ(Get<GameAdsConfig>().CrystalsReward, 77);
  EXPECT_EQ(Get<GameAdsConfig>().InterstitialActivationCondition.SystemId(), editedId);
  gui->Press("F8");
  EXPECT_TRUE(gui->Has("GameAdsConfig/CrystalsReward")) << "the foldouts are still open";

  gui->Tap("ResetCurrentConfigToDefault");
  WaitForModule();
  EXPECT_EQ(Get<GameAdsConfig>().CrystalsReward, shipped);
  EXPECT_FALSE(IsOpen());
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(DebugMenuTest, EditsOfEveryKindSurviveARestartWithAllOtherValues) {
  const auto configs = [] {
    std::string texts;
    for (ConfigSection* section : World::Current().Scenes().front()->GetContainer().GetAll<ConfigSection>())
      texts += WriteJson(section->GetFields(), dynamic_cast<void*>(section), JsonMode::Replace);
    return texts;
  };
  std::string previous = configs();
  const auto hasChanged = [&] { return std::exchange(previous, configs()) != configs(); };
  gui->Press("F8");
  for (const char* foldout : {"Configs", "Configs/Common", "Applovin", "Social", "VibrationConfig", "UIClick/...",
                              "AudioConfig", "CommonSounds", "DefaultClick", "InAppConfig"})
    gui->Tap(foldout);
  hasChanged();  // the audio page has sorted its categories

  for (const char* control :
       {"Applovin/EnableLogging", "UIClick/Nope", "DefaultClick/PitchVariation", "Add new offer/+"}) {
    gui->Tap(control);
    EXPECT_TRUE(hasChanged()) << control;
  }
  for (const auto& [field, text] : {std::pair{"HelpShiftDomain", "Grüße"},
                                    {"GdprDelay", "0,75"},
                                    {"BannerCloseColor", "#12345678"},
                                    {"DefaultClick/Sound", ""}}) {
    gui->Type(field, text);
    EXPECT_TRUE(hasChanged()) << field;
  }

  Launch();
  EXPECT_FALSE(hasChanged());
}

TEST_F(DebugMenuTest, RestartKeepsAddedCurrencyAndLeaksNoObjects) {
  const int before = Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Crystals);
  std::vector<int> objects;
  for (int round = 0; round < 3; ++round) {
    gui->Press("F8");
    gui->Type("Gold/Add crystals amount", "25");
    gui->Tap("Add crystals amount/Add");
    gui->Tap("Restart");
    WaitForModule();
    objects.push_back(Object::Count());
  }

  EXPECT_EQ(Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Crystals), before + 75);
  EXPECT_NEAR(objects[2], objects[1], objects[1] / 20);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(DebugMenuTest, RestartDuringAnAdvertisementGivesTheFocusBack) {
  Get<AdsService>().ShowRewarded({.Origin = "test"}, {}).Forget();
  gui->Frames(10);
  ASSERT_FALSE(Application::Get().HasFocus());

  Get<DebugMenu>().ReloadApp();
  WaitForModule();

  EXPECT_TRUE(Application::Get().HasFocus());
  EXPECT_EQ(Time::Scale(), 1);
  for (const bool hasFocus : {false, true}) Application::Get().SetFocus(hasFocus);  // no old listener is left
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(DebugMenuTest, ResetAllProfilesFollowedByRestartBeginsANewGame) {
  const int atStart = Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Money);
  gui->Press("F8");
  gui->Type("Gold/Add gold amount", "500");
  gui->Tap("Add gold amount/Add");
  Get<ProfileService>().Save();

  gui->Tap("Reset all profiles");
  gui->Tap("Restart");
  WaitForModule();

  EXPECT_EQ(Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Money), atStart);
}

TEST_F(DebugMenuTest, TestExceptionsAreLoggedShowThePopupAndLeaveTheMenuWorking) {
  gui->Press("F8");
  gui->Tap("Simple");
  gui->Tap("Threaded");
  EXPECT_THAT(errors, ElementsAre("Simple Exception", "Threaded Exception"));
  EXPECT_TRUE(Get<LogConsole>().IsPopupEnabled());

  gui->Tap("Copy All");
  EXPECT_THAT(host->GetApplication().Clipboard(), HasSubstr("[Error] Threaded Exception"));
  EXPECT_FALSE(IsOpen());

  gui->Press("F8");
  gui->Tap("Share All");
  const std::string path = folder / "data/SharedLogs.txt";
  EXPECT_THAT(AtomicFile::Read(path).value_or(""), HasSubstr("Simple Exception"));
  EXPECT_THAT(gui->Labels(), Contains(HasSubstr(path)));
}

TEST_F(DebugMenuTest, FullConsoleDropsItsOldestLinesAndKeepsTheNewestWhole) {
  const std::string filler(3000, '.');
  for (int i = 0; i < 2500; ++i) Log::Info(Format("<{0}>{1}", i, i % 10 == 0 ? filler : ""));
  Log::Warning("twice");
  Log::Warning("twice");

  const std::string logs = Get<LogConsole>().GetAllLogs();
  EXPECT_EQ(logs.find("<1000>"), std::string::npos);
  EXPECT_NE(logs.find("[Info] <2400>" + filler + "\n[Info] <2401>\n"), std::string::npos);
  EXPECT_TRUE(logs.ends_with("[Info] <2499>\n[Warning] twice (x2)\n"));
}

TEST_F(DebugMenuTest, WorksWhileInputIsLockedAndReleasesOneHoldPerPress) {
  const auto first = InputUtility::DisableEventSystem(), second = InputUtility::DisableEventSystem();
  gui->Press("F8");

  gui->Tap("Force dispose all input lockers");
  EXPECT_FALSE(EventSystem::Current()->IsEnabled());
  gui->Tap("Force dispose all input lockers");
  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
}

TEST_F(DebugMenuTest, MonitorModuleIsShownInItsSavedStateAfterARestart) {
  gui->Press("F8");
  gui->Tap("[FPS]/BASIC");
  gui->Tap("Restart");
  WaitForModule();

  EXPECT_THAT(gui->Labels(), ElementsAre("50 FPS"));
}

using DebugScriptTest = PlayedGame;

TEST_F(DebugScriptTest, ScriptWorksTheMenuByLabelsOnTheFarmAndOnTheMap) {
  const std::string addGold = "key F8\ntap Gold/Add gold amount\ntype 40\ntap Add gold amount/Add\nprint money\n";
  const std::string said = Play("wait 4\nprint money\n" + addGold + "tap Clear player products in hands\n" +
                                "until 1 Clearing player products\ntap Close\nfinish GoToMap\nwait 4\n" + addGold);

  const auto money = Printed(said, "money");
  EXPECT_THAT(money, ElementsAre(money.at(0), money[0] + 40, money[0] + 80));
}

TEST_F(DebugScriptTest, TapAfterAnEditThatMovesTheControlsHitsItsControl) {
  Play(
      "wait 4\nkey F8\ntap Configs\ntap InAppConfig\n"
      "tap Add new offer/+\nuntil 1 Save configs\ntap Add new offer/+\nuntil 1 Save configs\n"
      "tap Add new offer/+\nuntil 1 Save configs\n");
}

TEST_F(DebugScriptTest, RetentionEventIsSentOnceWhenThePlayedTimePassesItsThreshold) {
  PutSave("Common", R"({"PlayedTimeMilliseconds": 1790000})");
  const auto isSent = [this] {
    GameAnalyticsProfile profile;
    ReadJson(AtomicFile::Read(folder / "data/profiles/GameAnalyticsProfile.json").value(), profile, JsonMode::Fill);
    return profile.IsRetentionEventSend;
  };

  EXPECT_THAT(Play("wait 6\nquit"), Not(HasSubstr("Retention 30 min")));
  EXPECT_FALSE(isSent());
  EXPECT_THAT(Play("wait 8\nquit"), HasSubstr("Retention 30 min"));
  EXPECT_TRUE(isSent());
  EXPECT_THAT(Play("wait 8\nquit"), Not(HasSubstr("Retention 30 min")));
}

}  // namespace
}  // namespace Tidewell
