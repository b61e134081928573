/*
 * Describes the area's fields: the base class's first, then the required link to its yard.
 */
#include "game/farm/animals/AnimalYardPurchaseArea.h"

#include "game/farm/animals/AnimalYard.h"

namespace Tidewell {

void AnimalYardPurchaseArea::DescribeFields(FieldList<AnimalYardPurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_animalYard).Required();
}

}  // namespace Tidewell
