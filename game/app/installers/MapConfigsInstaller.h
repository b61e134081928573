#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

class ConfigAssets;

// Binds the data files of the map module.
class MapConfigsInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);
};

}  // namespace Tidewell
