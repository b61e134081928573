/*
 * Registers the farm's condition data types with BaseStaticConditionData.
 * FarmConditionKinds::AddTo maps the same five types to conditions, so a new type belongs in both
 * lists.
 */
#include "game/farm/goals/FarmGoalsBindings.h"

#include "game/farm/goals/FarmConditionData.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

void AddFarmGoalsComponents() {
  BaseStaticConditionData::AddKinds<AnyGoalConditionData, GalleryAnyUpgradesConditionData,
                                    HotelClientsServedConditionData, PurchaseAreaPurchasedConditionData,
                                    ManyPurchaseAreaPurchasedConditionData>();
}

}  // namespace Tidewell
