#include "game/foundation/config/PurchaseAreaConfig.h"

namespace Tidewell {

void PurchaseAreaConfig::DescribeFields(FieldList<PurchaseAreaConfig>& f) {
  FIELD(_paymentTime).Range(0.05, 60).Tip("seconds for the whole remaining price");
  FIELD(_fillWithExtrasCondition).Former("_fillWithCrystalsCondition").Tip("enables paying with crystals or ads");
  FIELD(_fillWithExtrasPopupOffset).Former("_fillWithCrystalsPopupOffset");
  FIELD(_fillWithCrystalsCosts);
  FIELD(_fillWithAdsCost).Range(1, 100);
  f.Check(&PurchaseAreaConfig::FindMistake);
}

int PurchaseAreaConfig::GetFillWithCrystalsCost(float purchaseAreaLeftFill) const {
  const PurchaseAreaFillWithCrystalsCost* closest = nullptr;
  for (const PurchaseAreaFillWithCrystalsCost& cost : _fillWithCrystalsCosts) {
    if (cost.MaxFillPercent < purchaseAreaLeftFill) continue;
    if (!closest || cost.MaxFillPercent < closest->MaxFillPercent) closest = &cost;
  }
  return closest ? closest->CrystalsCost : 0;
}

std::string PurchaseAreaConfig::FindMistake() const {
  const bool coversAll = std::any_of(_fillWithCrystalsCosts.begin(), _fillWithCrystalsCosts.end(),
                                     [](auto& cost) { return cost.MaxFillPercent == 1; });
  return coversAll || _fillWithCrystalsCosts.empty() ? "" : "a place of which nothing is paid yet would be free";
}

}  // namespace Tidewell
