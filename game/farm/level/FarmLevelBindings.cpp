/*
 * Hooks the farm level feature into the game in three separate steps. The scene components go into
 * the global component register, LevelDecorator is bound in the container passed in, and
 * LevelsConfig joins the list of config assets. A new component, service or config of this feature
 * needs its own entry in the matching function.
 */
#include "game/farm/level/FarmLevelBindings.h"

#include "framework/core/saves/ProfileSaverService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/Level.h"
#include "game/farm/level/LevelDecorator.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/farm/level/NearbySound.h"
#include "game/farm/level/VisitorGate.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"

namespace Tidewell {

void AddFarmLevelComponents() { ComponentRegister::Add<Level, NearbySound, VisitorGate>(); }

void InstallFarmLevel(Container& container) { container.Bind<LevelDecorator>(); }

void ListFarmLevelConfigs(ConfigAssets assets) { assets.Add<LevelsConfig>(); }

}  // namespace Tidewell
