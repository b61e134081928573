#include "game/farm/water/FarmWaterGeneratorConfigData.h"

namespace Tidewell {

void FarmWaterGeneratorConfigData::DescribeFields(FieldList<FarmWaterGeneratorConfigData>& f) {
  FIELD(_outcomeProductId).Required().Tip("the water that plots are given");
  FIELD(_productionTimeSeconds).Range(0.05, 600);
  FIELD(_outcomeProductCount).Range(1, 1000);
  FIELD(_automationTimeSeconds)
      .Range(0, 86400)
      .Tip("how long it pumps by itself for an advertisement; 0: there is no such offer");
}

}  // namespace Tidewell
