#include "game/foundation/config/PurchaseAreaConfig.h"

namespace Tidewell {

void PurchaseAreaConfig::DescribeFields(FieldList<PurchaseAreaConfig>& f) {
  CONFIG_FIELD(PaymentTime).Range(0.05, 60).Tip("seconds for the whole remaining price");
  CONFIG_FIELD(FillWithExtrasCondition).Former("_fillWithCrystalsCondition").Tip("enables paying with crystals or ads");
  CONFIG_FIELD(FillWithExtrasPopupOffset).Former("_fillWithCrystalsPopupOffset");
  CONFIG_FIELD(FillWithCrystalsCosts);
  CONFIG_FIELD(FillWithAdsCost).Range(1, 100);
  f.Check(&PurchaseAreaConfig::FindMistake);
}

int PurchaseAreaConfig::GetFillWithCrystalsCost(float purchaseAreaLeftFill) const {
  const PurchaseAreaFillWithCrystalsCost* closest = nullptr;
  for (const PurchaseAreaFillWithCrystalsCost& cost : FillWithCrystalsCosts) {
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
