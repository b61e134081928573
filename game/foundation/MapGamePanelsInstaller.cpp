/*
 * Binds the map screen as a panel under the Game parent and has it preloaded at the start.
 */
#include "game/foundation/MapGamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"
#include "game/foundation/GameModules.h"

namespace Tidewell {

void MapGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _mapScreen, PanelParentType::Game, PanelOptions::PreloadAtStart);

  // ---- the map
}

}  // namespace Tidewell
