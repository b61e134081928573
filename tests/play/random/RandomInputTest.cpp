// Plays games with random input (RandomPlayer.h), each as a series of runs that end with a kill or a quit, and checks
// their books (Audit.h). The same seed gives the same game. A failure prints how to repeat it:
//   QUILLMOOR_RANDOM_MINUTES=30   game time of each game
//   QUILLMOOR_RANDOM_GAMES=10     more games from each start
//   QUILLMOOR_RANDOM_FIRST=17     start with that seed
//   QUILLMOOR_VERBOSE=1           print the game's log and the input, and take a picture of an unplayable game
#include <csignal>
#include <cstring>

#include "engine/EngineComponents.h"
#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/platform/AtomicFile.h"
#include "engine/world/Template.h"
#include "game/app/GameComponents.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/LimitedChild.h"
#include "tests/play/mall/AdvancedMall.h"
#include "tests/play/random/RandomRun.h"

namespace Tidewell {
namespace {

namespace fs = std::filesystem;

struct Start {
  const char* Name;
  const char* Scene;  // empty for the farm
  std::function<void(const std::string& dataFolder)> WriteSaves;
};

void PrintTo(const Start& start, std::ostream* out) { *out << start.Name; }

auto CopyOf(const char* level) {
  return [level](const std::string& dataFolder) {
    fs::copy(fs::path(Assets::Folder()) / "../benchmarks/levels" / level, dataFolder, fs::copy_options::recursive);
  };
}

void WriteRichSecondFarm(const std::string& dataFolder) {
  AtomicFile::Write(dataFolder + "/profiles/Common.json", R"({"LevelsPassedCount": {"Value": 1}})");
  AtomicFile::Write(dataFolder + "/profiles/CurrencyProfile.json",
                    R"({"CurrentGoldValue": 20000, "CurrentHardCurrencyValue": 40, "CurrentMetaCurrencyValue": 3000,
                        "CurrentCoinsCurrencyValue": 20000})");
}

const Start Starts[] = {
    {"NewFarm", "", [](const std::string&) {}},
    {"FinishedFirstFarm", "", CopyOf("farm-1")},
    {"RichSecondFarm", "", WriteRichSecondFarm},
    {"FinishedThirdFarm", "", CopyOf("farm-3")},
    {"BoughtMap", "", CopyOf("map")},
    {"NewMall", "mall", [](const std::string&) {}},
    {"HalfBuiltMall", "mall",
     [](const std::string& folder) { AdvancedMall().Money(30000).Crystals(100).Write(folder); }},
    {"FinishedFirstMall", "mall",
     [](const std::string& folder) { MallSave().Shops(9).Workers(2).Money(90000).Write(folder); }},
    {"FinishedThirdMall", "mall", CopyOf("mall-3")},
};

class RandomInput : public testing::TestWithParam<Start> {
 protected:
  RandomInput() {
    Assets::FindFolder();
    Log::SetQuiet(!std::getenv("QUILLMOOR_VERBOSE"));
    CreateAllTemplates();
  }
  ~RandomInput() override { Log::SetQuiet(false); }

  // Returns how the run that failed has ended; empty if none did.
  std::string PlayGame(int seed, int seconds) {
    // In memory, because every save is flushed.
    const TemporaryFolder folder{fs::exists("/dev/shm") ? "/dev/shm" : fs::temp_directory_path()};
    GetParam().WriteSaves(folder / "data");
    Dice dice(static_cast<std::uint32_t>(seed * std::ssize(Starts) + (&FindStart() - Starts)));
    AuditRecord record;
    for (bool isLast = false; !isLast;) {
      RandomRun::Plan plan{.Options = OptionsOfRun(folder / "data", dice, record.Totals["seconds"] == 0)};
      const double left = seconds - record.Totals["seconds"];
      plan.Seconds = std::min(left, dice.Between(0, dice.OneOf({3.0, 60.0, 200.0, 200.0, seconds / 2.0})));
      plan.IsLast = isLast = plan.Seconds == left;
      plan.KeepRecord = [&](const AuditRecord& last) {
        AtomicFile::Write(folder / "record", WriteJson(last, JsonMode::Replace));
      };
      const std::string ending = PlayRun(plan, record);
      // A kill that the run has not planned leaves no record.
      const std::optional<std::string> text = AtomicFile::Read(folder / "record");
      if (!text || !(ending.empty() || ending == strsignal(SIGKILL))) return ending;
      record = {};
      ReadJson(*text, record, JsonMode::Replace);
      fs::remove(folder / "record");
    }
    for (const auto& [what, count] : record.Totals) totals[what] += count;
    return "";
  }

  std::map<std::string, int> totals;

 private:
  static const Start& FindStart() { return *std::ranges::find(Starts, GetParam().Name, &Start::Name); }

  // Templates outlive a Host, so those that a run made would count as leaked.
  static void CreateAllTemplates() {
    const TaskScope scope("program");
    AddEngineComponents();
    AddGameComponents();
    for (const char* folder : {"templates", "scenes"})
      for (const std::string& file : Assets::List(folder, ".json")) Template::Find(file.substr(0, file.rfind('.')));
    Template::ReleaseUnused();
    Template::ForgetAll();
    Assets::Unload();
  }

  static LaunchOptions OptionsOfRun(const std::string& dataFolder, Dice& dice, bool isFirst) {
    constexpr double Hour = 3600;
    LaunchOptions options;
    options.IsHeadless = true;
    options.Scene = GetParam().Scene;
    options.Data = dataFolder;
    options.Seed = dice.Next() | 1;
    if (isFirst)
      options.Clock = DateTime::Utc(2026, 6, 15, 12).ToUnixSeconds();
    else
      options.ClockAhead = dice.OneOf({1.0, 1.0, Hour / 6, 5 * Hour, 30 * Hour, -Hour});
    return options;
  }

  static std::string PlayRun(const RandomRun::Plan& plan, const AuditRecord& record) {
    // The limit is for a hang. Even under the sanitizers, the game runs many times faster than real time.
    return RunInLimitedChild(120 + static_cast<int>(plan.Seconds), [&] {
      const int objects = Object::Count();
      RandomRun(plan, record).Play();
      constexpr int StaticSubjects = 10;  // each keeps one object from its first use on
      EXPECT_LE(Object::Count(), objects + StaticSubjects) << "objects outlive the game";
      EXPECT_EQ(TaskScope::CountAllWaits(), 0) << "tasks outlive the game";
    });
  }
};

TEST_P(RandomInput, KeepsTheGamePlayableAndItsBooksBalanced) {
  const int minutes = FromEnvironment("QUILLMOOR_RANDOM_MINUTES", 4);
  const int first = FromEnvironment("QUILLMOOR_RANDOM_FIRST", 0);
  std::string failures;  // reported at the end, because a child inherits the failures of its parent
  for (int seed = first; seed < first + FromEnvironment("QUILLMOOR_RANDOM_GAMES", 1); ++seed) {
    const std::string ending = PlayGame(seed, minutes * 60);
    if (ending.empty()) continue;
    const std::string failure = Format(
        "{0}. To repeat: QUILLMOOR_RANDOM_FIRST={1} QUILLMOOR_RANDOM_MINUTES={2} --gtest_filter=*RandomInput*/{3}\n",
        ending, seed, minutes, GetParam().Name);
    std::cout << failure;
    failures += failure;
  }
  for (const auto& [what, count] : totals) std::printf("%7d %s\n", count, what.c_str());
  EXPECT_TRUE(failures.empty()) << failures;
}

INSTANTIATE_TEST_SUITE_P(From, RandomInput, testing::ValuesIn(Starts), testing::PrintToStringParamName());

}  // namespace
}  // namespace Tidewell
