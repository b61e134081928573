#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class FarmWaterGenerator;

class FarmWaterGeneratorPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(FarmWaterGeneratorPurchaseArea);
  FarmWaterGenerator& WaterGenerator() const { return *_waterGenerator; }

 private:
  Link<FarmWaterGenerator> _waterGenerator;
};

}  // namespace Tidewell
