#pragma once
#include "game/Game.h"

namespace Tidewell {

class FarmWaterGeneratorConfigData {
 public:
  FIELDS(FarmWaterGeneratorConfigData) {
    FIELD(_outcomeProductId).Required().Tip("the water that plots are given");
    FIELD(_productionTimeSeconds).Range(0.05, 600);
    FIELD(_outcomeProductCount).Range(1, 1000);
    FIELD(_automationTimeSeconds)
        .Range(0, 86400)
        .Tip("how long it pumps by itself for an advertisement; 0: there is no such offer");
  }
  const std::string& OutcomeProductId() const { return _outcomeProductId; }
  float ProductionTimeSeconds() const { return _productionTimeSeconds; }
  int OutcomeProductCount() const { return _outcomeProductCount; }
  float AutomationTimeSeconds() const { return _automationTimeSeconds; }

 private:
  std::string _outcomeProductId;
  float _productionTimeSeconds = 1.5f;
  int _outcomeProductCount = 1;
  float _automationTimeSeconds = 60;
};

}  // namespace Tidewell
