#pragma once
#include "game/app/planners/ActionPlannerConfigs.h"

namespace Zolt::Core {
struct IModuleHistory;
}

namespace Tidewell {

// One thing that a planner can do. Over when the player has seen it.
struct IActionPlannerStrategy {
  virtual ~IActionPlannerStrategy() = default;
  virtual PlannerActionType TypePlannerAction() const = 0;
  virtual Task<> ExecuteAsync(CancellationToken token) = 0;
};

// Makes the planners' actions. They get what they need from the module that was loaded last.
class ActionPlannerStrategiesFactory : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IModuleHistory& moduleHistory) { _moduleHistory = &moduleHistory; }
  void Initialize() override;
  void Dispose() override { _modules.Clear(); }

  // Null, with an error in the log, for a type that doesn't exist.
  Ref<IActionPlannerStrategy> CreateAction(PlannerActionType type);

 private:
  IModuleHistory* _moduleHistory = nullptr;
  Container* _currentContainer = nullptr;
  Subscriptions _modules;
};

}  // namespace Tidewell
