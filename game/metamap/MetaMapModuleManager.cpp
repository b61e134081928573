#include "game/metamap/MetaMapModuleManager.h"

#include "framework/ui/PanelLoader.h"
#include "game/metamap/ui/MapScreen.h"

namespace Tidewell {

void MetaMapModuleManager::Construct(PanelLoader<MapScreen>& screen) { _screen = &screen; }

Task<> MetaMapModuleManager::ShowScreen() {
  const auto screen = co_await _screen->LoadPanel();
  screen->Show();
}

}  // namespace Tidewell
