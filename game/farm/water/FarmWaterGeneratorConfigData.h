#pragma once
#include "game/Game.h"

namespace Tidewell {

struct FarmWaterGeneratorConfigData {
  FIELDS(FarmWaterGeneratorConfigData) {
    CONFIG_FIELD(OutcomeProductId).Required().Tip("id of the product that waters gardens");
    CONFIG_FIELD(ProductionTimeSeconds).Range(0.05, 600);
    CONFIG_FIELD(OutcomeProductCount).Range(1, 1000);
    CONFIG_FIELD(AutomationTimeSeconds)
        .Range(0, 86400)
        .Tip("automation time for one advertisement; 0 disables the offer");
  }
  std::string OutcomeProductId;
  float ProductionTimeSeconds = 1.5f;
  int OutcomeProductCount = 1;
  float AutomationTimeSeconds = 60;
};

}  // namespace Tidewell
