/*
 * Creates the first map level at once and lets the map screen load on its own, so the level can
 * exist before the screen.
 */
#include "game/metamap/MetaMapModuleManager.h"

#include "framework/ui/PanelLoader.h"
#include "game/metamap/level/MapLayout.h"
#include "game/metamap/ui/MapScreen.h"

namespace Tidewell {

void MetaMapModuleManager::Construct(PanelLoader<MapScreen>& mapScreen, MapLevel::Factory& mapLevelFactory,
                                     const MapLevelsConfig& mapLevelsConfig) {
  _screen = &mapScreen;
  _mapLevelFactory = &mapLevelFactory;
  _mapLevelsConfig = &mapLevelsConfig;
}

void MetaMapModuleManager::Begin() {
  _mapLevel = _mapLevelFactory->Create(_mapLevelsConfig->FirstMapLevelPrefab());
  // Begin does not wait for the panel.
  ShowScreen().Forget();
}

void MetaMapModuleManager::Dispose() {
  // The level may never have been created or may already be gone.
  if (_mapLevel) _mapLevel->Dispose();
}

Task<> MetaMapModuleManager::ShowScreen() {
  // If loading yields no panel, nothing is shown.
  if (const auto screen = co_await _screen->LoadPanel()) screen->Show();
}

}  // namespace Tidewell
