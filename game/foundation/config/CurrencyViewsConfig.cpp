/*
 * Looks up how a currency is shown by searching the authored list in order.
 */
#include "game/foundation/config/CurrencyViewsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

// The first matching entry wins. The pointer leads into ItemViewsData, so it must not be kept
// across changes to that vector.
const CurrencyItemViewConfigData* CurrencyViewsConfig::GetCurrencyItemViewData(
    ConsumableCurrencyTypes currencyType) const {
  for (const CurrencyItemViewConfigData& view : ItemViewsData) {
    if (view.CurrencyType == currencyType) return &view;
  }
  CoreLogger::LogError("CurrencyViewsConfig", Format("Cannot get view data for {0} currency type!", currencyType));
  return nullptr;
}

std::string CurrencyViewsConfig::GetIcon(ConsumableCurrencyTypes currencyType) const {
  const CurrencyItemViewConfigData* view = GetCurrencyItemViewData(currencyType);
  return view ? view->Icon : std::string();
}

}  // namespace Tidewell
