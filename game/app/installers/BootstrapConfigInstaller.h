#pragma once
#include "engine/world/SceneContext.h"
#include "game/Game.h"

namespace Tidewell {

class ConfigAssets;

// Binds the data files that every module needs.
class BootstrapConfigInstaller : public Component, public IInstaller {
 public:
  FIELDS(BootstrapConfigInstaller);
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);

 private:
  std::string _folder;  // see ConfigAssets
};

}  // namespace Tidewell
