#pragma once
#include "game/app/planners/ActionPlannerConfigs.h"

namespace Zolt::Core {
struct IModuleHistory;
}

namespace Tidewell {

// One action of a planner. `ExecuteAsync` completes when the action has ended, e.g. when its popup is closed.
struct IActionPlannerStrategy {
  virtual ~IActionPlannerStrategy() = default;
  virtual PlannerActionType TypePlannerAction() const = 0;
  virtual Task<> ExecuteAsync(CancellationToken token) = 0;
};

// Creates planner actions, injecting them from the current module's container.
class ActionPlannerStrategiesFactory : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IModuleHistory& moduleHistory) { _moduleHistory = &moduleHistory; }
  void Initialize() override;
  void Dispose() override { _modules.Clear(); }

  // Logs an error and returns null for an unknown type; null too while no module is loaded. Virtual for tests.
  virtual Ref<IActionPlannerStrategy> CreateAction(PlannerActionType type);

 private:
  IModuleHistory* _moduleHistory = nullptr;
  Container* _currentContainer = nullptr;
  Subscriptions _modules;
};

}  // namespace Tidewell
