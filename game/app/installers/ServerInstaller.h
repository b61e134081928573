#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

// For a scene of a game that has a server. None has yet.
class ServerInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
