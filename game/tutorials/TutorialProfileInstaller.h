#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

// The tutorials of all modules share what is saved of them, so it lives as long as the program.
class TutorialProfileInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
