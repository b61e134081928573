/*
 * Tells the data checker which files the game expects and which config type each one belongs to.
 * The three installers first list their own assets, then the remaining files are named one by one,
 * grouped by area. A data file that no installer lists has to be added here to be covered.
 */
#include "game/GameData.h"

#include "engine/ui/Styles.h"
#include "framework/ui/PanelMotion.h"
#include "game/characters/ProductStackWithBounceConfig.h"
#include "game/characters/RandomIdleAnimationsConfig.h"
#include "game/farm/FarmGalleryConfig.h"
#include "game/farm/FarmGoalsConfig.h"
#include "game/farm/FarmPlantConfig.h"
#include "game/farm/MarketGalleryConfig.h"
#include "game/farm/PurchasableObjectsConfig.h"
#include "game/foundation/AnimationConfigs.h"
#include "game/foundation/BootstrapConfigInstaller.h"
#include "game/foundation/ConfigAssets.h"
#include "game/foundation/CurrencyViewsConfig.h"
#include "game/foundation/GameConfigInstaller.h"
#include "game/foundation/MapConfigsInstaller.h"
#include "game/foundation/PriceOptionViewConfig.h"
#include "game/foundation/ProductsConfig.h"

namespace Tidewell {

void ExpectGameData(DataChecker& checker) {
  // Each installer names its own files through a ConfigAssets built on the checker, so they are
  // not repeated below.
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
  // The prefix is joined to each file name: data/farms/Farm1 and Objects.json give
  // data/farms/Farm1Objects.json. The loop variable is a std::string because two literals cannot
  // be joined with +. A further farm needs its prefix here and all four files.
  for (const std::string farm : {"data/farms/Farm1", "data/farms/Farm2"}) {
    checker.Expect<PurchasableObjectsConfig>(farm + "Objects.json");
    checker.Expect<FarmGalleryConfig>(farm + "Gallery.json");
    checker.Expect<MarketGalleryConfig>(farm + "Market.json");
    checker.Expect<FarmGoalsConfig>(farm + "Goals.json");
  }
  // Stands outside the loop because both farms share it; unlike the other paths here, it has no
  // .json ending.
  checker.Expect<FarmPlantConfig>("data/farms/plants");
}

}  // namespace Tidewell
