#include "game/farm/visitors/VisitorConfigInfo.h"

namespace Tidewell {

void VisitorConfigInfo::DescribeFields(FieldList<VisitorConfigInfo>& f) {
  FIELD(IncrementVisitorsCount).Range(0, 100).Required();
  FIELD(ConditionData).Required();
}

}  // namespace Tidewell
