/*
 * Gathers what the foundation adds to the game in three functions: one registers component types,
 * one binds plain objects in a container and one lists config assets. They share no state and do
 * not call one another, so the caller decides when each of them runs and with which container.
 */
#include "game/foundation/FoundationBindings.h"

#include "game/foundation/bridges/ButtonVibrationInvoker.h"
#include "game/foundation/bridges/VibrationInvoker.h"
#include "game/foundation/cameras/CameraBounds.h"
#include "game/foundation/cameras/CameraRigBrain.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/CamerasDistributor.h"
#include "game/foundation/cameras/LookAtCamera.h"
#include "game/foundation/cameras/LookAtCameraOnStart.h"
#include "game/foundation/cameras/VirtualCamera.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/JoystickInputConfig.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/config/MovementTooltipConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/PurchaseAreaConfig.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/pools/SimpleObjectPool.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/scene/RotationLocker.h"
#include "game/foundation/scene/SceneSettings.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/Navigator.h"
#include "game/foundation/session/Point.h"
#include "game/foundation/session/SetupJoystickInputByConfig.h"
#include "game/foundation/util/CustomRectZone.h"
#include "game/foundation/util/DisableAnimationObject.h"
#include "game/foundation/util/LocalBoundsObject.h"

namespace Tidewell {

// The types are template arguments, so a component that is renamed or removed breaks the build
// here instead of going missing at run time.
void AddFoundationComponents() {
  ComponentRegister::Add<VibrationInvoker, ButtonVibrationInvoker>();
  ComponentRegister::Add<CameraBounds, VirtualCamera, CameraRigBrain, CameraRigController, CamerasDistributor,
                         LookAtCamera, LookAtCameraOnStart>();
  // The concrete class is listed and not SimpleObjectPool, which is a template and needs its
  // element type first.
  ComponentRegister::Add<TextLabelSimplePool>();
  ComponentRegister::Add<SceneMasksSettings, SceneShadowSettings, RotationLocker, CustomRectZone>();
  ComponentRegister::Add<Navigator, Point, SetupJoystickInputByConfig>();
  ComponentRegister::Add<DisableAnimationObject, LocalBoundsObject>();
}

// FarmFinisher sets a condition on the container: it must be able to supply PlayerProgressProfile,
// GameplayToken and FarmLevelsConfigProviderService. That ties this function to the farm module,
// as the map runs with a MapToken.
void InstallFoundation(Container& container) {
  container.Bind<MonoPoolsManager>();
  container.Bind<WorldToUIConverter>();
  container.Bind<FarmFinisher>();
}

// Takes ConfigAssets and not the container, so the caller has to wrap its container first, as the
// config installers do in InstallBindings.
void ListFoundationConfigs(ConfigAssets assets) {
  assets.Add<JoystickInputConfig>();
  assets.Add<MoneyStackConfig>();
  assets.Add<ProductsStackAnimationConfig>();
  assets.Add<PurchaseAreaConfig>();
  assets.Add<MovementTooltipConfig>();
  assets.Add<PlayerUpgradesConfig>();
}

}  // namespace Tidewell
