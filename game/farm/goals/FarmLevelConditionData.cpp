/*
 * Describes the fields of the farm level check and applies it, with the finished farms as the
 * left-hand value.
 */
#include "game/farm/goals/FarmLevelConditionData.h"

namespace Tidewell {

void FarmLevelConditionData::DescribeFields(FieldList<FarmLevelConditionData>& f) {
  f.Base<BaseStaticConditionData>();
  FIELD(_checkType);
  FIELD(_farmLevel).Range(0, 1e6);
}

bool FarmLevelConditionData::IsMetAt(int farmsFinished) const {
  return PassesCheck(farmsFinished, _checkType, _farmLevel);
}

}  // namespace Tidewell
