#include "game/GameData.h"

#include "engine/ui/Styles.h"
#include "engine/world/Template.h"
#include "framework/ui/PanelMotion.h"
#include "game/foundation/BootstrapConfigInstaller.h"
#include "game/foundation/ConfigAssets.h"
#include "game/foundation/ConfigRef.h"
#include "game/foundation/GameConfigInstaller.h"
#include "game/foundation/MapConfigsInstaller.h"

namespace Tidewell {
namespace {

Problems CheckTemplates() {
  Problems problems;
  for (const char* folder : {"scenes", "templates"}) {
    for (const std::string& file : Assets::List(folder, ".json")) {
      const Problems found = Template::Check(file.substr(0, file.size() - std::string_view(".json").size()));
      problems.insert(problems.end(), found.begin(), found.end());
    }
  }
  return problems;
}

Problems CheckConfiguration() {
  DataChecker checker;
  BootstrapConfigInstaller::List(ConfigAssets(checker));
  GameConfigInstaller::List(ConfigAssets(checker));
  MapConfigsInstaller::List(ConfigAssets(checker));
  checker.Expect<Styles>("data/ui/styles.json");
  checker.Expect<PanelMotionConfig>("data/ui/PanelMotion.json");
  for (const auto& [address, type] : NamedConfigs()) checker.Expect(address, *type);
  return checker.CheckAll();
}

}  // namespace

Problems CheckGameData() {
  Problems problems = CheckTemplates();
  // Files name further files.
  int known = 0;
  Problems found;
  do {
    known = NamedConfigs().Count();
    found = CheckConfiguration();
  } while (NamedConfigs().Count() > known);
  problems.insert(problems.end(), found.begin(), found.end());
  return problems;
}

}  // namespace Tidewell
