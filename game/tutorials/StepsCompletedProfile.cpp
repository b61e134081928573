/*
 * Lists the saved fields of the tutorial progress section and records a step under the tutorial's
 * save id.
 */
#include "game/tutorials/StepsCompletedProfile.h"

#include "game/tutorials/ILinearTutorial.h"

namespace Tidewell {

void StepsCompletedProfile::DescribeSection(FieldList<StepsCompletedProfile>& f) {
  FIELD(SaveIdAndCompletedStepsLocale).Range(-1, 1e6);
  FIELD(TutorialsStartTime).Range(0, 1e15);
  FIELD(CompletedTutorials);
}

// No comparison with the stored index is made here, so the caller decides whether a step may go
// backwards.
void StepsCompletedProfile::SetCompletedStep(const ITutorialSaveId& tutorial, int step) {
  SaveIdAndCompletedStepsLocale.Set(tutorial.SaveId(), step);
}

}  // namespace Tidewell
