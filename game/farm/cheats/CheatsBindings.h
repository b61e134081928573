#pragma once
#include "game/Game.h"

namespace Tidewell {

// Binds the farm's cheat pages of the debug menu.
void InstallCheats(Container& container);

}  // namespace Tidewell
