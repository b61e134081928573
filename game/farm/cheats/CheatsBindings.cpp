/*
 * Binds the level and player cheat pages, whose Construct methods take the farm finisher and the
 * player provider.
 */
#include "game/farm/cheats/CheatsBindings.h"

#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/farm/cheats/LevelCheats.h"
#include "game/farm/cheats/PlayerCheats.h"
#include "game/foundation/session/FarmFinisher.h"

namespace Tidewell {

void InstallCheats(Container& container) {
  container.Bind<LevelCheats>();
  container.Bind<PlayerCheats>();
}

}  // namespace Tidewell
