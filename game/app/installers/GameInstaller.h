#pragma once
#include "engine/ui/widgets/Joystick.h"
#include "engine/world/SceneContext.h"
#include "game/Game.h"
#include "game/foundation/cameras/CamerasDistributor.h"

namespace Tidewell {

// Base of the gameplay module's installers. Its objects are created again each time a farm or a mall is entered, and
// begin in the order of their bindings.
class BaseGameInstaller : public Component, public IInstaller {
 public:
  FIELDS(BaseGameInstaller);

 protected:
  // Binds what both modes need before their level: conditions, goals, characters, cameras.
  void InstallShared(Container& container);

 private:
  Link<CamerasDistributor> _camerasDistributor;
  Link<Joystick> _joystick;
};

// Binds the objects of a farm.
class GameInstaller : public BaseGameInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
