#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ActivityTypes.h"

namespace Tidewell {

enum class UniqueActivityFinishedResult;

// One kind of special event. UniqueActivitiesManager creates one of each and runs one at a time.
struct IConcreteActivityStrategy {
  virtual ~IConcreteActivityStrategy() = default;

  virtual ActivityTypes Type() const = 0;
  // True if the activity was running when the mall was last left, and must be resumed with LoadActivity.
  virtual bool IsSavedAtLastSession() const = 0;
  // The object that the running activity is about; null until there is one.
  virtual SceneObject* TriggerActivityPoint() const = 0;
  // Valid after Initialize.
  virtual const Property<bool>& IsActivityPossible() const = 0;
  // Runs the activity to its end. Failed if it finds no target or the player lets it pass.
  virtual Task<UniqueActivityFinishedResult> StartActivity() = 0;
  // Throws std::logic_error if this kind is never saved.
  virtual Task<UniqueActivityFinishedResult> LoadActivity() = 0;

  virtual void Initialize() = 0;
  // Ends the running activity without a reward; its task is cancelled or returns Failed.
  virtual void Dispose() = 0;
};

}  // namespace Tidewell
