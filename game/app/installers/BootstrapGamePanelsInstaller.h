#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Tidewell {

// Binds the panels that both the farm and the map open.
class BootstrapGamePanelsInstaller : public Component, public IInstaller {
 public:
  FIELDS(BootstrapGamePanelsInstaller);
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<SettingsPopup> _settingsPopup{"templates/ui/panels/Settings"};
  TemplateRef<InterstitialTimerPopup> _interstitialTimerPopup{"templates/ui/panels/InterstitialTimer"};
};

}  // namespace Tidewell
