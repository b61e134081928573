#pragma once
#include "game/farm/gardens/FarmGardenStatesData.h"

namespace Tidewell {

// The garden states of one plant, in the order in which they repeat.
class FarmPlantConfig {
 public:
  FIELDS(FarmPlantConfig);
  const std::vector<std::unique_ptr<BaseFarmGardenStateData>>& GardenStatesData() const { return _gardenStatesData; }

 private:
  std::vector<std::unique_ptr<BaseFarmGardenStateData>> _gardenStatesData;
};

}  // namespace Tidewell
