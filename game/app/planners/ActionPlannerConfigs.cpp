#include "game/app/planners/ActionPlannerConfigs.h"

namespace Tidewell {

void SceneSwitchActionInfo::DescribeFields(FieldList<SceneSwitchActionInfo>& f) {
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

void SceneSwitchActionPlannerConfig::DescribeFields(FieldList<SceneSwitchActionPlannerConfig>& f) {
  FIELD(_orderActionInfosInfos);
}

void StartSessionActionPlannerConfig::DescribeFields(FieldList<StartSessionActionPlannerConfig>& f) {
  FIELD(_orderActionInfosInfos);
}

void MallApplicationFocusActionPlannerConfig::DescribeFields(FieldList<MallApplicationFocusActionPlannerConfig>& f) {
  FIELD(_orderActionInfosInfos);
}

void ActionsPlannerConfig::DescribeFields(FieldList<ActionsPlannerConfig>& f) {
  FIELD(_purchaseAreaFocusOffset);
  FIELD(_purchaseAreaCameraFocusTimeSeconds).Range(0, 60);
  FIELD(_purchaseAreaCameraDistance).Range(1, 140);
  FIELD(_purchaseAreaHighlightVfxPrefab);
}

}  // namespace Tidewell
