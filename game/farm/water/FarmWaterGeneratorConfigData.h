#pragma once
#include "game/Game.h"

namespace Tidewell {

class FarmWaterGeneratorConfigData {
 public:
  FIELDS(FarmWaterGeneratorConfigData);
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
