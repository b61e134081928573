#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

struct PurchaseAreaFillWithCrystalsCost {
  FIELDS(PurchaseAreaFillWithCrystalsCost) {
    CONFIG_FIELD(MaxFillPercent).Range(0, 1).Tip("largest unpaid fraction that this cost applies to");
    CONFIG_FIELD(CrystalsCost).Range(0, 1e9);
  }
  float MaxFillPercent = 0;
  int CrystalsCost = 0;
};

// Payment timing and alternative payment options of purchase areas.
struct PurchaseAreaConfig {
  FIELDS(PurchaseAreaConfig) {
    CONFIG_FIELD(PaymentTime).Range(0.05, 60).Tip("seconds for the whole remaining price");
    CONFIG_FIELD(FillWithExtrasCondition)
        .Former("_fillWithCrystalsCondition")
        .Tip("enables paying with crystals or ads");
    CONFIG_FIELD(FillWithExtrasPopupOffset).Former("_fillWithCrystalsPopupOffset");
    CONFIG_FIELD(FillWithCrystalsCosts);
    CONFIG_FIELD(FillWithAdsCost).Range(1, 100);
    f.Check(&PurchaseAreaConfig::FindMistake);
  }
  float PaymentTime = 2;
  std::unique_ptr<BaseStaticConditionData> FillWithExtrasCondition;
  glm::vec3 FillWithExtrasPopupOffset{0};
  std::vector<PurchaseAreaFillWithCrystalsCost> FillWithCrystalsCosts;
  int FillWithAdsCost = 1;

  // Takes the unpaid fraction (0 to 1). Uses the entry with the smallest bound not below it; 0 if there is none.
  int GetFillWithCrystalsCost(float purchaseAreaLeftFill) const;
  std::string FindMistake() const;
};

}  // namespace Tidewell
