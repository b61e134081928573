/*
 * Draws a row of debug buttons that play through VibrationService, so the player's vibration
 * setting applies to them too.
 */
#include "framework/services/vibration/VibrationDebug.h"

#include "framework/debug/editors/GUITools.h"

namespace Zolt::Core {

DebugEntryResult VibrationDebug::Draw(Prefs&) {
  const auto section = Utilities::GUITools::BeginSectionScope("Vibration");
  const Gui::Row row;
  // A new VibrationType has to be added to this list to get a button.
  for (const auto type : {VibrationType::Default, VibrationType::Pop, VibrationType::Peek, VibrationType::Nope})
    if (Gui::Button(EnumName(type))) _vibrationService->Vibrate(type);
  return DebugEntryResult::Nothing;
}

}  // namespace Zolt::Core
