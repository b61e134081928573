#include "game/farm/water/FarmWaterGeneratorConfigData.h"

namespace Tidewell {

void FarmWaterGeneratorConfigData::DescribeFields(FieldList<FarmWaterGeneratorConfigData>& f) {
  FIELD(_outcomeProductId).Required().Tip("id of the product that waters gardens");
  FIELD(_productionTimeSeconds).Range(0.05, 600);
  FIELD(_outcomeProductCount).Range(1, 1000);
  FIELD(_automationTimeSeconds).Range(0, 86400).Tip("automation time for one advertisement; 0 disables the offer");
}

}  // namespace Tidewell
