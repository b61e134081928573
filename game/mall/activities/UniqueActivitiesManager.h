#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/mall/activities/IConcreteActivityStrategy.h"

namespace Tidewell {

class InGameTimer;
class OldMallConfigsProviderService;
struct UniqueActivitiesConfig;

// Runs the mall's special events, one at a time: resumes a saved one, or else draws one by weight after a delay, and
// draws the next after a pause. It must begin after Mall::LevelDecorator. An activity that throws ends the schedule.
class UniqueActivitiesManager : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(Container& container, InGameTimer& inGameTimer, OldMallConfigsProviderService& mallConfigsProvider);
  void Begin() override;
  // Cancels the running activity, which pays and publishes nothing.
  void Dispose() override;

  // Sends the type of every activity that the player has resolved, after its reward is paid.
  const Subject<ActivityTypes>& ObsActivitySuccessfullyCompleted() const { return _obsActivitySuccessfullyCompleted; }
  // The activity that has a target in the world; null if there is none.
  IConcreteActivityStrategy* TryGetActiveActivityStrategy() const;

 private:
  void CreateActivitiesControllers();
  bool IsAnyActivityPossible() const;
  void WaitForAnyActivity();
  void StartActivityAfter(float seconds);
  void StartActivity();
  Task<> RunToEnd(ActivityTypes type, Task<UniqueActivityFinishedResult> activity);

  Container* _container = nullptr;
  InGameTimer* _inGameTimer = nullptr;
  const UniqueActivitiesConfig* _config = nullptr;

  std::vector<Ref<IConcreteActivityStrategy>> _activityStrategies;
  Subject<ActivityTypes> _obsActivitySuccessfullyCompleted;
  Subscriptions _anyActivityAvailabilityDisposable;
  Subscription _timerDisposable;
  bool _hasReportedMissingWeights = false;
  bool _isDisposed = false;
};

}  // namespace Tidewell
