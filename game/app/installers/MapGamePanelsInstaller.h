/*
 * Holds the template references that `InstallBindings` binds as panels, each with a default path.
 */
#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/metamap/ui/HexUpgradePopups.h"
#include "game/metamap/ui/MapScreen.h"

namespace Tidewell {

// Binds the map's screen and popups.
class MapGamePanelsInstaller : public Component, public IInstaller {
 public:
  FIELDS(MapGamePanelsInstaller);
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<MapScreen> _mapScreen{"templates/ui/panels/MapScreen"};
  TemplateRef<StockHexUpgradePopup> _stockHexUpgradePopup{"templates/ui/panels/StockHexUpgrade"};
  // The member's name says mall, but its type is the popup of coin producers and its path leads to
  // the producer template.
  TemplateRef<CoinsProducerHexUpgradePopup> _mallHexUpgradePopup{"templates/ui/panels/ProducerHexUpgrade"};
};

}  // namespace Tidewell
