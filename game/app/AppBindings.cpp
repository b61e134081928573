/*
 * Registers the application component and the installers of the game's modules, so that scenes and
 * templates can refer to them by type. It only makes the types known; what an installer binds is
 * decided in its own class.
 */
#include "game/app/AppBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/app/NextLevelDataProfilesPreparer.h"
#include "game/app/QuillmoorApp.h"
#include "game/app/installers/BootstrapInstaller.h"
#include "game/app/installers/GameInstaller.h"
#include "game/app/installers/MallBootstrapInstaller.h"
#include "game/app/installers/MallInstaller.h"
#include "game/app/installers/MapInstaller.h"
#include "game/app/installers/ServerInstaller.h"

namespace Tidewell {

void AddAppComponents() {
  ComponentRegister::Add<QuillmoorApp>();
  // An installer that a scene names has to be in one of these lists. The mall's own installers are
  // in the separate call below.
  ComponentRegister::Add<BootstrapInstaller, BootstrapConfigInstaller, BootstrapGamePanelsInstaller, ServerInstaller,
                         GameInstaller, GameConfigInstaller, GamePanelsInstaller, GameDebugInstaller, MapInstaller,
                         MapConfigsInstaller, MapGamePanelsInstaller, MapGameDebugInstaller>();
  ComponentRegister::Add<MallBootstrapInstaller, MallInstaller, MallPanelsInstaller>();
}

}  // namespace Tidewell
