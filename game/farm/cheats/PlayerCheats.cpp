/*
 * Draws one button that empties the player's hands through the products holder.
 */
#include "game/farm/cheats/PlayerCheats.h"

#include "engine/gui/Gui.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

DebugEntryResult PlayerCheats::Draw(Prefs&) {
  if (Gui::Button("Clear player products in hands")) {
    CoreLogger::Warning("Cheats", "Clearing player products in hands");
    // The player may not exist yet. The press is then logged but clears nothing.
    if (auto* player = _playerInstanceProvider->PlayerInstance()) player->ProductsHolder().ClearProducts();
  }
  return DebugEntryResult::Nothing;
}

}  // namespace Tidewell
