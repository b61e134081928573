#include "game/farm/animals/AnimalStatesData.h"

namespace Tidewell {

void BaseAnimalStateData::DescribeFields(FieldList<BaseAnimalStateData>& f) {
  FIELD(_stateName).Required().Tip("appears in analytics events");
}

void AnimalWalkingStateData::DescribeFields(FieldList<AnimalWalkingStateData>& f) { f.Base<BaseAnimalStateData>(); }

void AnimalDrinkingStateData::DescribeFields(FieldList<AnimalDrinkingStateData>& f) { f.Base<AnimalEatingStateData>(); }

const KindList<BaseAnimalStateData>& BaseAnimalStateData::Kinds() {
  static const auto kinds =
      KindList<BaseAnimalStateData>::Of<AnimalWalkingStateData, AnimalEatingStateData, AnimalDrinkingStateData,
                                        AnimalCollectResourceStateData>();
  return kinds;
}

}  // namespace Tidewell
