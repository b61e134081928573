#pragma once
#include "game/Game.h"
#include "game/conditions/BaseStaticConditionData.h"

namespace Tidewell {

class PurchaseAreaFillWithCrystalsCost {
 public:
  FIELDS(PurchaseAreaFillWithCrystalsCost) {
    FIELD(_maxFillPercent).Range(0, 1).Tip("the largest unpaid share with this price");
    FIELD(_crystalsCost).Range(0, 1e9);
  }
  float MaxFillPercent() const { return _maxFillPercent; }
  int CrystalsCost() const { return _crystalsCost; }

 private:
  float _maxFillPercent = 0;
  int _crystalsCost = 0;
};

// How places are paid for.
class PurchaseAreaConfig {
 public:
  FIELDS(PurchaseAreaConfig) {
    FIELD(_paymentTime).Range(0.05, 60).Tip("seconds for the whole remaining price");
    FIELD(_fillWithExtrasCondition)
        .Former("_fillWithCrystalsCondition")
        .Tip("when crystals and advertisements may pay, too");
    FIELD(_fillWithExtrasPopupOffset).Former("_fillWithCrystalsPopupOffset");
    FIELD(_fillWithCrystalsCosts);
    FIELD(_fillWithAdsCost).Range(1, 100);
    f.Check(&PurchaseAreaConfig::FindMistake);
  }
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
