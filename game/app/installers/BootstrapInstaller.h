#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

// Binds what lives as long as the program in either mode: saves, currencies, timers, planners. The caller binds its
// mode's progress section first, because the binding order is the order of saving, and of clearing for the next level.
void InstallSharedBootstrap(Container& container);

// Binds the objects that live as long as the program in farm mode.
class BootstrapInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
