#include "game/app/installers/MapGamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void MapGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _mapScreen, PanelParentType::Game, PanelOptions::PreloadAtStart);

  // ---- the map
}

}  // namespace Tidewell
