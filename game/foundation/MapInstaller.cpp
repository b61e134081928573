/*
 * Binds what the map module needs: conditions, the currency goal listener, ads, pools, tutorials
 * and the map's manager. MetaMapModuleManager is bound NonLazy, so it does not wait until another
 * object asks for it.
 */
#include "game/foundation/MapInstaller.h"

#include "framework/ui/PanelHelper.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/GoalListenerChangeCurrency.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/GoalsProfile.h"
#include "game/foundation/GameAdsBridge.h"
#include "game/foundation/GameAdsConfig.h"
#include "game/foundation/MonoPoolsManager.h"
#include "game/metamap/MetaMapModuleManager.h"
#include "game/tutorials/TutorialPlayStateProxy.h"
#include "game/ui/InterstitialTimerPopup.h"
#include "game/ui/MapScreen.h"

namespace Tidewell {

void MapInstaller::InstallBindings(Container& container) {
  // ---- conditions and goals; conditions are asked to the very end
  container.Bind<GameConditionsController>().DisposeOrder(-10);
  // The map binds this listener without GameGoalsController, which is found in GameInstaller.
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
