#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

// Configuration of the action planners: which actions run at a given moment, their order and their conditions.
namespace Tidewell {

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

class SceneSwitchActionInfo {
 public:
  FIELDS(SceneSwitchActionInfo);
  const BaseStaticConditionData* Condition() const { return _condition.get(); }
  PlannerActionType ActionType() const { return _actionType; }
  float DurationBetweenExecutionActionInMinutes() const { return _durationBetweenExecutionActionInMinutes; }
  bool IsEnable() const { return _isEnable; }

 private:
  std::unique_ptr<BaseStaticConditionData> _condition;
  PlannerActionType _actionType = PlannerActionType::ShowOfflineIncomePopup;
  float _durationBetweenExecutionActionInMinutes = 0;
  bool _isEnable = true;
};

class StartSessionActionInfo {
 public:
  FIELDS(StartSessionActionInfo);
  bool IsIgnoreCondition() const { return _isIgnoreCondition; }
  const BaseStaticConditionData* Condition() const { return _condition.get(); }
  PlannerActionType ActionType() const { return _actionType; }
  bool IsEnable() const { return _isEnable; }

 private:
  bool _isIgnoreCondition = false;
  std::unique_ptr<BaseStaticConditionData> _condition;
  PlannerActionType _actionType = PlannerActionType::ShowOfflineIncomePopup;
  bool _isEnable = true;
};

class MallApplicationFocusActionInfo {
 public:
  FIELDS(MallApplicationFocusActionInfo);
  bool IsIgnoreCondition() const { return _isIgnoreCondition; }
  const BaseStaticConditionData* Condition() const { return _condition.get(); }
  float TimeOffApplicationToActivate() const { return _timeOffApplicationToActivate; }
  PlannerActionType ActionType() const { return _actionType; }
  bool IsEnable() const { return _isEnable; }

 private:
  bool _isIgnoreCondition = false;
  std::unique_ptr<BaseStaticConditionData> _condition;
  float _timeOffApplicationToActivate = 0;
  PlannerActionType _actionType = PlannerActionType::ShowOfflineIncomePopup;
  bool _isEnable = true;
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
  glm::vec3 PurchaseAreaFocusOffset{0};
  float PurchaseAreaCameraFocusTimeSeconds = 1.5f;
  float PurchaseAreaCameraDistance = 40;
  TemplateRef<SceneObject> PurchaseAreaHighlightVfxPrefab;
};

}  // namespace Tidewell
