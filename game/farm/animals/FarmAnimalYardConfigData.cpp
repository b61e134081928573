/*
 * Lists the yard configuration's fields for loading, all of them required, with hints for the
 * animal id and the trough's model.
 */
#include "game/farm/animals/FarmAnimalYardConfigData.h"

namespace Tidewell {

void FarmAnimalYardConfigData::DescribeFields(FieldList<FarmAnimalYardConfigData>& f) {
  FIELD(_id).Required();
  FIELD(_requireFoodProductId).Required();
  FIELD(_producedProductId).Required();
  FIELD(_animalId).Required().Tip("id in AnimalsConfig");
  FIELD(_foodContainerFilledMesh).Model().Required().Tip("shown in the food trough while it is not empty");
  FIELD(_upgradesConfigData).Required();
}

}  // namespace Tidewell
