#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

class ConfigAssets;

// Binds the data files of the gameplay module.
class GameConfigInstaller : public Component, public IInstaller {
 public:
  FIELDS(GameConfigInstaller);
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);

 private:
  std::string _folder;  // see ConfigAssets
};

}  // namespace Tidewell
