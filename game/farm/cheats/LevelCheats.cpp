/*
 * Draws one button that logs a warning and then moves on to the next farm at once, without asking
 * for confirmation.
 */
#include "game/farm/cheats/LevelCheats.h"

#include "engine/gui/Gui.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/session/FarmFinisher.h"

namespace Tidewell {

DebugEntryResult LevelCheats::Draw(Prefs&) {
  if (Gui::Button("Go to next farm")) {
    CoreLogger::Warning("Cheats", "Going to next farm");
    _farmFinisher->GoToNextFarm();
  }
  return DebugEntryResult::Nothing;
}

}  // namespace Tidewell
