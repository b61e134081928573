/*
 * Draws two debug buttons, one for the tutorial in play and one that also takes in the queue. Each
 * press is logged before it reaches the iterator.
 */
#include "game/tutorials/TutorialCheats.h"

#include "engine/gui/Gui.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

DebugEntryResult TutorialCheats::Draw(Prefs&) {
  // Lives until the end of Draw, so both buttons belong to this column.
  const Gui::Column column;
  if (Gui::Button("Completed Current LinearTutorial")) {
    CoreLogger::Warning("Cheats", "Completed Current LinearTutorial cheat activated");
    _tutorialsIterator->CompletedThisLinearTutorial();
  }
  if (Gui::Button("Completed all detected LinearTutorial")) {
    CoreLogger::Warning("Cheats", "Completed all detected LinearTutorial cheat activated");
    _tutorialsIterator->CompletedAllDetectedLinearTutorial();
  }
  return DebugEntryResult::Nothing;
}

}  // namespace Tidewell
