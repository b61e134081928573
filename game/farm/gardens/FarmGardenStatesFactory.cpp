#include "game/farm/gardens/FarmGardenStatesFactory.h"

#include "framework/services/audio/AudioService.h"
#include "game/farm/gardens/FarmGardenStates.h"

namespace Tidewell {

const BaseStatesFactory::InstanceMap& FarmGardenStatesFactory::DataToInstanceMap() const {
  static const InstanceMap map{
      Pair<FarmGardenSeedStateData, FarmGardenSeedState>(),
      Pair<FarmGardenWaterStateData, FarmGardenWaterState>(),
      Pair<FarmGardenGrowthStateData, FarmGardenGrowthState>(),
      Pair<FarmGardenHarvestStateData, FarmGardenHarvestState>(),
  };
  return map;
}

}  // namespace Tidewell
