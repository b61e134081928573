/*
 * Looks up the crystal price for filling the rest of a purchase area.
 */
#include "game/foundation/PurchaseAreaConfig.h"

namespace Tidewell {

int PurchaseAreaConfig::GetFillWithCrystalsCost(float purchaseAreaLeftFill) const {
  const PurchaseAreaFillWithCrystalsCost* closest = nullptr;
  for (const PurchaseAreaFillWithCrystalsCost& cost : _fillWithCrystalsCosts) {
    // Keeps the smallest limit that still covers the rest. With limits 25, 50 and 100, a rest of
    // 30 takes the price of 50; above 100 nothing fits and the price is 0.
    if (cost.MaxFillPercent() < purchaseAreaLeftFill) continue;
    if (!closest || cost.MaxFillPercent() < closest->MaxFillPercent()) closest = &cost;
  }
  return closest ? closest->CrystalsCost() : 0;
}

}  // namespace Tidewell
