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

class SceneSwitchActionPlannerConfig {
 public:
  FIELDS(SceneSwitchActionPlannerConfig);
  const std::vector<SceneSwitchActionInfo>& OrderActionInfos() const { return _orderActionInfosInfos; }

 private:
  std::vector<SceneSwitchActionInfo> _orderActionInfosInfos;
};

class StartSessionActionPlannerConfig {
 public:
  FIELDS(StartSessionActionPlannerConfig);
  const std::vector<StartSessionActionInfo>& OrderActionInfos() const { return _orderActionInfosInfos; }

 private:
  std::vector<StartSessionActionInfo> _orderActionInfosInfos;
};

class MallApplicationFocusActionPlannerConfig {
 public:
  FIELDS(MallApplicationFocusActionPlannerConfig);
  const std::vector<MallApplicationFocusActionInfo>& OrderActionInfos() const { return _orderActionInfosInfos; }

 private:
  std::vector<MallApplicationFocusActionInfo> _orderActionInfosInfos;
};

// Camera settings of the `ShowLastPurchaseZone` action.
class ActionsPlannerConfig {
 public:
  FIELDS(ActionsPlannerConfig);
  glm::vec3 PurchaseAreaFocusOffset() const { return _purchaseAreaFocusOffset; }
  float PurchaseAreaCameraFocusTimeSeconds() const { return _purchaseAreaCameraFocusTimeSeconds; }
  float PurchaseAreaCameraDistance() const { return _purchaseAreaCameraDistance; }
  const TemplateRef<SceneObject>& PurchaseAreaHighlightVfxPrefab() const { return _purchaseAreaHighlightVfxPrefab; }

 private:
  glm::vec3 _purchaseAreaFocusOffset{0};
  float _purchaseAreaCameraFocusTimeSeconds = 1.5f;
  float _purchaseAreaCameraDistance = 40;
  TemplateRef<SceneObject> _purchaseAreaHighlightVfxPrefab;
};

}  // namespace Tidewell
