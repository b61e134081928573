#include "game/app/installers/MapGamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void MapGamePanelsInstaller::DescribeFields(FieldList<MapGamePanelsInstaller>& f) { FIELD(_mapScreen); }

void MapGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _mapScreen, PanelParentType::Game, PanelOptions::PreloadAtStart);

  // ---- the map
}

}  // namespace Tidewell
