#include "game/farm/goals/FarmLevelConditionData.h"

namespace Tidewell {

void FarmLevelConditionData::DescribeFields(FieldList<FarmLevelConditionData>& f) {
  f.Base<BaseStaticConditionData>();
  FIELD(_checkType);
  FIELD(_farmLevel).Range(0, 1e6);
}

}  // namespace Tidewell
