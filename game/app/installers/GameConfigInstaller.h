#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

class ConfigAssets;

// Binds the data files of the farm module.
class GameConfigInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);
};

}  // namespace Tidewell
