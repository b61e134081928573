/*
 * Lists the kinds of state data that an animal can have. The list is built on the first call and
 * then shared.
 */
#include "game/farm/animals/AnimalStatesData.h"

namespace Tidewell {

const KindList<BaseAnimalStateData>& BaseAnimalStateData::Kinds() {
  static const auto kinds =
      KindList<BaseAnimalStateData>::Of<AnimalWalkingStateData, AnimalEatingStateData, AnimalDrinkingStateData,
                                        AnimalCollectResourceStateData>();
  return kinds;
}

}  // namespace Tidewell
