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
class PurchaseAreaConfig {
 public:
  FIELDS(PurchaseAreaConfig);
  float PaymentTime() const { return _paymentTime; }
  const BaseStaticConditionData* FillWithExtrasCondition() const { return _fillWithExtrasCondition.get(); }
  const glm::vec3& FillWithExtrasPopupOffset() const { return _fillWithExtrasPopupOffset; }
  int FillWithAdsCost() const { return _fillWithAdsCost; }
  // Takes the unpaid fraction (0 to 1). Uses the entry with the smallest bound not below it; 0 if there is none.
  int GetFillWithCrystalsCost(float purchaseAreaLeftFill) const;

 private:
  std::string FindMistake() const;

  float _paymentTime = 2;
  std::unique_ptr<BaseStaticConditionData> _fillWithExtrasCondition;
  glm::vec3 _fillWithExtrasPopupOffset{0};
  std::vector<PurchaseAreaFillWithCrystalsCost> _fillWithCrystalsCosts;
  int _fillWithAdsCost = 1;
};

}  // namespace Tidewell
