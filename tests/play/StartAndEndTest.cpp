#include <SDL2/SDL.h>
#include <fcntl.h>

#include "engine/data/JsonText.h"
#include "engine/platform/FolderLock.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/app/Bootstrapper.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/app/Service.h"
#include "framework/core/saves/ProfileService.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "tests/play/PlayedGame.h"
#include "tests/play/Steering.h"
#include "tests/play/farm/PlayedFarm.h"

namespace Tidewell {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

class StartUp : public FarmTest {
 protected:
  ~StartUp() override { BuildInfo::UseText(std::nullopt); }

  static void BuildAs(const std::string& type) {
    BuildInfo::UseText(Format(R"({{"VERSION": "{0}", "BUILD_TYPE": "{1}"}})", Build::Version(), type));
  }
  static Container& Root(PlayedFarm& game) { return game.Host.GetWorld().Scenes().front()->GetContainer(); }
  static bool ShowsTheVersion(PlayedFarm& game) {
    return std::ranges::any_of(game.Host.GetWorld().Scenes().front()->FindAll<Label>(false), [](const Label* label) {
      return label->Text() == std::string("DEV ") + Build::Version();
    });
  }
};

TEST_F(StartUp, DevelopmentBuildLoadsEachServiceAfterItsRequirementsAndShowsTheVersion) {
  BuildAs("Development");
  std::string log = "\n";
  Log::Listen([&](LogLevel, const std::string& line) { log += line + "\n"; });
  PlayedFarm game(Options());
  game.Open();

  for (Service* service : Root(game).GetAll<Service>()) {
    const std::string name = TypeName(typeid(*service));
    const std::size_t started = log.find(": " + name + " started\n");
    ASSERT_NE(started, std::string::npos) << name;
    for (Service* required : service->Dependencies())
      EXPECT_LT(log.find(": " + TypeName(typeid(*required)) + " loaded with state"), started) << name;
  }
  EXPECT_TRUE(ShowsTheVersion(game));
  Log::Listen({});
}

TEST_F(StartUp, ReleaseBuildLoadsAllServicesAndOpensTheFarmWithoutTheVersion) {
  BuildAs("Release");
  PlayedFarm game(Options());
  game.Open();

  for (Service* service : Root(game).GetAll<Service>())
    EXPECT_EQ(service->State(), ServiceState::Ready) << TypeName(typeid(*service));
  EXPECT_TRUE(game.View.Look(game.Host.GetWorld()));
  EXPECT_FALSE(ShowsTheVersion(game));
}

TEST_F(StartUp, SaveProfilesManuallyWritesUnsavedChanges) {
  PlayedFarm game(Options());
  game.Open();
  auto& currencies = Root(game).Get<CurrencyProfile>();
  currencies.CurrentMetaCurrencyValue = 424242;

  game.Host.GetWorld().Scenes().front()->FindFirst<Bootstrapper>(true)->SaveProfilesManually();

  Root(game).Get<ProfileService>().WaitForDisk();
  EXPECT_THAT(AtomicFile::Read(ProfileService::GetSectionPath(currencies)).value_or(""), HasSubstr("424242"));
}

TEST_F(StartUp, PlayerIsToldOnceThatHisProgressCannotBeReadAndOnceThatItIsNotSaved) {
  Log::Listen({});
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGold)");
  std::filesystem::create_directories(File("profiles/all.newest.unfinished"));
  PlayedFarm game(Options());
  game.Open();
  Steering player(game.Host);

  player.Tap("SaveFailed/Ok");
  player.Tap("SaveUnreadable/Ok");
  player.Idle(1);
  Root(game).Get<ProfileService>().Save();
  player.Idle(2);

  EXPECT_FALSE(FindElement("SaveFailed"));
  EXPECT_FALSE(FindElement("SaveUnreadable"));
}

TEST_F(StartUp, PlayerIsSpawnedWithoutRotation) {
  PlayedFarm game(Options());
  game.Open();

  EXPECT_EQ(game.View.Player->Owner().Rotation(), glm::quat(1, 0, 0, 0));
}

TEST(ApplicationConfigTest, MissingOrRefusedAutoSaveCooldownLeavesAnIntervalOfSeveralSeconds) {
  for (const char* text : {"{}", R"({"AutoSaveCooldown": "x"})", R"({"AutoSaveCooldown": 100000})"}) {
    const auto config = New<ApplicationConfig>();
    Problems problems;

    ReadJson(JsonValue::Parse(text, {}, problems), config->GetFields(), config.Get(), JsonMode::Fill);

    EXPECT_GE(config->AutoSaveCooldown, 10) << text;
  }
}

// Appends the path of every number in `type` that loading would not clamp.
void FindUnboundedNumbers(const DataType& type, const Field* field, const std::string& path,
                          std::vector<std::string>& found) {
  const bool isNumber = type.Kind == DataKind::Integer || type.Kind == DataKind::Float ||
                        type.Kind == DataKind::Double || type.Kind == DataKind::Numbers || type.IsNumber;
  if (isNumber && !field->HasRange()) found.push_back(path);
  if (std::ranges::count(path, '.') > 8) return;  // a record that contains itself
  for (const Field& inner : type.Fields) FindUnboundedNumbers(inner.Type(), &inner, path + "." + inner.Key, found);
  if (type.Item) FindUnboundedNumbers(type.Item(), field, path, found);
}

TEST_F(StartUp, EverySavedNumberHasARangeAndNoMigrationIsNewerThanTheBuild) {
  PlayedFarm game(Options());
  game.Open();
  const auto mall = New<OldPlayerProgressProfile>();
  std::vector<ProfileSection*> sections = Root(game).GetAll<ProfileSection>();
  sections.push_back(mall.Get());

  for (ProfileSection* section : sections) {
    std::vector<std::string> unbounded;
    FindUnboundedNumbers(section->GetFields(), nullptr, section->Name(), unbounded);
    EXPECT_THAT(unbounded, IsEmpty()) << "add .Range() or .NonNegative() to these fields";
    EXPECT_LE(section->LastMigrationVersion(), VersionNumber(Build::Version())) << section->Name();
  }
}

class ExitStatus : public PlayedGame {
 protected:
  // The status; `errors` receives the standard error stream.
  int Quit(std::string& errors) {
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    const int status = Run("wait 1\nquit");
    errors = testing::internal::GetCapturedStderr();
    testing::internal::GetCapturedStdout();
    return status;
  }
};

TEST_F(ExitStatus, SecondInstanceOnADataFolderSaysSoInOneLineAndWritesNothing) {
  std::string errors;
  {
    const FolderLock firstInstance(folder / "data");
    EXPECT_NE(Quit(errors), 0);
  }
  EXPECT_THAT(errors, HasSubstr("already running"));
  EXPECT_EQ(std::ranges::count(errors, '\n'), 1);
  EXPECT_TRUE(std::filesystem::is_empty(folder / "data"));
  EXPECT_EQ(Quit(errors), 0);
}

TEST_F(ExitStatus, RunWithoutAWritableDataFolderSaysThatItIsNotSaved) {
  testing::internal::CaptureStdout();
  EXPECT_NE(Run("wait 1\nprint saved\n", {"--data", "/proc/farm"}), 0);
  EXPECT_THAT(testing::internal::GetCapturedStdout(), HasSubstr("saved = no"));
}

// Runs until it is told to end, which is done by `end`. Its log goes into a pipe, of which `end` gets the reading end.
class Ended : public PlayedGame {
 protected:
  void ExpectItSavesAtItsEnd(const std::function<void(pid_t game, int log)>& end) {
    int log[2];
    ASSERT_EQ(pipe(log), 0);
    const pid_t game = StartChild([&] {
      // The shell may have started the tests with some of them ignored.
      for (const int signal : {SIGTERM, SIGINT, SIGHUP, SIGPIPE}) std::signal(signal, SIG_DFL);
      close(log[0]);
      dup2(log[1], STDOUT_FILENO);
      EXPECT_EQ(Run("wait 1000000"), 0);
    });
    close(log[1]);
    std::string said;
    char piece[4096];
    while (said.find("ProfileSaverService loaded") == said.npos) {
      const ssize_t size = read(log[0], piece, sizeof piece);
      ASSERT_GT(size, 0);
      said.append(piece, static_cast<std::size_t>(size));
    }
    end(game, log[0]);
    while (read(log[0], piece, sizeof piece) > 0) {
    }
    EXPECT_EQ(WaitForChild(game), "");
    // Written only when the game ends or loses the focus.
    EXPECT_THAT(*AtomicFile::Read(folder / "data/profiles/Common.json"), HasSubstr(R"("PauseTime":"20)"));
    close(log[0]);
  }
};

TEST_F(Ended, ByASignalTheGameSavesFirst) {
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
    std::filesystem::remove_all(folder / "data");
    ExpectItSavesAtItsEnd([&](pid_t game, int) { kill(game, signal); });
  }
}

TEST_F(Ended, ByTheEndOfItsLogsReaderTheGameSavesFirst) {
  ExpectItSavesAtItsEnd([](pid_t, int log) {
    const int nothing = open("/dev/null", O_RDONLY);
    dup2(nothing, log);  // closes the pipe
    close(nothing);
  });
}

class EndedOnADisplay : public Ended {
 protected:
  void SetUp() override {
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    Server = StartChild([&] {
      const std::string descriptor = std::to_string(ready[1]);
      execlp("Xvfb", "Xvfb", "-displayfd", descriptor.c_str(), "-nolisten", "tcp", "-fbdir", folder.Path().c_str(),
             nullptr);
    });
    close(ready[1]);
    std::FILE* reader = fdopen(ready[0], "r");
    int display = 0;
    const bool hasStarted = std::fscanf(reader, "%d", &display) == 1;
    std::fclose(reader);
    if (!hasStarted) GTEST_SKIP() << "There is no Xvfb.";
    setenv("DISPLAY", Format(":{0}", display).c_str(), 1);
    setenv("SDL_VIDEODRIVER", "x11", 1);
    IsHeadless = false;
  }

  // Those of all programs on the display.
  static void DestroyWindows() {
    void* xlib = SDL_LoadObject("libX11.so.6");
    const auto open = reinterpret_cast<void* (*)(const char*)>(SDL_LoadFunction(xlib, "XOpenDisplay"));
    const auto root = reinterpret_cast<unsigned long (*)(void*)>(SDL_LoadFunction(xlib, "XDefaultRootWindow"));
    const auto destroy = reinterpret_cast<int (*)(void*, unsigned long)>(SDL_LoadFunction(xlib, "XDestroySubwindows"));
    const auto close = reinterpret_cast<int (*)(void*)>(SDL_LoadFunction(xlib, "XCloseDisplay"));
    void* display = open(nullptr);
    destroy(display, root(display));
    close(display);
  }

  pid_t Server = 0;
};

TEST_F(EndedOnADisplay, ByTheEndOfTheServerTheGameSavesFirst) {
  ExpectItSavesAtItsEnd([&](pid_t, int) { KillChild(Server); });
}

TEST_F(EndedOnADisplay, ByTheLossOfItsWindowTheGameSavesFirst) {
  ExpectItSavesAtItsEnd([&](pid_t, int) { DestroyWindows(); });
  KillChild(Server);
}

TEST_F(EndedOnADisplay, WithoutASoundDeviceTheGameHasBeenVisible) {
  setenv("SDL_AUDIODRIVER", "none of these", 1);
  ExpectItSavesAtItsEnd([&](pid_t game, int) {
    const auto latest = std::chrono::steady_clock::now() + std::chrono::minutes(5);
    const auto isBlack = [&] {  // the server keeps the screen in this file, after a header and the colour map
      const std::string screen = AtomicFile::Read(folder / "Xvfb_screen0").value_or("");
      return std::set<char>(screen.end() - std::ssize(screen) / 2, screen.end()).size() < 100;
    };
    while (isBlack() && std::chrono::steady_clock::now() < latest) usleep(100'000);
    EXPECT_FALSE(isBlack());
    kill(game, SIGTERM);
  });
  KillChild(Server);
}

TEST_F(ExitStatus, RunWhoseLastSaveFailedIsNotASuccess) {
  for (const char* blocked :
       {"all.newest.unfinished", "Common.json.unfinished"}) {  // the journal; a file in the background
    std::filesystem::remove_all(folder / "data");
    std::filesystem::create_directories(folder / "data/profiles/" + blocked);
    std::string errors;
    EXPECT_NE(Quit(errors), 0) << blocked;
    EXPECT_THAT(errors, HasSubstr("Can't save profile"));
  }
}

}  // namespace
}  // namespace Tidewell
