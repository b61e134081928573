#include "game/mall/goals/MallGoalsBindings.h"

#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelBindings.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/conditions/MallLockHints.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/goals/MallShowMeKinds.h"
#include "game/mall/goals/OldGoalsPopup.h"

namespace Tidewell {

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
