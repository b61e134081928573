#pragma once
#include "engine/core/DateTime.h"
#include "framework/core/app/IBeginable.h"
#include "framework/core/app/MonoFacade.h"
#include "game/Game.h"

namespace Tidewell {

class ActionPlannerStrategiesFactory;
class ActionsPlannerStatus;
class GameConditionsController;
struct MallApplicationFocusActionPlannerConfig;

// Runs the configured actions when the application regains focus. Inactive until `Activated()` is called; the planners of
// later modules then begin active, because no action list runs on entering the next mall.
class MallApplicationFocusActionPlanner : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(MallApplicationFocusActionPlannerConfig& plannerConfig,
                 GameConditionsController& gameConditionsController,
                 ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory, IMonoFacade& monoFacade,
                 ActionsPlannerStatus& actionsPlannerStatus);
  void Begin() override;
  void Activated();
  void Dispose() override;

 private:
  Task<> Run();

  CancellationSource _lifecycleCts;
  MallApplicationFocusActionPlannerConfig* _plannerConfig = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  ActionPlannerStrategiesFactory* _actionPlannerStrategiesFactory = nullptr;
  IMonoFacade* _monoFacade = nullptr;
  ActionsPlannerStatus* _actionsPlannerStatus = nullptr;
  Subscription _focusSubscription;
  bool _isRunningAction = false;
  DateTime _timeLostFocus;
};

}  // namespace Tidewell
