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
