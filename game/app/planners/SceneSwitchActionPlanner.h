#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class ModuleHistory;
}

namespace Tidewell {

class ActionPlannerStrategiesFactory;
class ActionsPlannerStatus;
class GameConditionsController;
struct SceneSwitchActionPlannerConfig;

// Runs the configured actions when the player returns from the map.
class SceneSwitchActionPlanner : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(ModuleHistory& moduleHistory, SceneSwitchActionPlannerConfig& plannerConfig,
                 ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory,
                 ActionsPlannerStatus& actionsPlannerStatus);
  void Initialize() override;
  void Dispose() override;

 private:
  enum class ModuleType { None = 0, Mall = 1, Map = 2 };  // the farm counts as the mall
  void OnModuleBegan(Container& module);
  // `conditions` belongs to the module and is valid until `moduleToken` is cancelled.
  Task<> Run(GameConditionsController* conditions, CancellationToken moduleToken);

  ModuleHistory* _moduleHistory = nullptr;
  CancellationSource _lifecycleCts;
  SceneSwitchActionPlannerConfig* _plannerConfig = nullptr;
  ActionPlannerStrategiesFactory* _actionPlannerStrategiesFactory = nullptr;
  ActionsPlannerStatus* _actionsPlannerStatus = nullptr;
  ModuleType _currentModuleType = ModuleType::None;
  Subscription _moduleBegan;
};

}  // namespace Tidewell
