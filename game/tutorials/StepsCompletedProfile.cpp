#include "game/tutorials/StepsCompletedProfile.h"

namespace Tidewell {

void StepsCompletedProfile::DescribeSection(FieldList<StepsCompletedProfile>& f) {
  FIELD(SaveIdAndCompletedStepsLocale).Range(-1, Field::LargeNumber);
}

}  // namespace Tidewell
