/*
 * Lists the map's three panel templates as fields and binds each of them under the Game parent,
 * the screen with preloading at start and the two upgrade popups with asynchronous loading.
 */
#include "game/app/installers/MapGamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void MapGamePanelsInstaller::DescribeFields(FieldList<MapGamePanelsInstaller>& f) {
  FIELD(_mapScreen);
  FIELD(_stockHexUpgradePopup);
  FIELD(_mallHexUpgradePopup);
}

void MapGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _mapScreen, PanelParentType::Game, PanelOptions::PreloadAtStart);
  BindPanel(container, _stockHexUpgradePopup, PanelParentType::Game, PanelOptions::AsyncLoad);
  BindPanel(container, _mallHexUpgradePopup, PanelParentType::Game, PanelOptions::AsyncLoad);
}

}  // namespace Tidewell
