/*
 * Binds the settings and interstitial timer popups under the Game panel parent, both with the
 * AsyncLoad option.
 */
#include "game/app/installers/BootstrapGamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

// A new popup needs a line here as well as a BindPanel call below.
void BootstrapGamePanelsInstaller::DescribeFields(FieldList<BootstrapGamePanelsInstaller>& f) {
  FIELD(_settingsPopup);
  FIELD(_interstitialTimerPopup);
}

void BootstrapGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _settingsPopup, PanelParentType::Game, PanelOptions::AsyncLoad);
  BindPanel(container, _interstitialTimerPopup, PanelParentType::Game, PanelOptions::AsyncLoad);
}

}  // namespace Tidewell
