#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

// Pages of the debug menu that belong to the map.
class MapGameDebugInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
