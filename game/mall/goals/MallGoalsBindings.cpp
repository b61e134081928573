#include "game/mall/goals/MallGoalsBindings.h"

#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelBindings.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalsHudButtonController.h"
#include "game/goals/GoalsPopup.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/conditions/MallLockHints.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/goals/MallShowMeKinds.h"

namespace Tidewell {

// The mall's goals popup. It is loaded as a GoalsPopup, so that the button and the planners share one loader and can't
// open it twice.
class OldGoalsPopup : public GoalsPopup {};

// The mall's goals button.
class OldGoalsHudButtonController : public GoalsHudButtonController {};

void AddMallGoalsComponents() {
  BaseStaticConditionData::AddKinds<
      AnyManagersLevelConditionData, FullyBuildingShopObjectsConditionData, ManagerLevelStaticConditionData,
      ShopLevelRangeConditionData, ShopObjectPurchasedConditionData, ShopObjectsCountByShopTypeConditionData,
      SumUpgradeStaffConditionData, UpgradePlayerCharacterConditionData, UpgradeStaffConditionData>();
  ComponentRegister::Add<OldGoalsPopup, OldGoalsHudButtonController>();
}

void InstallMallGoals(Container& container) {
  BindPanel(container, TemplateRef<GoalsPopup>("templates/mall/ui/Goals"));
  container.Bind<MallLockHints>();
  container.Bind<MallShowMeKinds>();
}

}  // namespace Tidewell
