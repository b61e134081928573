// Damages the saves or the assets of an advanced farm or mall by their structure, then runs a GameTour in a child
// process. The game may report errors and lack things; it must not crash, hang or leak. It must report a file that it
// rejects in one line, and repeat no error without end. Every third round changes a single value.
//
// New save sections, asset files, buttons and popups are picked up by themselves. A collection that is still empty
// after the tour needs an example in ExtraSaves or AdvancedMall(). A failure prints the damage and how to repeat it:
//   QUILLMOOR_DAMAGE_ROUNDS=500   more rounds
//   QUILLMOOR_DAMAGE_FIRST=17     start with that round (each has its own seed)
//   QUILLMOOR_VERBOSE=1           print the game's log
#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/saves/ProfileService.h"
#include "game/app/GameComponents.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/LimitedChild.h"
#include "tests/play/damage/GameTour.h"
#include "tests/play/damage/JsonDamage.h"
#include "tests/play/mall/AdvancedMall.h"

#include <fstream>

namespace Tidewell {
namespace {

namespace fs = std::filesystem;
using Files = std::map<std::string, JsonValue>;  // by path below the test's folder
using Complaints = std::vector<std::string>;     // the warnings and errors of a log

// The advanced game starts from these saves, with everything on the first farm bought but its last object.
const std::map<std::string, std::string> ExtraSaves = {
    {"CurrencyProfile",
     R"({"CurrentGoldValue": 50000, "CurrentHardCurrencyValue": 500, "CurrentMetaCurrencyValue": 5000,
                            "CurrentCoinsCurrencyValue": 5000, "RewardsProgress": {"Playerspeed": 1}})"},
    {"GoalsProfile", R"({"AccumulatedCurrencies": {"Money": {"Value": 1500}}})"},
    {"InappShopProfile", R"({"NotHandledPurchases": [{"ProductName": "unknown", "Payout": [{"subtype": "Crystals"}]}],
                             "InappMonthlyCardProfileData": {"LastCardBoughtDate": "2026-06-14T12:30:00Z",
                                                             "LastCardStartTime": "2026-06-14T12:00:00Z",
                                                             "LastDiscountStartDate": "2026-06-15T00:00:00Z"}})"},
    // The purchases of the first tour start a breakdown, and those of the next unlock a region.
    {"MetaMapProgressProfile", R"({"HexMapState": {"CurrentActiveAreaIndex": 2, "IsInitialStateWasSetup": true}})"},
    {"PlayerProgressProfile", R"({"MoneyStackProgress": {"Farm1/Desk1": 300},
                                  "InteractiveObjectsFillStates": {"Farm1/WheatField_storage": {"Value": 20}},
                                  "TakenProducts": {"Farm1/WheatField_storage": 1}})"},
};

JsonValue Parse(const std::string& text) {
  Problems problems;
  JsonValue value = JsonValue::Parse(text, {}, problems);
  EXPECT_THAT(problems, testing::IsEmpty()) << text;
  return value;
}

// Sets every member named `key`, at any depth. Returns how many there were.
int SetAll(JsonValue& document, const std::string& key, const JsonValue& value) {
  int count = 0;
  for (JsonValue& item : document.Items()) count += SetAll(item, key, value);
  if (!document.Find(key)) return count;
  document.Set(key, value);
  return count + 1;
}

class DamagedGame : public testing::Test {
 protected:
  // `scene` is empty for the farm.
  explicit DamagedGame(std::string scene = "")
      : advancedSaves(_savesByScene[scene]), _data(scene.empty() ? "data/" : "data/" + scene + "/"), _scene(scene) {
    Assets::FindFolder();
    for (const std::string& address : Assets::List("")) {
      if (address.find("/source/") != std::string::npos) continue;
      if (address.ends_with(".json")) {
        assets["assets/" + address] = Parse(*Assets::Read(address));
        Put("assets/" + address, *Assets::Read(address));
      } else {
        fs::create_directories(fs::path(_folder / ("assets/" + address)).parent_path());
        fs::create_symlink(Assets::PathOf(address), _folder / ("assets/" + address));
      }
    }
  }

  void SetUp() override {
    if (advancedSaves.empty()) ASSERT_NO_FATAL_FAILURE(PlayAdvancedGame());
  }

  // The game cannot know of all damage: a changed number may be one that it could have written.
  enum class Report { Optional, Required };

  // Empty if the game survives these files in place of the sound ones; otherwise how it ended.
  std::string Tour(const Files& damaged, Report report = Report::Optional) {
    fs::remove_all(_folder / "data");
    for (const auto& [path, document] : advancedSaves) Put(path, document.ToText());
    for (const auto& [path, document] : damaged) Put(path, document.ToText());
    const std::string result = InChild([](Host& host) { GameTour(host).Run(); },
                                       [&](const Complaints& log) { ExpectClearReports(damaged, log, report); });
    for (const auto& [path, document] : damaged)
      if (assets.contains(path)) Put(path, assets[path].ToText());
    return result;
  }

  void RunRounds(const Files& sound, int defaultRounds, int changesPerRound) {
    // Larger files are damaged more often.
    std::vector<const std::string*> lots;
    for (const auto& [path, document] : sound)
      lots.insert(lots.end(), 1 + std::min<std::size_t>(document.ToText(JsonLayout::Compact).size() / 400, 8), &path);

    const int first = FromEnvironment("QUILLMOOR_DAMAGE_FIRST", 0);
    const int rounds = FromEnvironment("QUILLMOOR_DAMAGE_ROUNDS", defaultRounds);
    std::size_t files = 0;
    for (int round = first; round < first + rounds; ++round) {
      std::mt19937 random(static_cast<unsigned>(round));
      Files damaged;
      std::string changes;
      for (int i = 0; i < (round % 3 == 2 ? 1 : changesPerRound); ++i) {
        const std::string& path = *lots[random() % lots.size()];
        changes +=
            "\n  " + path + ": " + DamageOneValue(damaged.try_emplace(path, sound.at(path)).first->second, random);
      }
      if (std::getenv("QUILLMOOR_VERBOSE")) std::printf("round %d%s\n", round, changes.c_str());
      EXPECT_EQ(Tour(damaged), "") << "QUILLMOOR_DAMAGE_FIRST=" << round << " QUILLMOOR_DAMAGE_ROUNDS=1" << changes;
      files += damaged.size();
    }
    std::printf("%d tours with %zu damaged files\n", rounds, files);
  }

  // Plays one tour for each case, with every member of that name in the file set to the value.
  struct Case {
    std::string File, Key, Value;
  };
  void RunCases(const std::vector<Case>& cases, Report report = Report::Optional) {
    for (const auto& [file, key, value] : cases) {
      JsonValue document = (assets.contains(file) ? assets : advancedSaves).at(file);
      ASSERT_GT(SetAll(document, key, Parse(value)), 0) << file << " has no " << key;
      EXPECT_EQ(Tour({{file, document}}, report), "") << file << ": " << key << " = " << value;
    }
  }

  virtual void WriteFirstSaves(const std::string& dataFolder) const {
    for (const auto& [section, text] : ExtraSaves)
      AtomicFile::Write(dataFolder + "/profiles/" + section + ".json", text);
    ASSERT_EQ(InChild(BuyNearlyEverything), "");
  }

  Files& advancedSaves;  // made once for all tests of a scene
  Files assets;

 private:
  void Put(const std::string& path, const std::string& text) const {
    fs::create_directories(fs::path(_folder / path).parent_path());
    std::ofstream(_folder / path) << text;
  }

  void ExpectClearReports(const Files& damaged, const Complaints& log, Report report) const {
    for (const auto& [path, document] : damaged) {
      // "data/profiles/Common.json" is named by its whole path, "assets/data/BuffConfig.json" by its address.
      const bool isConfig = path.starts_with("assets/Configs/");
      const std::string name = isConfig                      ? fs::path(path).filename().string()
                               : path.starts_with("assets/") ? path.substr(path.find('/') + 1)
                                                             : _folder / path;
      Complaints reports;
      std::ranges::copy_if(log, std::back_inserter(reports), [&](auto& line) { return line.find(name) != line.npos; });
      // The report on a configuration section is followed by the file's text.
      EXPECT_THAT(reports, testing::SizeIs(testing::Le(isConfig ? 2u : 1u))) << path;
      if (report == Report::Required || fs::exists(_folder / (path + ".damaged")))
        EXPECT_THAT(reports, testing::SizeIs(1)) << path;
    }
    std::map<std::string, int> repeats;
    constexpr int Flood = 30;  // of a warning, since the log limits errors; fewer can come from as many objects
    for (const std::string& line : log) EXPECT_NE(++repeats[line], Flood) << "times this line: " << line;
  }

  // `checkLog` is called in the child too, when the game has ended.
  std::string InChild(const std::function<void(Host&)>& play,
                      const std::function<void(const Complaints&)>& checkLog = {}) const {
    constexpr int HangSeconds = 120;  // a tour takes less than one
    return RunInLimitedChild(HangSeconds, [&] {
      Complaints log;
      Log::Listen([&log](LogLevel level, const std::string& line) {
        // Every waiting visitor of a mall causes that one.
        if (level >= LogLevel::Warning && line.find("Not implemented properly") == line.npos) log.push_back(line);
      });
      RunGame(play);
      Log::Listen({});
      if (checkLog) checkLog(log);
    });
  }

  void RunGame(const std::function<void(Host&)>& play) const {
    Log::SetQuiet(!std::getenv("QUILLMOOR_VERBOSE"));
    Assets::FindFolder(_folder / "assets");
    LaunchOptions options;
    options.IsHeadless = true;
    if (!_scene.empty()) options.Scene = _scene;
    options.AutoTap = "ConsentPlay";
    options.Data = _folder / "data";
    options.Clock = DateTime::Utc(2026, 6, 15, advancedSaves.empty() ? 12 : 13).ToUnixSeconds();
    Host host(options, {"boot", AddGameComponents});
    play(host);
  }

  void PlayAdvancedGame() {
    ASSERT_NO_FATAL_FAILURE(WriteFirstSaves(_folder / "data"));
    ASSERT_EQ(InChild([this](Host& host) { TourAndKeepSaves(host); }), "") << "without any damage";
    for (const std::string& name : AtomicFile::List(_folder / "advanced", ".json"))
      advancedSaves[_data + "profiles/" + name] = Parse(*AtomicFile::Read(_folder / ("advanced/" + name)));
    ASSERT_FALSE(advancedSaves.empty());
    for (const std::string& path : {_data + "store/ledger.json", _data + "notifications.json"})
      advancedSaves[path] = Parse(AtomicFile::Read(_folder / path).value_or(""));
  }

  static void BuyNearlyEverything(Host& host) {
    for (int frame = 0; frame < 120; ++frame) host.Frame(1 / 60.0f);
    Container& game = host.GetWorld().Scenes().front()->GetContainer();
    auto& bought = game.Get<PlayerProgressProfile>().RxBoughtObjects;
    const auto ids = game.Get<FarmLevelsConfigProviderService>().PurchasableObjectsConfig().GetKeys();
    for (std::size_t i = 0; i + 1 < ids.size(); ++i)
      if (!bought.Contains(ids[i])) bought.Add(ids[i]);
    game.Get<ProfileService>().Save();
  }

  // Keeps the saves as they are before the tour moves on to the next level.
  void TourAndKeepSaves(Host& host) const {
    GameTour tour(host);
    tour.Run([&] {
      auto& profiles = host.GetWorld().Scenes().front()->GetContainer().Get<ProfileService>();
      profiles.Save();
      profiles.WaitForDisk();
      fs::copy(_folder / (_data + "profiles"), _folder / "advanced");
    });
    EXPECT_TRUE(tour.HasSeenTheMap());
    EXPECT_THAT(tour.PressedWindowButtons(), testing::ElementsAre("CloseAd", "ConfirmPurchase", "Strip"));
    EXPECT_THAT(tour.MissedPopups(), testing::IsEmpty());
  }

  static inline std::map<std::string, Files> _savesByScene;
  const std::string _data;  // the scene's data folder
  const std::string _scene;
  TemporaryFolder _folder{fs::exists("/dev/shm") ? "/dev/shm" : fs::temp_directory_path()};
};

TEST_F(DamagedGame, DamagedSavesNeverCrashIt) { RunRounds(advancedSaves, 6, 25); }

TEST_F(DamagedGame, DamagedAssetsNeverCrashIt) { RunRounds(assets, 12, 4); }

// These are few and small, so the other tests seldom pick them.
TEST_F(DamagedGame, DamagedFilesOfTheLocalSdksNeverCrashIt) {
  Files files = assets;
  files.insert(advancedSaves.begin(), advancedSaves.end());
  std::erase_if(files, [](const auto& file) {
    const std::string& path = file.first;
    return !path.starts_with("assets/templates/local/") && !path.starts_with("data/store/") &&
           !path.ends_with("LocalStoreCatalog.json") && !path.ends_with("notifications.json");
  });
  RunRounds(files, 4, 4);
}

TEST_F(DamagedGame, DamagedFilesOfTheMapAndTheMonthlyCardNeverCrashIt) {
  const JsonValue& breakdown = advancedSaves.at("data/profiles/ActivitiesProfile.json");
  EXPECT_THAT(breakdown.ToText(), testing::HasSubstr("\"x\"")) << "no hex is broken";

  Files files = assets;
  files.insert(advancedSaves.begin(), advancedSaves.end());
  std::erase_if(files, [](const auto& file) {
    const auto isInPath = [&](const char* word) { return file.first.find(word) != std::string::npos; };
    return std::ranges::none_of(std::array{"map", "Map", "Hex", "Activities", "MonthlyCard", "InappShop"}, isInPath);
  });
  RunRounds(files, 6, 3);
}

TEST_F(DamagedGame, DamageThatOnceCrashedOrHungItDoesNotAnyMore) {
  const std::string progress = "data/profiles/PlayerProgressProfile.json";
  RunCases({
      {progress, "MarketGallery", "null"},
      {progress, "Value", "-2000000000"},
      {progress, "Value", "2147483647"},
      {"assets/data/farms/plants/Wheat.json", "$type", R"("Misspelt")"},
      {"assets/data/farms/farm1/Market.json", "ConditionData", "null"},
      {"assets/data/farms/farm1/Market.json", "_visitors", "[null]"},
      {"assets/templates/ui/panels/PlayerCharacter.json", "_capacityStatView", R"("Misspelt")"},
      {"assets/templates/market/Market.json", "_spawnPoints", "[]"},
      {"assets/templates/market/Market.json", "_visitorsPrefabs", "[]"},
      {"assets/templates/characters/VisitorBoy.json", "_model", R"("\u0000")"},
      {"assets/templates/farms/Farm1Land.json", "_fences", "[{}]"},
      {"assets/scenes/gameplay.json", "_virtualCameras", R"(["Focus", "Misspelt"])"},
      {"assets/templates/land/Scarecrow.json", "_size", "[100000, 1, 100000]"},
  });
}

TEST_F(DamagedGame, AFileThatIsRejectedOrCorrectedIsNamedInOneLine) {
  const std::string progress = "data/profiles/PlayerProgressProfile.json";
  RunCases(
      {
          {progress, "Value", R"("many")"},
          {progress, "Value", "-1"},
          {"data/store/ledger.json", "Transactions", "3"},
          {"data/notifications.json", "Pending", "3"},
          {"assets/data/LocalStoreCatalog.json", "Price", "[]"},                           // many mistakes
          {"assets/templates/ui/Panel.json", "_style", "3"},                               // the base of many templates
          {"assets/templates/ui/panels/Goals.json", "_scrollRectGoals", R"("Misspelt")"},  // a link
      },
      Report::Required);
}

class DamagedMall : public DamagedGame {
 protected:
  DamagedMall() : DamagedGame("mall") {}
  void WriteFirstSaves(const std::string& dataFolder) const override {
    MallSave save = AdvancedMall();
    for (const char* section : {"CurrencyProfile", "GoalsProfile", "InappShopProfile", "MetaMapProgressProfile"})
      save.With(section, ExtraSaves.at(section));
    save.Crystals(5000).Write(dataFolder);
  }
};

TEST_F(DamagedMall, AComponentThatHasLostAllItsFieldsDoesNotCrashIt) {
  RunCases({{"assets/templates/mall/ui/SkinsTab.json", "ScrollView", "{}"}}, Report::Required);
}

TEST_F(DamagedMall, DamagedSavesNeverCrashIt) { RunRounds(advancedSaves, 3, 25); }

TEST_F(DamagedMall, DamagedProgressOfShopsAndWarehouseNeverCrashesIt) {
  Files files;
  for (const char* section : {"OldPlayerProgressProfile", "CurrentShopProgressProfile", "StockProfile"}) {
    const std::string path = Format("data/mall/profiles/{0}.json", section);
    files[path] = advancedSaves.at(path);
  }
  RunRounds(files, 3, 15);
}

TEST_F(DamagedMall, DamagedFilesOfTheOffersAndEventsNeverCrashIt) {
  Files files = assets;
  files.insert(advancedSaves.begin(), advancedSaves.end());
  std::erase_if(files, [](const auto& file) {
    const auto isInPath = [&](const char* word) { return file.first.find(word) != std::string::npos; };
    return std::ranges::none_of(
        std::array{"ffers", "Piggy", "Offline", "InappShopProfile", "ActivitiesProfile", "vents"}, isInPath);
  });
  RunRounds(files, 3, 6);
}

TEST_F(DamagedMall, DamagedAssetsNeverCrashIt) {
  Files files = assets;
  // The tour plays the first mall and only loads the second.
  std::erase_if(files, [](const auto& file) {
    const auto isInPath = [&](const char* word) { return file.first.find(word) != std::string::npos; };
    return std::ranges::none_of(std::array{"/mall", "/store/"}, isInPath) || isInPath("/north/");
  });
  RunRounds(files, 4, 6);
}

}  // namespace
}  // namespace Tidewell
