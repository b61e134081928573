#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

// What the map consists of. Made anew each time the map opens.
class MapInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
