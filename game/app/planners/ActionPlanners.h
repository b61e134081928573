#pragma once
#include "engine/core/DateTime.h"
#include "framework/core/app/IBeginable.h"
#include "framework/core/app/MonoFacade.h"
#include "game/app/planners/ActionPlannerConfigs.h"

namespace Zolt::Core {
class ModuleHistory;
}

namespace Tidewell {

class ActionPlannerStrategiesFactory;
class GameConditionsController;

// State shared by the planners for one run of the program. Not saved.
class ActionsPlannerStatus : public Object {
 public:
  bool IsExecutedStartSessionActionPlanner = false;
  bool IsActivatedFocusActionPlanner = false;

  // Game time in seconds at which the action last ended. One that has not run counts as ended a second before the start.
  double GetExecutionLastTimeInGameSeconds(PlannerActionType type) const {
    const auto at = _timeLastExecution.find(type);
    return at == _timeLastExecution.end() ? _start - 1 : at->second;
  }
  void SetExecutionTimeInGameSeconds(PlannerActionType type, double time) { _timeLastExecution[type] = time; }

 private:
  std::map<PlannerActionType, double> _timeLastExecution;
  double _start = Time::Now();
};

// Runs the actions of a configured list one after another, without the entries that are not enabled or not due, or
// whose condition is not met. A subclass starts it at one moment of the session.
template <class TConfig>
class ActionPlanner : public Object, public IDisposable {
 public:
  void Construct(TConfig& plannerConfig, ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory,
                 ActionsPlannerStatus& actionsPlannerStatus) {
    _plannerConfig = &plannerConfig;
    _actionPlannerStrategiesFactory = &actionPlannerStrategiesFactory;
    _actionsPlannerStatus = &actionsPlannerStatus;
  }
  void Dispose() override { _lifeCycleCts.Cancel(); }

 protected:
  using Entry = typename decltype(TConfig::OrderActionInfos)::value_type;

  // Ends after the current action when `token` is cancelled. `conditions` must stay valid until then. `recordsTimes`:
  // the ends of the actions count for the intervals of SceneSwitchActionPlanner.
  Task<> RunActions(GameConditionsController* conditions, CancellationToken token, bool recordsTimes = true);
  virtual bool IsDue(const Entry&) const { return true; }

  ActionsPlannerStatus& Status() const { return *_actionsPlannerStatus; }
  const CancellationSource& LifecycleCts() const { return _lifeCycleCts; }

 private:
  const TConfig* _plannerConfig = nullptr;
  ActionPlannerStrategiesFactory* _actionPlannerStrategiesFactory = nullptr;
  ActionsPlannerStatus* _actionsPlannerStatus = nullptr;
  CancellationSource _lifeCycleCts;
};

// Runs when the player returns from the map. An entry may state a minimum time between two runs of its action.
class SceneSwitchActionPlanner : public ActionPlanner<SceneSwitchActionPlannerConfig>, public IInitializable {
 public:
  using Super = ActionPlanner<SceneSwitchActionPlannerConfig>;
  void Construct(ModuleHistory& moduleHistory) { _moduleHistory = &moduleHistory; }
  void Initialize() override;
  void Dispose() override;

 private:
  enum class ModuleType { None = 0, Mall = 1, Map = 2 };  // the farm counts as the mall
  void OnModuleBegan(Container& module);
  // `conditions` belongs to the module and is valid until `moduleToken` is cancelled.
  Task<> Run(GameConditionsController* conditions, CancellationToken moduleToken);
  bool IsDue(const Entry& entry) const override;

  ModuleHistory* _moduleHistory = nullptr;
  ModuleType _currentModuleType = ModuleType::None;
  Subscription _moduleBegan;
};

// Runs once per run of the program, when its module begins.
class StartSessionActionPlanner : public ActionPlanner<StartSessionActionPlannerConfig>, public IBeginable {
 public:
  using Super = ActionPlanner<StartSessionActionPlannerConfig>;
  void Construct(GameConditionsController& gameConditionsController) {
    _gameConditionsController = &gameConditionsController;
  }
  void Begin() override;

 private:
  GameConditionsController* _gameConditionsController = nullptr;
};

// Runs when the application regains focus. An entry states a minimum time without it. Inactive until `Activated()` is
// called; the planners of later modules then begin active, because no action list runs on entering the next mall.
class MallApplicationFocusActionPlanner : public ActionPlanner<MallApplicationFocusActionPlannerConfig>,
                                          public IBeginable {
 public:
  using Super = ActionPlanner<MallApplicationFocusActionPlannerConfig>;
  void Construct(GameConditionsController& gameConditionsController, IMonoFacade& monoFacade);
  void Begin() override;
  void Activated();
  void Dispose() override;

 private:
  Task<> Run();
  bool IsDue(const Entry& entry) const override;

  GameConditionsController* _gameConditionsController = nullptr;
  IMonoFacade* _monoFacade = nullptr;
  Subscription _focusDisposable;
  bool _isRunningAction = false;
  DateTime _timeLostFocus;
};

}  // namespace Tidewell
