#include <cstring>
#include <filesystem>

#include "engine/core/FrameLoop.h"
#include "engine/data/Assets.h"
#include "engine/host/Host.h"
#include "engine/host/Script.h"
#include "engine/model/Models.h"
#include "engine/platform/AtomicFile.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

using ::testing::HasSubstr;

// A minimal scene for scripts: ground with a wall, a player, a joystick and buttons.
class ScriptTest : public ::testing::Test {
 protected:
  ScriptTest() {
    Assets::FindFolder();
    Models::Library();
    const auto shipped = std::filesystem::absolute(Assets::Folder());
    std::filesystem::create_directories(folder / "assets/scenes");
    for (const char* part : {"models", "data", "templates", "animators", "sounds"})
      std::filesystem::create_directory_symlink(shipped / part, folder / "assets/" + part);
    AtomicFile::Write(folder / "assets/scenes/stage.json", R"({ "children": {
      "Ground": { "components": { "WalkableGround": { "_size": [20, 20] } } },
      "Wall": { "position": [0, 0, 2], "components": { "Collider": { "_size": [6, 1, 0.4] }, "NavigationObstacle": {} } },
      "Player": {
        "components": {
          "ModelView": { "_model": "Player" }, "Animator": { "_graph": "person" },
          "CharacterController": { "_center": [0, 0.9, 0], "_size": [0.7, 1.8, 0.7] },
          "JoystickWalker": { "_body": ".", "_animator": "." }
        }
      },
      "Screen": {
        "components": { "Canvas": {} },
        "children": {
          "Stick": { "base": "templates/ui/Joystick" },
          "Bell": {
            "base": "templates/ui/SmallButton",
            "components": { "RectTransform": { "_anchor": "BottomRight" }, "SoundButton": { "_button": ".", "_sound": "sounds/coin-1.ogg" } }
          },
          "Hidden": { "base": "templates/ui/SmallButton", "components": { "RectTransform": { "_anchor": "TopLeft" } } },
          "Cover": { "components": { "RectTransform": { "_anchor": "TopLeft", "_size": [300, 300] }, "Box": {} } }
        }
      }
    } })");
  }
  ~ScriptTest() override {
    ScriptHooks::Get() = {};
    Assets::FindFolder();
  }

  struct Result {
    int status;
    std::string said, complained;
  };
  Result Play(const std::string& script, std::vector<std::string> more = {}) {
    AtomicFile::Write(folder / "script", script);
    std::vector<std::string> words = {"--headless", "--size",          "216x468",  "--data",         folder / "data",
                                      "--assets",   folder / "assets", "--script", folder / "script"};
    words.insert(words.end(), more.begin(), more.end());
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    const int status = Host::Run(words, {"stage", [] {}});
    return {status, testing::internal::GetCapturedStdout(), testing::internal::GetCapturedStderr()};
  }
  // For tests that drive the Host themselves. Its clock begins at 0.
  LaunchOptions Options() const {
    Assets::FindFolder(folder / "assets");
    LaunchOptions options;
    options.IsHeadless = true;
    options.Data = folder / "data";
    options.Clock = 0;
    return options;
  }
  TemporaryFolder folder;
};

TEST_F(ScriptTest, EveryCommandHasItsEffect) {
  std::string finished;
  std::vector<std::string> events;
  auto& hooks = ScriptHooks::Get();
  hooks.FinishModule = [&](const std::string& result) { return finished = result, result == "GoToMap"; };
  hooks.Values["hour"] = [] { return std::to_string(Time::UtcNow().Hour()); };
  hooks.Values["focus"] = [] { return std::string(Application::Get().HasFocus() ? "yes" : "no"); };
  const Result result = Play(
      "# comments and empty lines don't count\n\n"
      "print hour\nclock 7200\nprint hour\n"
      "focus lost\nprint focus\nfocus gained\nprint focus\nnetwork off\nnetwork on\n"
      "walk 0 4\nprint player\nstick 1 0 0.5\nprint player\n"
      "record " +
          folder / "heard.wav" +
          "\ntap Screen/Bell\ntap 108 234\nwait 1.5\nrecord off\n"
          "shot " +
          folder / "seen.png" +
          "\nprint drawcalls\nprint objects\nprint tasks\nprint bytes\n"
          "finish GoToMap\nquit\nprint never\n",
      {"--clock", "2026-06-15T12:00:00Z"});
  EXPECT_EQ(result.status, 0) << result.complained;
  EXPECT_THAT(result.said, HasSubstr("hour = 12\nhour = 14\nfocus = no\nfocus = yes\n"));
  float x = 0, z = 0, laterX = 0, laterZ = 0;
  const char* places = strstr(result.said.c_str(), "player = ");
  ASSERT_TRUE(places);
  ASSERT_EQ(std::sscanf(places, "player = %f %f\nplayer = %f %f", &x, &z, &laterX, &laterZ), 4) << result.said;
  EXPECT_LT(std::hypot(x, z - 4), 0.5) << "around the wall";
  EXPECT_NEAR(laterX - x, 0.5 * 4.5, 0.2);
  EXPECT_NEAR(laterZ, z, 0.05);
  EXPECT_EQ(finished, "GoToMap");

  const std::string picture = AtomicFile::Read(folder / "seen.png").value_or("");
  EXPECT_TRUE(picture.starts_with("\x89PNG"));
  const std::string sound = AtomicFile::Read(folder / "heard.wav").value_or("");
  EXPECT_TRUE(sound.starts_with("RIFF"));
  EXPECT_TRUE(std::any_of(sound.begin() + 100, sound.end(), [](signed char sample) { return std::abs(sample) > 10; }))
      << "the bell";
}

TEST_F(ScriptTest, PrintFramesCoversOnlyTheFramesSinceTheLastOne) {
  const Result result = Play("wait 2\nprint frames\nwait 2\nprint frames\nwait 0.5\nprint frames\n");
  EXPECT_THAT(result.said, testing::ContainsRegex("count=0\n.*count=1(19|20|21) .*\n.*count=(29|30|31) logic-median="));
}

TEST_F(ScriptTest, FailingCommandExitsWithStatusOneAndOneLineMessage) {
  struct Case {
    const char *script, *complaint;
  };
  for (const Case& one :
       std::initializer_list<Case>{{"wait 1\njump 3", "script:2: there is no command \"jump\""},
                                   {"wait", "script:1: \"wait\" is not how wait is written"},
                                   {"wait long", "is not how wait is written"},
                                   {"stick 1 0", "is not how stick is written"},
                                   {"until 0.5 rain", "script:1: until 0.5 rain: the log never said so"},
                                   {"tap Nobody", "script:1: tap Nobody: nothing of that name can be seen"},
                                   {"tap Hidden", "it can be seen, but a tap doesn't reach it"},
                                   {"walk 50 50", "the player got no further than"},
                                   {"print weather", "nothing has that name now"},
                                   {"focus maybe", "it is lost or gained"},
                                   {"finish GoToMoon", "no running module ends with that"},
                                   {"shot /nowhere/picture.png", "no picture could be taken"},
                                   {"record /nowhere/sound.wav", "the file can't be written"}}) {
    const Result result = Play(one.script);
    EXPECT_EQ(result.status, 1) << one.script;
    EXPECT_THAT(result.complained, HasSubstr(one.complaint));
    EXPECT_THAT(result.complained.substr(0, result.complained.size() - 1), testing::Not(HasSubstr("\n\n")));
  }
}

TEST_F(ScriptTest, UnknownSceneEndsTheRunWithoutMakingAFolderForIt) {
  std::filesystem::create_directory(folder / "data");
  for (const char* scene : {"stagge", "..", "../outside", "../scenes/stage"}) {
    const Result result = Play("", {"--scene", scene});
    EXPECT_EQ(result.status, 2) << scene;
    EXPECT_THAT(result.complained, HasSubstr(scene));
  }
  EXPECT_TRUE(std::filesystem::is_empty(folder / "data"));
  EXPECT_FALSE(std::filesystem::exists(folder / "outside"));
}

TEST_F(ScriptTest, HelpIsPrintedWhateverTheOtherOptions) {
  const Result result = Play("", {"--help"});
  EXPECT_EQ(result.status, 0);
  EXPECT_THAT(result.said, testing::StartsWith("usage:"));
}

TEST_F(ScriptTest, KillEndsTheProcessWithSigkill) {
  EXPECT_TRUE(IsKilledInChild([&] { Play("wait 0.1\nkill\n"); }));
}

TEST_F(ScriptTest, ClockOptionGoesOnFromTheEndOfTheLastRun) {
  ScriptHooks::Get().Values["minute"] = [] { return std::to_string(int(Time::UtcNow().ToUnixSeconds() / 60)); };
  const auto minute = [&](const std::string& script, std::vector<std::string> more = {}) {
    return std::stoi(Play(script + "print minute\n", std::move(more)).said.substr(9));
  };
  const int first = minute("clock 864000\n");
  EXPECT_NEAR(minute("", {"--clock", "+3600"}), first + 60, 1);
}

TEST_F(ScriptTest, SleepsThatCannotBeSavedPassOnlyWithTheNextRestartOrRun) {
  constexpr double Hour = 3600;
  auto host = std::make_unique<Host>(Options(), Host::Game{"stage", [] {}});
  bool canSave = false;
  host->GetApplication().SaveProgress = [&] { return canSave; };
  const auto hourAfter = [&](double hours) {
    host->MoveClockAhead(hours * Hour);
    host->Frame(0.1f);
    return std::round(Time::UtcNow().ToUnixSeconds() / Hour);
  };
  EXPECT_EQ(hourAfter(8), 0);
  EXPECT_EQ(hourAfter(4), 0);
  EXPECT_EQ(hourAfter(-2), 0) << "the clock was wrong when the machine woke up";
  canSave = true;
  EXPECT_EQ(hourAfter(0), 0) << "no restart in the middle of the game";
  host->GetApplication().Restart();
  EXPECT_EQ(hourAfter(0), 10);
  EXPECT_EQ(hourAfter(-1), 9) << "the game's clock follows one that is set back";
  EXPECT_EQ(hourAfter(1), 10);

  canSave = false;
  EXPECT_EQ(hourAfter(3), 10);
  host.reset();
  LaunchOptions next = Options();
  next.Clock.reset();
  next.ClockAhead = Hour;
  host = std::make_unique<Host>(next, Host::Game{"stage", [] {}});
  EXPECT_EQ(hourAfter(0), 14);
}

TEST_F(ScriptTest, ComponentsThatARestartDestroysHearNoMoreEvents) {
  struct Listener : Component {
    Subscription FocusChanged;
  };
  Host host(Options(), {"stage", [] {}});
  Application& application = host.GetApplication();
  int heard = 0;
  host.GetWorld().Scenes().front()->Create("Listener")->Add<Listener>().FocusChanged =
      application.FocusChanged.Subscribe([&](bool) { ++heard; });
  const Subscription losesFocus = FrameLoop::Get().EveryUpdate.Subscribe([&] { application.SetFocus(false); });

  application.Restart();
  host.Frame(0.1f);

  ASSERT_FALSE(application.HasFocus());
  EXPECT_EQ(heard, 0);
}

}  // namespace
}  // namespace Engine
