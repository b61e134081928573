#pragma once
#include <vector>

#include "engine/container/Container.h"
#include "engine/core/Reactive.h"
#include "framework/core/app/IBeginable.h"
#include "game/foundation/ids/ActivityTypes.h"

namespace Tidewell {

struct IConcreteActivityStrategy;

// Runs the mall's special events, one at a time: resumes a saved one, or else draws one by weight after a delay, and
// draws the next after a pause. It must begin after Mall::LevelDecorator. An activity that throws ends the schedule.
class UniqueActivitiesManager : public Object, public IBeginable, public IDisposable {
 public:
  void Begin() override;
  // Cancels the running activity, which pays and publishes nothing.
  void Dispose() override;

  // Sends the type of every activity that the player has resolved, after its reward is paid.
  const Subject<ActivityTypes>& ObsActivitySuccessfullyCompleted() const { return _obsActivitySuccessfullyCompleted; }
  // The activity that has a target in the world; null if there is none.
  IConcreteActivityStrategy* TryGetActiveActivityStrategy() const;

 private:
  Subject<ActivityTypes> _obsActivitySuccessfullyCompleted;
};

}  // namespace Tidewell
