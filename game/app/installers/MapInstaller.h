#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

class CameraPositionController;
class CameraZoomController;
class MetaMapCameraStateProvider;

// Binds the objects of the map module. They are created again each time the map opens.
class MapInstaller : public Component, public IInstaller {
 public:
  FIELDS(MapInstaller);
  void InstallBindings(Container& container) override;

 private:
  Link<CameraPositionController> _cameraPositionController;
  Link<CameraZoomController> _cameraZoomController;
  Link<MetaMapCameraStateProvider> _cameraStateProvider;
};

}  // namespace Tidewell
