/*
 * Checks the authored data in two stages and gathers the problems into one list without repeats.
 * First each file is checked on its own against the type expected of it: templates, settings,
 * sounds and texts, then the data files. After that come the rules that span several files, such
 * as those for malls, progression, store, tutorials, farms and the map. These load the files as
 * real objects, so they run only when the checks they depend on have found nothing.
 */
#include "game/app/GameData.h"

#include "engine/data/Assets.h"
#include "engine/data/ConfigRef.h"
#include "engine/ui/Styles.h"
#include "engine/world/Template.h"
#include "framework/core/config/CommonConfig.h"
#include "framework/services/ads/MaxMediatorConfig.h"
#include "framework/services/analytics/AnalyticsConfig.h"
#include "framework/services/audio/AudioConfig.h"
#include "framework/services/audio/AudioMixerAsset.h"
#include "framework/services/audio/AudioRules.h"
#include "framework/services/consent/SocialConfig.h"
#include "framework/services/localization/StringTables.h"
#include "framework/services/notifications/NotificationsConfig.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/local/LocalStoreCatalog.h"
#include "framework/ui/PanelMotion.h"
#include "game/ads/GameAdsConfig.h"
#include "game/app/installers/BootstrapInstaller.h"
#include "game/app/installers/GameInstaller.h"
#include "game/app/installers/MallBootstrapInstaller.h"
#include "game/app/installers/MallInstaller.h"
#include "game/app/installers/MapInstaller.h"
#include "game/farm/level/FarmLevelsConfig.h"
#include "game/farm/level/FarmRules.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/MallsConfig.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/level/MallRules.h"
#include "game/mall/progression/ProgressionRules.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "game/metamap/level/MapRules.h"
#include "game/store/StoreRules.h"
#include "game/tutorials/TutorialRules.h"

#include <set>

namespace Tidewell {
namespace {

// Turns a file name into a template address: "scenes/Map.json" becomes "scenes/Map". The ending is
// cut off by length without being compared, so pass only names that end in ".json".
std::string AddressOf(const std::string& file) {
  return file.substr(0, file.size() - std::string_view(".json").size());
}

Problems CheckTemplates() {
  Problems problems;
  for (const char* folder : {"scenes", "templates"}) {
    for (const std::string& file : Assets::List(folder, ".json")) {
      const Problems found = Template::Check(AddressOf(file));
      problems.insert(problems.end(), found.begin(), found.end());
    }
  }
  return problems;
}

// The sections are built with default values just to supply their names and field lists. A section
// named AudioConfig is expected at "Configs/AudioConfig.json". A new settings section needs a line
// here to have its type checked.
Problems CheckSettings() {
  DataChecker checker;
  const auto expect = [&](const ConfigSection& section) {
    checker.Expect("Configs/" + section.Name() + ".json", section.GetFields());
  };
  expect(AnalyticsConfig());
  expect(ApplicationConfig());
  expect(AudioConfig());
  expect(CommonConfig());
  expect(GameAdsConfig());
  expect(InAppConfig());
  expect(MaxMediatorConfig());
  expect(NotificationsConfig());
  expect(SocialConfig());
  expect(VibrationConfig());
  return checker.CheckAll("Configs");
}

Problems CheckSoundsAndTexts() {
  DataChecker checker;
  checker.Expect<AudioMixerAsset>("sounds");
  checker.Expect<StringTables::Table>("localization");
  Problems unreadable;  // reported by CheckSettings()
  Problems problems = CheckAudioConfig(Assets::Load<AudioConfig>("Configs/AudioConfig.json", unreadable));
  for (const char* folder : {"sounds", "localization"})
    std::ranges::copy(checker.CheckAll(folder), std::back_inserter(problems));
  return problems;
}

// Passes the checker through the same List functions that the installers offer, so a file added to
// an installer is checked without a change here.
Problems CheckData() {
  DataChecker checker;
  // The bootstrap and game installers are listed for two folders, because the mall has its own set
  // of these files.
  for (const char* folder : {"", MallDataFolder}) {
    BootstrapConfigInstaller::List(ConfigAssets(checker, folder));
    GameConfigInstaller::List(ConfigAssets(checker, folder));
  }
  MallBootstrapInstaller::List(ConfigAssets(checker, MallDataFolder));
  MallInstaller::List(ConfigAssets(checker, MallDataFolder));
  MapConfigsInstaller::List(ConfigAssets(checker));
  checker.Expect<LocalStoreCatalog>(LocalStoreCatalog::Address);
  checker.Expect<Styles>("data/ui/styles.json");
  checker.Expect<PanelMotionConfig>("data/ui/PanelMotion.json");
  // These are the files that fields refer to. Checking one file can add more of them, which is why
  // CheckGameData() repeats this function.
  for (const auto& [address, type] : NamedConfigs()) checker.Expect(address, *type);
  return checker.CheckAll("data");
}

// The scenes, and the levels that they load.
std::vector<std::string> ListPlayedTemplates() {
  // Loads and follows references without testing them, so it may run only after the files and
  // templates have passed their checks.
  std::vector<std::string> addresses;
  for (const std::string& file : Assets::List("scenes", ".json")) addresses.push_back(AddressOf(file));
  for (const LevelModel& farm : Assets::Load<LevelsConfig>("data/LevelsConfig.json").Levels)
    addresses.push_back(farm.Level.Address());
  addresses.push_back(Assets::Load<MapLevelsConfig>("data/MapLevelsConfig.json").FirstMapLevelLayout->Level.Address());
  const auto& malls = Assets::Load<MallLevelsConfig>("data/mall/MallLevelsConfig.json");
  // Level numbers start at 1 and include the last; a number with no mall is skipped.
  for (int number = 1; number <= malls.LevelsCount(); ++number) {
    const MallZoneModel* mall = malls.GetMallZonesModelByLevel(number);
    if (!mall) continue;
    addresses.push_back(mall->Environment.Address());
    for (const MallZonePrefabModel& zone : mall->Zones) {
      addresses.push_back(zone.Prefab.Address());
      // A zone can contain an area that names a further template for its stock, so that template
      // is listed too.
      if (const auto* area = Template::Find(zone.Prefab.Address())->ExampleInChildren<StockPurchaseArea>())
        addresses.push_back(area->StockPrefab().Address());
    }
  }
  for (const std::string& file : Assets::List("templates/mall/shops", ".json")) addresses.push_back(AddressOf(file));
  return addresses;
}

}  // namespace

// An empty result means that every check ran. Otherwise some of the later ones may have been
// skipped, and solving the reported problems can bring new ones to light.
Problems CheckGameData() {
  Problems problems;
  std::set<std::string> reported;
  const auto add = [&](const Problems& found) {
    for (const Problem& problem : found) {
      // A mistake in a shared template is found through every use of it, where the object may have another name.
      Problem nameless = problem;
      // Drops the first part of the path for comparison: "ShopA/Shelf/Label" and
      // "ShopB/Shelf/Label" both become "Shelf/Label", and only the first is reported, under its
      // full path. Without a slash, find() returns npos, adding 1 wraps it to 0, and nothing is
      // erased.
      nameless.Where.erase(0, nameless.Where.find('/') + 1);
      if (reported.insert(nameless.ToText()).second) problems.push_back(problem);
    }
  };
  add(CheckTemplates());
  add(CheckSettings());
  add(CheckSoundsAndTexts());
  Problems found;
  int known = 0;
  // If a pass raises the count from 10 to 12, another pass runs; if that one leaves it at 12, the
  // loop ends. Each pass checks the files anew, so only the last result is kept.
  do {  // files can reference further files
    known = NamedConfigs().Count();
    found = CheckData();
  } while (NamedConfigs().Count() > known);
  add(found);
  // Looks at the data files alone. A problem in a template does not stop here: progression and
  // farms are still checked, while the steps guarded by `problems.empty()` are skipped.
  if (!found.empty()) return problems;  // cross-file rules need valid files
  if (problems.empty())                 // the malls are built from their templates
    add(CheckMalls(Assets::Load<MallsConfig>("data/mall/MallsConfig.json"),
                   Assets::Load<MallLevelsConfig>("data/mall/MallLevelsConfig.json"),
                   Assets::Load<CommonManagersUpgradesConfig>("data/mall/CommonManagersUpgradesConfig.json")));
  add(CheckProgression(Assets::Load<PlayerExpLevelsConfig>("data/mall/PlayerExpLevelsConfig.json"),
                       Assets::Load<PlayerSkinsConfig>("data/mall/PlayerSkinsConfig.json"),
                       Assets::Load<PlayerExpRewardViewsConfig>("data/mall/PlayerExpRewardViewsConfig.json")));
  if (problems.empty()) add(CheckStore());  // it reads settings too
  if (problems.empty()) add(CheckTutorials(ListPlayedTemplates()));
  const auto& farms = Assets::Load<FarmLevelsConfig>("data/FarmLevelsConfig.json");
  add(CheckFarms(farms, Assets::Load<LevelsConfig>("data/LevelsConfig.json")));
  if (problems.empty())  // the map is built from its templates
    add(CheckMap(Assets::Load<MapLevelsConfig>("data/MapLevelsConfig.json").FirstMapLevelLayout,
                 farms.FarmLevelsCount()));
  return problems;
}

}  // namespace Tidewell
