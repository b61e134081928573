/*
 * Pairs each kind of animal state data with the state class that runs it. Drinking has its own
 * pair although its data derives from the eating data.
 */
#include "game/farm/animals/AnimalStatesFactory.h"

#include "game/farm/animals/AnimalStates.h"

namespace Tidewell {

const BaseStatesFactory::InstanceMap& AnimalStatesFactory::DataToInstanceMap() const {
  static const InstanceMap map{
      Pair<AnimalWalkingStateData, AnimalWalkingState>(),
      Pair<AnimalEatingStateData, AnimalEatingState>(),
      Pair<AnimalDrinkingStateData, AnimalDrinkingState>(),
      Pair<AnimalCollectResourceStateData, AnimalCollectResourceState>(),
  };
  return map;
}

}  // namespace Tidewell
