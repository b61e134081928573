/*
 * Hooks the farm's HUD into the game in two parts: the component classes go into
 * ComponentRegister, which needs no container, and the objects that serve the HUD are bound in the
 * container that the caller passes.
 */
#include "game/farm/hud/FarmHudBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/farm/hud/DropItemHudButtonController.h"
#include "game/farm/hud/FarmLockHints.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/hud/PlayerHudButtonController.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/LevelDecorator.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/goals/GameGoalsController.h"
#include "game/ui/hud/GameHud.h"

namespace Tidewell {

void AddFarmHudComponents() {
  ComponentRegister::Add<GameScreen, DropItemHudButtonController, PlayerHudButtonController>();
}

void InstallFarmHud(Container& container) {
  // GameHud is a template over the screen class. This binding ties it to GameScreen, so swapping
  // the screen means changing both this line and the registration above.
  container.Bind<GameHud<GameScreen>>();
  container.Bind<FarmLockHints>();
}

}  // namespace Tidewell
