#pragma once
#include "game/app/planners/ActionPlannerConfigs.h"

namespace Tidewell {

// What the planners have done in this run of the program.
class ActionsPlannerStatus : public Object {
 public:
  bool IsExecutedStartSessionActionPlanner = false;

  // When an action last ended, in seconds of game time; -1 if it never has.
  double GetExecutionLastTimeInGameSeconds(PlannerActionType type) const {
    const auto at = _timeLastExecution.find(type);
    return at == _timeLastExecution.end() ? -1 : at->second;
  }
  void SetExecutionTimeInGameSeconds(PlannerActionType type, double time) { _timeLastExecution[type] = time; }

 private:
  std::map<PlannerActionType, double> _timeLastExecution;
};

}  // namespace Tidewell
