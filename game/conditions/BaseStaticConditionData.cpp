/*
 * Builds the list of condition kinds for authored data, gathered from the shared, farm and mall
 * headers. The first call fills it, and later calls return the same list.
 */
#include "game/conditions/BaseStaticConditionData.h"

#include "game/conditions/ConditionData.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/goals/FarmLevelConditionData.h"
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

const KindList<BaseStaticConditionData>& BaseStaticConditionData::Kinds() {
  // A local static is initialized once, even if several threads call at the same time, and doesn't
  // depend on the order in which other files set up their globals.
  static const auto kinds = [] {
    KindList<BaseStaticConditionData> list;
    // A composite holds further conditions of this same base class. StockHexLevelConditionData is
    // absent because it derives from IConditionData directly and is created in code.
    list.Add<CompositeConditionData>();
    list.Add<AnyGoalConditionData>();
    list.Add<CurrenMallGoalConditionData>();
    list.Add<CurrencyAccumulatedConditionData>();
    list.Add<CollectBuffsConditionData>();
    list.Add<LevelsPassedConditionData>();
    list.Add<HexesBoughtCountConditionData>();

    list.Add<FarmLevelConditionData>();
    list.Add<GalleryAnyUpgradesConditionData>();
    list.Add<HotelClientsServedConditionData>();
    list.Add<PurchaseAreaPurchasedConditionData>();
    list.Add<ManyPurchaseAreaPurchasedConditionData>();

    list.Add<AnyManagersLevelConditionData>();
    list.Add<FullyBuildingShopObjectsConditionData>();
    list.Add<ManagerLevelStaticConditionData>();
    list.Add<ShopLevelRangeConditionData>();
    list.Add<ShopObjectPurchasedConditionData>();
    list.Add<ShopObjectsCountByShopTypeConditionData>();
    list.Add<ShopObjectsCountByShopZoneIdConditionData>();
    list.Add<SumUpgradeStaffConditionData>();
    list.Add<UpgradePlayerCharacterConditionData>();
    list.Add<UpgradeStaffConditionData>();
    return list;
  }();
  return kinds;
}

}  // namespace Tidewell
