#include "game/tutorials/StepsCompletedProfile.h"

namespace Tidewell {

void StepsCompletedProfile::DescribeSection(FieldList<StepsCompletedProfile>& f) {
  FIELD(SaveIdAndCompletedStepsLocale);
}

}  // namespace Tidewell
