#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

class PurchaseAreaFillWithCrystalsCost {
 public:
  FIELDS(PurchaseAreaFillWithCrystalsCost);
  float MaxFillPercent() const { return _maxFillPercent; }
  int CrystalsCost() const { return _crystalsCost; }

 private:
  float _maxFillPercent = 0;
  int _crystalsCost = 0;
};

// How places are paid for.
class PurchaseAreaConfig {
 public:
  FIELDS(PurchaseAreaConfig);
  float PaymentTime() const { return _paymentTime; }
  const BaseStaticConditionData* FillWithExtrasCondition() const { return _fillWithExtrasCondition.get(); }
  const glm::vec3& FillWithExtrasPopupOffset() const { return _fillWithExtrasPopupOffset; }
  int FillWithAdsCost() const { return _fillWithAdsCost; }
  // For what is still unpaid, from 0 to 1. The closest bound above it counts; without one it is free.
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
