#pragma once
#include "engine/ui/Joystick.h"
#include "engine/world/SceneContext.h"
#include "game/Game.h"
#include "game/foundation/cameras/CamerasDistributor.h"

namespace Tidewell {

// Binds the objects of the farm module. They are created again each time a farm is entered.
class GameInstaller : public Component, public IInstaller {
 public:
  FIELDS(GameInstaller);
  void InstallBindings(Container& container) override;

 private:
  Link<CamerasDistributor> _camerasDistributor;
  Link<Joystick> _joystick;
};

}  // namespace Tidewell
