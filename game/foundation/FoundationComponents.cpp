/*
 * Registers the component types that the app is put together from: the app object, the installers
 * of its stages, cameras, triggers, navigation and small helpers. The installers are grouped by
 * stage, first the bootstrap, then the farm and then the map, and what they bind is found in their
 * own InstallBindings. The function keeps no state and takes no container.
 */
#include "game/foundation/FoundationComponents.h"

#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/app/NextLevelDataProfilesPreparer.h"
#include "game/app/QuillmoorApp.h"
#include "game/app/installers/BootstrapConfigInstaller.h"
#include "game/app/installers/BootstrapGamePanelsInstaller.h"
#include "game/app/installers/BootstrapInstaller.h"
#include "game/app/installers/GameConfigInstaller.h"
#include "game/app/installers/GameDebugInstaller.h"
#include "game/app/installers/GameInstaller.h"
#include "game/app/installers/GamePanelsInstaller.h"
#include "game/app/installers/MapConfigsInstaller.h"
#include "game/app/installers/MapGameDebugInstaller.h"
#include "game/app/installers/MapGamePanelsInstaller.h"
#include "game/app/installers/MapInstaller.h"
#include "game/app/installers/ServerInstaller.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"
#include "game/foundation/bridges/ButtonVibrationInvoker.h"
#include "game/foundation/cameras/CameraRigBrain.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/CamerasDistributor.h"
#include "game/foundation/cameras/LookAtCamera.h"
#include "game/foundation/cameras/LookAtCameraOnStart.h"
#include "game/foundation/pools/TextLabelSimplePool.h"
#include "game/foundation/session/Navigator.h"
#include "game/foundation/session/Point.h"
#include "game/foundation/session/SetupJoystickInputByConfig.h"
#include "game/foundation/util/DisableAnimationObject.h"
#include "game/foundation/util/LocalBoundsObject.h"

namespace Tidewell {

void AddFoundationComponents() {
  // The app object starts the flow: its StartGame opens the mall, and from then on it moves
  // between the farm scene and the map scene.
  ComponentRegister::Add<QuillmoorApp>();
  // The bootstrap stage holds the profiles and the services that both later stages build on, such
  // as the profile preparer that the app calls before each farm.
  ComponentRegister::Add<BootstrapInstaller, BootstrapConfigInstaller, BootstrapGamePanelsInstaller, ServerInstaller>();
  ComponentRegister::Add<GameInstaller, GameConfigInstaller, GamePanelsInstaller, GameDebugInstaller>();
  // The map has its own set of installers beside the farm's. Something needed in both modules has
  // to be bound in both, as GameAdsBridge and MonoPoolsManager are.
  ComponentRegister::Add<MapInstaller, MapConfigsInstaller, MapGamePanelsInstaller, MapGameDebugInstaller>();

  // VirtualCamera describes a view, and the brain asks it to follow its target once a frame, so
  // the two are of use together.
  ComponentRegister::Add<VirtualCamera, CameraRigBrain, CameraRigController, CamerasDistributor>();
  ComponentRegister::Add<LookAtCamera, LookAtCameraOnStart>();
  ComponentRegister::Add<Navigator, VisitorsSpawner, Point>();
  ComponentRegister::Add<CancellablePlayerTrigger, TriggerTransmitter>();
  // The first indicator holds a link to a CancellablePlayerTrigger, so that type has to be
  // registered as well.
  ComponentRegister::Add<CancellablePlayerTriggerZoneIndicator, TriggerTransmitterZoneIndicator>();
  ComponentRegister::Add<VibrationInvoker, ButtonVibrationInvoker>();
  ComponentRegister::Add<DisableAnimationObject, LocalBoundsObject, SetupJoystickInputByConfig, TextLabelSimplePool>();
}

}  // namespace Tidewell
