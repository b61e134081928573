#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

class ConfigAssets;

// The folder under data/ whose files take the place of the farm's in mall mode.
inline constexpr const char* MallDataFolder = "mall";

// Binds the objects that live as long as the program in mall mode.
class MallBootstrapInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
  // The data files that only these objects read.
  static void List(ConfigAssets assets);
};

}  // namespace Tidewell
