#include "game/app/installers/MapInstaller.h"

#include "framework/ui/PanelHelper.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/goals/GoalListenerChangeCurrency.h"
#include "game/conditions/goals/GoalsProfile.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/metamap/MetaMapModuleManager.h"
#include "game/metamap/ui/MapScreen.h"
#include "game/tutorials/TutorialPlayStateProxy.h"

namespace Tidewell {

void MapInstaller::InstallBindings(Container& container) {
  // ---- conditions and goals; conditions are asked to the very end
  container.Bind<GameConditionsController>().DisposeOrder(-10);
  container.Bind<GoalListenerChangeCurrency>();

  // ---- store and offers

  // ---- foundation
  container.Bind<GameAdsBridge>();
  container.Bind<MonoPoolsManager>();

  // ---- interface

  // ---- the map
  container.Bind<MetaMapModuleManager>().NonLazy();

  // ---- tutorials
  container.Bind<TutorialPlayStateProxy>();
}

}  // namespace Tidewell
