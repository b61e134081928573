#pragma once
#include "game/app/installers/GameInstaller.h"

namespace Tidewell {

class ConfigAssets;

// Binds the objects of a mall.
class MallInstaller : public BaseGameInstaller {
 public:
  void InstallBindings(Container& container) override;
  // The data files that only these objects read.
  static void List(ConfigAssets assets);
};

// Binds the mall's screen and popups.
class MallPanelsInstaller : public BaseGamePanelsInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
