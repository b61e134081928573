/*
 * Describes the authored fields of the three kinds of planner entry and limits their times in
 * minutes.
 */
#include "game/app/planners/ActionPlannerConfigs.h"

namespace Tidewell {

void SceneSwitchActionInfo::DescribeFields(FieldList<SceneSwitchActionInfo>& f) {
  // Required because this kind lists no field for ignoring the condition, and the planner skips an
  // entry that has neither.
  FIELD(_condition).Required();
  FIELD(_actionType);
  FIELD(_durationBetweenExecutionActionInMinutes).Range(0, 1e6);
  FIELD(_isEnable);
}

void StartSessionActionInfo::DescribeFields(FieldList<StartSessionActionInfo>& f) {
  FIELD(_isIgnoreCondition);
  FIELD(_condition);
  FIELD(_actionType);
  FIELD(_isEnable);
}

void MallApplicationFocusActionInfo::DescribeFields(FieldList<MallApplicationFocusActionInfo>& f) {
  FIELD(_isIgnoreCondition);
  FIELD(_condition);
  FIELD(_timeOffApplicationToActivate).Range(0, 1e6).Tip("minimum minutes without focus");
  FIELD(_actionType);
  FIELD(_isEnable);
}

}  // namespace Tidewell
