#include "game/farm/goals/FarmLevelConditionData.h"

namespace Tidewell {

void FarmLevelConditionData::DescribeFields(FieldList<FarmLevelConditionData>& f) {
  f.Base<BaseStaticConditionData>();
  FIELD(_checkType);
  FIELD(_farmLevel).Range(0, 1e6);
}

bool FarmLevelConditionData::IsMetAt(int farmsFinished) const {
  using enum Tidewell::CheckType;
  switch (_checkType) {
    case GreaterThan: return farmsFinished > _farmLevel;
    case LessThan: return farmsFinished < _farmLevel;
    case EqualTo: return farmsFinished == _farmLevel;
    case GreaterThanOrEqualTo: return farmsFinished >= _farmLevel;
    case LessThanOrEqualTo: return farmsFinished <= _farmLevel;
    case NotEqualTo: return farmsFinished != _farmLevel;
  }
  return false;
}

}  // namespace Tidewell
