#include "game/farm/animals/AnimalStatesData.h"

namespace Tidewell {

void BaseAnimalStateData::DescribeFields(FieldList<BaseAnimalStateData>& f) {
  FIELD(_stateName).Required().Tip("appears in analytics events");
}

void AnimalWalkingStateData::DescribeFields(FieldList<AnimalWalkingStateData>& f) { f.Base<BaseAnimalStateData>(); }

void AnimalEatingStateData::DescribeFields(FieldList<AnimalEatingStateData>& f) {
  f.Base<BaseAnimalStateData>();
  FIELD(_requiredProductCount).Range(0, 1000).Tip("products taken from the trough for one meal");
  FIELD(_eatingTimeSeconds).Range(0, 600).Required();
}

void AnimalDrinkingStateData::DescribeFields(FieldList<AnimalDrinkingStateData>& f) { f.Base<AnimalEatingStateData>(); }

void AnimalCollectResourceStateData::DescribeFields(FieldList<AnimalCollectResourceStateData>& f) {
  f.Base<BaseAnimalStateData>();
  FIELD(_npcInteractionAnimationData).Required();
  FIELD(_playerInteractionAnimationData).Required();
}

const KindList<BaseAnimalStateData>& BaseAnimalStateData::Kinds() {
  static const auto kinds =
      KindList<BaseAnimalStateData>::Of<AnimalWalkingStateData, AnimalEatingStateData, AnimalDrinkingStateData,
                                        AnimalCollectResourceStateData>();
  return kinds;
}

}  // namespace Tidewell
