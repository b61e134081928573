/*
 * Lists the saved fields of a state machine's position and declares the index non-negative.
 */
#include "game/farm/states/StateMachineProfileData.h"

namespace Tidewell {

void StateMachineProfileData::DescribeFields(FieldList<StateMachineProfileData>& f) {
  FIELD(LastActiveStateIndex).NonNegative();
  FIELD(LastStateChangeDate);
}

}  // namespace Tidewell
