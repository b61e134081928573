/*
 * Gives each planner an ordered list of entries, built on a common base of action, condition and
 * switches. A planner walks its list from first to last and passes the action type of an accepted
 * entry to the strategies factory. Two kinds add a time in minutes that their planner compares
 * with elapsed time. The last struct holds the settings of a single action instead of a list.
 */
#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

// Configuration of the action planners: which actions run at a given moment, their order and their conditions.
namespace Tidewell {

// Each value selects a strategy class in `ActionPlannerStrategiesFactory::CreateAction`. A new
// value needs a case there, or its entries are logged as not supported and skipped.
enum class PlannerActionType {
  ShowOfflineIncomePopup = 0,
  ShowOffersPopup = 1,
  ShowMonthCardPopup = 2,
  ShowLastPurchaseZone = 3,
  RunTrackingPlayerOfflineIncomeActivity = 4,
  ActivateMallApplicationFocusActionPlaner = 5,
  ShowNextMallPopup = 6,
  ShowEndlessOffersPopup = 7,
};
ENUM_NAMES(PlannerActionType, ShowOfflineIncomePopup, ShowOffersPopup, ShowMonthCardPopup, ShowLastPurchaseZone,
           RunTrackingPlayerOfflineIncomeActivity, ActivateMallApplicationFocusActionPlaner, ShowNextMallPopup,
           ShowEndlessOffersPopup)

// What the entries of all planners have in common. Each kind lists the fields that it authors.
struct PlannerActionInfo {
  // When true, the condition is not observed at all and may be null.
  bool IsIgnoreCondition = false;
  // Null does not mean "no condition": unless `IsIgnoreCondition` is set, the planner skips such
  // an entry.
  std::unique_ptr<BaseStaticConditionData> Condition;
  PlannerActionType ActionType = PlannerActionType::ShowOfflineIncomePopup;
  bool IsEnable = true;
};

struct SceneSwitchActionInfo : PlannerActionInfo {
  FIELDS(SceneSwitchActionInfo) {
    CONFIG_FIELD(Condition).Required();
    CONFIG_FIELD(ActionType);
    CONFIG_FIELD(DurationBetweenExecutionActionInMinutes).Range(0, 1e6);
    CONFIG_FIELD(IsEnable);
  }
  // Counted from the last end of the same action type, not of this entry. With 30, an action that
  // ended 29 minutes ago is skipped and one that ended 30 minutes ago is due.
  float DurationBetweenExecutionActionInMinutes = 0;
};

struct StartSessionActionInfo : PlannerActionInfo {
  FIELDS(StartSessionActionInfo) {
    CONFIG_FIELD(IsIgnoreCondition);
    CONFIG_FIELD(Condition);
    CONFIG_FIELD(ActionType);
    CONFIG_FIELD(IsEnable);
  }
};

struct MallApplicationFocusActionInfo : PlannerActionInfo {
  FIELDS(MallApplicationFocusActionInfo) {
    CONFIG_FIELD(IsIgnoreCondition);
    CONFIG_FIELD(Condition);
    CONFIG_FIELD(TimeOffApplicationToActivate).Range(0, 1e6).Tip("minimum minutes without focus");
    CONFIG_FIELD(ActionType);
    CONFIG_FIELD(IsEnable);
  }
  // Compared with the time since focus was last lost.
  float TimeOffApplicationToActivate = 0;
};

struct SceneSwitchActionPlannerConfig {
  FIELDS(SceneSwitchActionPlannerConfig) { FIELD(OrderActionInfos).Name("_orderActionInfosInfos"); }
  std::vector<SceneSwitchActionInfo> OrderActionInfos;
};

struct StartSessionActionPlannerConfig {
  FIELDS(StartSessionActionPlannerConfig) { FIELD(OrderActionInfos).Name("_orderActionInfosInfos"); }
  std::vector<StartSessionActionInfo> OrderActionInfos;
};

struct MallApplicationFocusActionPlannerConfig {
  FIELDS(MallApplicationFocusActionPlannerConfig) { FIELD(OrderActionInfos).Name("_orderActionInfosInfos"); }
  std::vector<MallApplicationFocusActionInfo> OrderActionInfos;
};

// Camera settings of the `ShowLastPurchaseZone` action.
struct ActionsPlannerConfig {
  FIELDS(ActionsPlannerConfig) {
    CONFIG_FIELD(PurchaseAreaFocusOffset);
    CONFIG_FIELD(PurchaseAreaCameraFocusTimeSeconds).Range(0, 60);
    CONFIG_FIELD(PurchaseAreaCameraDistance).Range(1, 140);
    CONFIG_FIELD(PurchaseAreaHighlightVfxPrefab);
  }
  // Added to the area's position as it is, without being turned by the area's rotation.
  glm::vec3 PurchaseAreaFocusOffset{0};
  float PurchaseAreaCameraFocusTimeSeconds = 1.5f;
  float PurchaseAreaCameraDistance = 40;
  TemplateRef<SceneObject> PurchaseAreaHighlightVfxPrefab;
};

}  // namespace Tidewell
