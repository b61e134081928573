/*
 * Finds the coefficient of a plot for one range of shop levels.
 */
#include "game/mall/config/ShopLevelsConfig.h"

namespace Tidewell {

float ShopLevelsRange::GetRangeCoefficientByShopOrder(BuyShopZoneId shopOrder) const {
  // The range's own entries win; the shared file is asked only after this loop finds none.
  for (const CoefficientByShopOrder& entry : RangeCoefficientsByShopOrder) {
    if (entry.ShopOrder == shopOrder) return entry.Coefficient;
  }
  if (const float* shared = PlotCoefficients->Find(shopOrder)) return *shared;
  Log::Error(Format("Cannot find range coefficient for shop order {0}", shopOrder));
  return 0;
}

}  // namespace Tidewell
