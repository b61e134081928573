/*
 * Registers condition kinds with BaseStaticConditionData and binds the controller through which
 * other objects observe conditions.
 */
#include "game/conditions/ConditionsBindings.h"

#include "game/conditions/GameConditionsController.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

void AddConditionsComponents() {
  // Kinds are passed as types, not as objects, so a type has to be declared by the headers above
  // before it can be listed.
  BaseStaticConditionData::AddKinds<
      CompositeConditionData, CurrenMallGoalConditionData, CurrencyAccumulatedConditionData, CollectBuffsConditionData,
      LevelsPassedConditionData, FarmLevelConditionData, ShopObjectsCountByShopZoneIdConditionData>();
}

void InstallConditions(Container& container) {
  container.Bind<GameConditionsController>().DisposeOrder(-10);  // other objects read conditions in their Dispose
}

}  // namespace Tidewell
