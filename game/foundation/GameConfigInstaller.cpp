/*
 * Adds the config assets that the farm module works with, grouped by the part of the game that
 * they belong to. InstallBindings wraps the container and hands it to List, which does nothing but
 * name the assets. Configs needed as early as the bootstrap stage are listed in
 * BootstrapConfigInstaller.
 */
#include "game/foundation/GameConfigInstaller.h"

#include "game/characters/CharacterInteractionAnimationsConfig.h"
#include "game/farm/GalleryUpgradeTypeViewsConfig.h"
#include "game/farm/LevelsConfig.h"
#include "game/foundation/ActionPlannerConfigs.h"
#include "game/foundation/AnimationConfigs.h"
#include "game/foundation/CommonManagersUpgradesConfig.h"
#include "game/foundation/CommonShopObjectsConfig.h"
#include "game/foundation/ConfigAssets.h"
#include "game/foundation/JoystickInputConfig.h"
#include "game/foundation/MoneyStackConfig.h"
#include "game/foundation/MovementTooltipConfig.h"
#include "game/foundation/PlayerExpLevelsConfig.h"
#include "game/foundation/PlayerExpRewardViewsConfig.h"
#include "game/foundation/PlayerSkinsConfig.h"
#include "game/foundation/PlayerUpgradesConfig.h"
#include "game/foundation/PurchaseAreaConfig.h"
#include "game/foundation/PurchaseAreasVfxConfig.h"
#include "game/foundation/ShopVfxConfig.h"
#include "game/foundation/TutorialConfig.h"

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
  // Planner configs are split by stage: this one, ActionsPlannerConfig and
  // StartSessionActionPlannerConfig are added for the farm, while SceneSwitchActionPlannerConfig
  // comes with the bootstrap.
  assets.Add<MallApplicationFocusActionPlannerConfig>();
  assets.Add<ActionsPlannerConfig>();
  // Holds the crystal prices for filling up a purchase area; GetFillWithCrystalsCost picks the one
  // that fits what is left.
  assets.Add<PurchaseAreaConfig>();
  assets.Add<MovementTooltipConfig>();
  assets.Add<PurchaseAreasVfxConfig>();
  assets.Add<StartSessionActionPlannerConfig>();
  assets.Add<CommonManagersUpgradesConfig>();
  // The upgrade lists in this asset have to rise from step to step, which FindMistake checks.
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
