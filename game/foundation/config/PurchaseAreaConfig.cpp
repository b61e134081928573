/*
 * Prices the unpaid rest of a purchase area in crystals from a table of upper bounds that may
 * stand in any order.
 */
#include "game/foundation/config/PurchaseAreaConfig.h"

namespace Tidewell {

int PurchaseAreaConfig::GetFillWithCrystalsCost(float purchaseAreaLeftFill) const {
  const PurchaseAreaFillWithCrystalsCost* closest = nullptr;
  for (const PurchaseAreaFillWithCrystalsCost& cost : FillWithCrystalsCosts) {
    // With bounds 0.25, 0.5 and 1, an unpaid fraction of 0.3 skips 0.25 and settles on 0.5; a
    // fraction equal to a bound still uses that entry.
    if (cost.MaxFillPercent < purchaseAreaLeftFill) continue;
    if (!closest || cost.MaxFillPercent < closest->MaxFillPercent) closest = &cost;
  }
  return closest ? closest->CrystalsCost : 0;
}

std::string PurchaseAreaConfig::FindMistake() const {
  const bool coversAll = std::any_of(FillWithCrystalsCosts.begin(), FillWithCrystalsCosts.end(),
                                     [](auto& cost) { return cost.MaxFillPercent == 1; });
  return coversAll || FillWithCrystalsCosts.empty() ? "" : "a place of which nothing is paid yet would be free";
}

}  // namespace Tidewell
