#include "game/farm/goals/FarmConditionKinds.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/conditions/kinds/GoalCondition.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/goals/FarmLevelCondition.h"
#include "game/farm/goals/FarmLevelConditionData.h"
#include "game/farm/goals/GalleryAnyUpgradesCondition.h"
#include "game/farm/goals/HotelClientsServedCondition.h"
#include "game/farm/goals/ManyPurchaseAreaPurchasedCondition.h"
#include "game/farm/goals/PurchaseAreaPurchasedCondition.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void FarmConditionKinds::AddTo(ConditionsFactory& factory) const {
  factory.Map<AnyGoalConditionData, GoalCondition>();
  factory.Map<FarmLevelConditionData, FarmLevelCondition>();
  factory.Map<GalleryAnyUpgradesConditionData, GalleryAnyUpgradesCondition>();
  factory.Map<HotelClientsServedConditionData, HotelClientsServedCondition>();
  factory.Map<PurchaseAreaPurchasedConditionData, PurchaseAreaPurchasedCondition>();
  factory.Map<ManyPurchaseAreaPurchasedConditionData, ManyPurchaseAreaPurchasedCondition>();
}

}  // namespace Tidewell
