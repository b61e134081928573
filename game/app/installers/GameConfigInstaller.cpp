#include "game/app/installers/GameConfigInstaller.h"

#include "game/app/planners/ActionPlannerConfigs.h"
#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/config/CommonShopObjectsConfig.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/config/JoystickInputConfig.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/config/MovementTooltipConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/PurchaseAreaConfig.h"
#include "game/foundation/config/PurchaseAreasVfxConfig.h"
#include "game/foundation/config/TutorialConfig.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/config/ShopVfxConfig.h"

namespace Tidewell {

void GameConfigInstaller::InstallBindings(Container& container) { List(ConfigAssets(container)); }

void GameConfigInstaller::List(ConfigAssets assets) {
  // ---- foundation
  assets.Add<JoystickInputConfig>();
  assets.Add<MoneyStackConfig>();
  assets.Add<ProductsStackAnimationConfig>();
  assets.Add<TutorialConfig>();
  assets.Add<PlayerExpLevelsConfig>();
  assets.Add<CommonShopObjectsConfig>();
  assets.Add<PlayerSkinsConfig>();
  assets.Add<PlayerExpRewardViewsConfig>();
  assets.Add<ShopVfxConfig>();
  assets.Add<MallApplicationFocusActionPlannerConfig>();
  assets.Add<ActionsPlannerConfig>();
  assets.Add<PurchaseAreaConfig>();
  assets.Add<MovementTooltipConfig>();
  assets.Add<PurchaseAreasVfxConfig>();
  assets.Add<StartSessionActionPlannerConfig>();
  assets.Add<CommonManagersUpgradesConfig>();
  assets.Add<PlayerUpgradesConfig>();

  // ---- boosts

  // ---- conditions and goals

  // ---- characters
  assets.Add<CharacterInteractionAnimationsConfig>();

  // ---- the farm and its progress
  assets.Add<LevelsConfig>();
  assets.Add<GalleryUpgradeTypeViewsConfig>();

  // ---- farm simulation

  // ---- store and offers

  // ---- mall
}

}  // namespace Tidewell
