#pragma once
#include "game/farm/gardens/FarmGardenStatesData.h"

namespace Tidewell {

// Everything a plant goes through, in this order, and then again.
class FarmPlantConfig {
 public:
  FIELDS(FarmPlantConfig);
  const std::vector<std::unique_ptr<BaseFarmGardenStateData>>& GardenStatesData() const { return _gardenStatesData; }

 private:
  std::vector<std::unique_ptr<BaseFarmGardenStateData>> _gardenStatesData;
};

}  // namespace Tidewell
