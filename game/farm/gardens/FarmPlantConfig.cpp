#include "game/farm/gardens/FarmPlantConfig.h"

namespace Tidewell {

void FarmPlantConfig::DescribeFields(FieldList<FarmPlantConfig>& f) { FIELD(_gardenStatesData).Required(); }

}  // namespace Tidewell
