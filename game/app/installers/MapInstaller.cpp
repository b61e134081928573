#include "game/app/installers/MapInstaller.h"

#include "engine/ui/RectTransform.h"
#include "game/ads/AdsBindings.h"
#include "game/conditions/ConditionsBindings.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/goals/GoalsBindings.h"
#include "game/metamap/MetaMapBindings.h"
#include "game/metamap/camera/CameraPositionController.h"
#include "game/metamap/camera/CameraZoomController.h"
#include "game/metamap/camera/MetaMapCameraStateProvider.h"
#include "game/store/StoreBindings.h"
#include "game/tutorials/TutorialsBindings.h"
#include "game/ui/GameUiBindings.h"

namespace Tidewell {

void MapInstaller::DescribeFields(FieldList<MapInstaller>& f) {
  FIELD(_cameraPositionController).Required();
  FIELD(_cameraZoomController).Required();
  FIELD(_cameraStateProvider).Required();
}

void MapInstaller::InstallBindings(Container& container) {
  InstallConditions(container);
  InstallGoalCounters(container);
  InstallAds(container);
  InstallGameUi(container);
  container.Bind<MonoPoolsManager>();
  container.Bind<WorldToUIConverter>();
  container.BindInstance(*_cameraPositionController);
  container.BindInstance(*_cameraZoomController);
  container.BindInstance(*_cameraStateProvider);
  InstallMonthlyCard(container);
  InstallMetaMap(container);
  InstallTutorials(container);
}

}  // namespace Tidewell
