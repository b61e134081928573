#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

// What lives as long as the program: the player's progress, money, timers, planners.
class BootstrapInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
