#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/metamap/ui/HexUpgradePopups.h"
#include "game/metamap/ui/MapScreen.h"

namespace Tidewell {

class CameraPositionController;
class CameraZoomController;
class ConfigAssets;
class MetaMapCameraStateProvider;

// Binds the objects of the map module. They are created again each time the map opens.
class MapInstaller : public Component, public IInstaller {
 public:
  DECLARE_FIELDS(MapInstaller);
  void InstallBindings(Container& container) override;

 private:
  Link<CameraPositionController> _cameraPositionController;
  Link<CameraZoomController> _cameraZoomController;
  Link<MetaMapCameraStateProvider> _cameraStateProvider;
};

// Binds the data files of the map module.
class MapConfigsInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);
};

// Binds the map's screen and popups.
class MapGamePanelsInstaller : public Component, public IInstaller {
 public:
  FIELDS(MapGamePanelsInstaller) {
    FIELD(_mapScreen);
    FIELD(_stockHexUpgradePopup);
    FIELD(_mallHexUpgradePopup);
  }
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<MapScreen> _mapScreen{"templates/ui/panels/MapScreen"};
  TemplateRef<StockHexUpgradePopup> _stockHexUpgradePopup{"templates/ui/panels/StockHexUpgrade"};
  TemplateRef<CoinsProducerHexUpgradePopup> _mallHexUpgradePopup{"templates/ui/panels/ProducerHexUpgrade"};
};

// Binds the map's debug menu pages.
class MapGameDebugInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
