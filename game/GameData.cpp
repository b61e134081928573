#include "game/GameData.h"

#include "engine/data/DataChecker.h"
#include "engine/ui/Styles.h"
#include "engine/world/Template.h"
#include "framework/core/CommonConfig.h"
#include "framework/services/AudioConfig.h"
#include "framework/services/OutsideSections.h"
#include "framework/ui/PanelMotion.h"
#include "game/characters/ProductStackWithBounceConfig.h"
#include "game/characters/RandomIdleAnimationsConfig.h"
#include "game/farm/FarmGalleryConfig.h"
#include "game/farm/FarmGoalsConfig.h"
#include "game/farm/FarmPlantConfig.h"
#include "game/farm/MarketGalleryConfig.h"
#include "game/farm/PurchasableObjectsConfig.h"
#include "game/foundation/AnimationConfigs.h"
#include "game/foundation/ApplicationConfig.h"
#include "game/foundation/BootstrapConfigInstaller.h"
#include "game/foundation/ConfigAssets.h"
#include "game/foundation/CurrencyViewsConfig.h"
#include "game/foundation/GameAdsConfig.h"
#include "game/foundation/GameConfigInstaller.h"
#include "game/foundation/MapConfigsInstaller.h"
#include "game/foundation/PriceOptionViewConfig.h"
#include "game/foundation/ProductsConfig.h"
#include "game/foundation/VibrationBridge.h"

namespace Tidewell {
namespace {

void ExpectData(DataChecker& checker) {
  BootstrapConfigInstaller::List(ConfigAssets(checker));
  GameConfigInstaller::List(ConfigAssets(checker));
  MapConfigsInstaller::List(ConfigAssets(checker));

  // ---- interface
  checker.Expect<Styles>("data/ui/styles.json");
  checker.Expect<PanelMotionConfig>("data/ui/PanelMotion.json");
  checker.Expect<CurrencyViewsConfig>("data/CurrencyViewsConfig.json");
  checker.Expect<PriceOptionViewConfig>("data/PriceOptionViewConfig.json");

  // ---- characters
  checker.Expect<ProductStackWithBounceConfig>("data/characters/LoadOnBack.json");
  checker.Expect<RandomIdleAnimationsConfig>("data/characters/RandomIdle.json");
  checker.Expect<VisitorIndicatorsAnimationConfig>("data/characters/VisitorIndicators.json");

  // ---- farms
  checker.Expect<ProductsConfig>("data/farms/Products.json");
  for (const std::string farm : {"data/farms/Farm1", "data/farms/Farm2"}) {
    checker.Expect<PurchasableObjectsConfig>(farm + "Objects.json");
    checker.Expect<FarmGalleryConfig>(farm + "Gallery.json");
    checker.Expect<MarketGalleryConfig>(farm + "Market.json");
    checker.Expect<FarmGoalsConfig>(farm + "Goals.json");
  }
  checker.Expect<FarmPlantConfig>("data/farms/plants");
}

void ExpectSettings(DataChecker& checker) {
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
}

}  // namespace

Problems CheckGameData() {
  DataChecker checker;
  ExpectData(checker);
  ExpectSettings(checker);
  Problems problems = checker.CheckAll("data");
  const auto add = [&](const Problems& found) { problems.insert(problems.end(), found.begin(), found.end()); };
  add(checker.CheckAll("Configs"));
  for (const char* folder : {"scenes", "templates"})
    for (auto& file : Assets::List(folder, ".json")) add(Template::Check(file.substr(0, file.size() - 5)));
  return problems;
}

}  // namespace Tidewell
