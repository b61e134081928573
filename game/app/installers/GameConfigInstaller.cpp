/*
 * Registers the gameplay module's data files: three planner configs first, then one list call for
 * each game area. InstallBindings supplies the container and folder through a ConfigAssets, and
 * List passes that on to the areas.
 */
#include "game/app/installers/GameConfigInstaller.h"

#include "game/app/planners/ActionPlannerConfigs.h"
#include "game/characters/CharactersBindings.h"
#include "game/economy/boosts/BoostsBindings.h"
#include "game/farm/FarmBindings.h"
#include "game/foundation/FoundationBindings.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/goals/showme/ShowMeBindings.h"
#include "game/mall/MallBindings.h"
#include "game/tutorials/TutorialsBindings.h"

namespace Tidewell {

void GameConfigInstaller::DescribeFields(FieldList<GameConfigInstaller>& f) { FIELD(_folder); }

void GameConfigInstaller::InstallBindings(Container& container) { List(ConfigAssets(container, _folder)); }

// The mall and farm lists both run whichever mode is active. A config that only the mall's own
// objects read goes in MallInstaller::List instead.
void GameConfigInstaller::List(ConfigAssets assets) {
  assets.Add<ActionsPlannerConfig>();
  assets.Add<MallApplicationFocusActionPlannerConfig>();
  assets.Add<StartSessionActionPlannerConfig>();
  ListFoundationConfigs(assets);
  ListCharactersConfigs(assets);
  ListBoostsConfigs(assets);
  ListShowMeConfigs(assets);
  ListTutorialsConfigs(assets);
  ListMallConfigs(assets);
  ListFarmConfigs(assets);
}

}  // namespace Tidewell
