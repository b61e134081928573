/*
 * Supplies what sets a shop apart from other producing hexes: a single Coins indicator with its
 * controller, and level ranges that wait for the stock hex of the same region. The upgrade config
 * gives the stock level needed for a range, and the conditions controller turns it into a
 * condition.
 */
#include "game/metamap/production/ShopHex.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/ICondition.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/metamap/conditions/HexConditionData.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/hexes/BaseUpgradableHex.h"
#include "game/metamap/hexes/StockHex.h"
#include "game/metamap/production/HexProductionControllers.h"
#include "game/metamap/ui/HexIndicatorViews.h"

namespace Tidewell {

void ShopHex::DescribeFields(FieldList<ShopHex>& f) {
  f.Base<BaseUpgradableHex>();
  FIELD(_upgradesConfig).Required();
  FIELD(_indicatorView).Required();
}

void ShopHex::Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) {
  BaseCurrenciesProducerHex::Initialize(parentArea, analyticsService, hexCost);
  _indicatorView->Owner().SetActive(false);
}

Ref<IReadOnlyCondition> ShopHex::TryGetConditionForRangeUpgrade(int rangeIndex) {
  const StockHex* stockHex = ParentArea().ParentRegion().RegionStockHex();
  // Looked up before the check for a stock hex, so a range without an entry logs its error in
  // either case. With requirements of 0, 2 and 5, range 1 waits for stock level 2.
  const std::optional<int> level = _upgradesConfig->TryGetStockHexLevelRequirementForRangeUpgrade(rangeIndex);
  if (!stockHex || !level) return nullptr;
  return _conditionsController->GetCondition(StockHexLevelConditionData(stockHex->UniqueIndex(), *level));
}

Ref<IHexCurrenciesProductionController> ShopHex::GetHexCurrenciesProductionControllerInstance() {
  return New<SingleHexCurrencyProductionController>(ConsumableCurrencyTypes::Coins, *_indicatorView);
}

}  // namespace Tidewell
