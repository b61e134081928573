#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/water/FarmWaterGenerator.h"

namespace Tidewell {

class FarmWaterGeneratorPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(FarmWaterGeneratorPurchaseArea) {
    f.Base<BasePurchaseArea>();
    FIELD(_waterGenerator).Required();
  }
  FarmWaterGenerator& WaterGenerator() const { return *_waterGenerator; }

 private:
  Link<FarmWaterGenerator> _waterGenerator;
};

}  // namespace Tidewell
