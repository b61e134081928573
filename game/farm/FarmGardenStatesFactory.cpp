/*
 * Pairs each kind of garden state data with the state class that runs it. The map is built at the
 * first call and then shared. A kind added to BaseFarmGardenStateData::Kinds needs its pair here.
 */
#include "game/farm/FarmGardenStatesFactory.h"

#include "framework/services/AudioService.h"
#include "game/farm/FarmGardenStates.h"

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
