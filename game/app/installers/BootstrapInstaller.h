#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Tidewell {

class ConfigAssets;

// Binds what lives as long as the program in either mode: saves, currencies, timers, planners. The caller binds its
// mode's progress section first, because the binding order is the order of saving, and of clearing for the next level.
void InstallSharedBootstrap(Container& container);

// Binds the objects that live as long as the program in farm mode.
class BootstrapInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

// Binds the data files that every module needs.
class BootstrapConfigInstaller : public Component, public IInstaller {
 public:
  FIELDS(BootstrapConfigInstaller) { FIELD(_folder); }
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);

 private:
  std::string _folder;  // see ConfigAssets
};

// Binds the panels that both the farm and the map open.
class BootstrapGamePanelsInstaller : public Component, public IInstaller {
 public:
  FIELDS(BootstrapGamePanelsInstaller) {
    FIELD(_settingsPopup);
    FIELD(_interstitialTimerPopup);
  }
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<SettingsPopup> _settingsPopup{"templates/ui/panels/Settings"};
  TemplateRef<InterstitialTimerPopup> _interstitialTimerPopup{"templates/ui/panels/InterstitialTimer"};
};

}  // namespace Tidewell
