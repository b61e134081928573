#pragma once
#include "game/app/planners/ActionPlannerConfigs.h"

namespace Tidewell {

// State shared by the planners for one run of the program. Not saved.
class ActionsPlannerStatus : public Object {
 public:
  bool IsExecutedStartSessionActionPlanner = false;
  bool IsActivatedFocusActionPlanner = false;

  // Game time in seconds at which the action last ended, or -1 if it has not run.
  double GetExecutionLastTimeInGameSeconds(PlannerActionType type) const {
    const auto at = _timeLastExecution.find(type);
    return at == _timeLastExecution.end() ? -1 : at->second;
  }
  void SetExecutionTimeInGameSeconds(PlannerActionType type, double time) { _timeLastExecution[type] = time; }

 private:
  std::map<PlannerActionType, double> _timeLastExecution;
};

}  // namespace Tidewell
