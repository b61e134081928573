#include "game/foundation/FoundationComponents.h"

#include "framework/services/AdsService.h"
#include "framework/services/AnalyticsService.h"
#include "framework/services/AudioService.h"
#include "game/characters/VisitorCharacterPositionManager.h"
#include "game/foundation/BootstrapConfigInstaller.h"
#include "game/foundation/BootstrapGamePanelsInstaller.h"
#include "game/foundation/BootstrapInstaller.h"
#include "game/foundation/ButtonVibrationInvoker.h"
#include "game/foundation/CameraRigBrain.h"
#include "game/foundation/CameraRigController.h"
#include "game/foundation/CamerasDistributor.h"
#include "game/foundation/CancellablePlayerTrigger.h"
#include "game/foundation/CancellablePlayerTriggerZoneIndicator.h"
#include "game/foundation/DisableAnimationObject.h"
#include "game/foundation/GameConfigInstaller.h"
#include "game/foundation/GameDebugInstaller.h"
#include "game/foundation/GameInstaller.h"
#include "game/foundation/GamePanelsInstaller.h"
#include "game/foundation/LocalBoundsObject.h"
#include "game/foundation/LookAtCamera.h"
#include "game/foundation/LookAtCameraOnStart.h"
#include "game/foundation/MapConfigsInstaller.h"
#include "game/foundation/MapGameDebugInstaller.h"
#include "game/foundation/MapGamePanelsInstaller.h"
#include "game/foundation/MapInstaller.h"
#include "game/foundation/Navigator.h"
#include "game/foundation/NextLevelDataProfilesPreparer.h"
#include "game/foundation/Point.h"
#include "game/foundation/QuillmoorApp.h"
#include "game/foundation/ServerInstaller.h"
#include "game/foundation/SetupJoystickInputByConfig.h"
#include "game/foundation/TextLabelSimplePool.h"
#include "game/foundation/TriggerTransmitter.h"
#include "game/foundation/TriggerTransmitterZoneIndicator.h"
#include "game/foundation/VisitorsSpawner.h"

namespace Tidewell {

void AddFoundationComponents() {
  ComponentRegister::Add<QuillmoorApp>();
  ComponentRegister::Add<BootstrapInstaller, BootstrapConfigInstaller, BootstrapGamePanelsInstaller, ServerInstaller>();
  ComponentRegister::Add<GameInstaller, GameConfigInstaller, GamePanelsInstaller, GameDebugInstaller>();
  ComponentRegister::Add<MapInstaller, MapConfigsInstaller, MapGamePanelsInstaller, MapGameDebugInstaller>();

  ComponentRegister::Add<VirtualCamera, CameraRigBrain, CameraRigController, CamerasDistributor>();
  ComponentRegister::Add<LookAtCamera, LookAtCameraOnStart>();
  ComponentRegister::Add<Navigator, VisitorsSpawner, Point>();
  ComponentRegister::Add<CancellablePlayerTrigger, TriggerTransmitter>();
  ComponentRegister::Add<CancellablePlayerTriggerZoneIndicator, TriggerTransmitterZoneIndicator>();
  ComponentRegister::Add<VibrationInvoker, ButtonVibrationInvoker>();
  ComponentRegister::Add<DisableAnimationObject, LocalBoundsObject, SetupJoystickInputByConfig, TextLabelSimplePool>();
}

}  // namespace Tidewell
