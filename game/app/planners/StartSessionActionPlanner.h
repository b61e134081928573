/*
 * Declares the planner that works through the actions of the session start. Begin starts the
 * private coroutine Run, and Dispose ends it through the cancellation source that both use.
 */
#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Tidewell {

class ActionPlannerStrategiesFactory;
class ActionsPlannerStatus;
class GameConditionsController;
struct StartSessionActionPlannerConfig;

// Runs the configured actions once per run of the program, when its module begins.
class StartSessionActionPlanner : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(StartSessionActionPlannerConfig& plannerConfig,
                 ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory,
                 ActionsPlannerStatus& actionsPlannerStatus, GameConditionsController& gameConditionsController);
  // Returns without waiting for the actions to finish; they go on in Run.
  void Begin() override;
  void Dispose() override { _lifecycleCts.Cancel(); }

 private:
  Task<> Run();

  // Construct sets these pointers, and Begin and Run use them without a null test, so it must be
  // called first.
  StartSessionActionPlannerConfig* _plannerConfig = nullptr;
  ActionPlannerStrategiesFactory* _actionPlannerStrategiesFactory = nullptr;
  ActionsPlannerStatus* _actionsPlannerStatus = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  // Run checks it after each executed action, so no further action is started once Dispose has
  // been called.
  CancellationSource _lifecycleCts;
};

}  // namespace Tidewell
