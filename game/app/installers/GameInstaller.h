#pragma once
#include "engine/ui/Joystick.h"
#include "engine/world/SceneContext.h"
#include "game/Game.h"
#include "game/foundation/cameras/CamerasDistributor.h"

namespace Tidewell {

// What a farm consists of. Made anew for each farm, and each time the player comes back from the map.
class GameInstaller : public Component, public IInstaller {
 public:
  FIELDS(GameInstaller);
  void InstallBindings(Container& container) override;

 private:
  Link<CamerasDistributor> _camerasDistributor;
  Link<Joystick> _joystick;
};

}  // namespace Tidewell
