#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ILinearTutorial {
  virtual ~ILinearTutorial() = default;
  // Of all such tutorials in a module only the first is played.
  virtual bool IsFirstShopOnly() const = 0;
  // Returns normally if the token is cancelled.
  virtual Task<> PlayAsync(CancellationToken token) = 0;
  // Completes the remaining steps without waiting for them.
  virtual void CheatCompleted() = 0;
};

struct ITutorialsIterator {
  virtual ~ITutorialsIterator() = default;
  // The tutorial starts inside this call if none is playing.
  virtual void AddLinearTutorialToQueue(Ref<ILinearTutorial> tutorial) = 0;
};

struct ITutorialsIteratorCheats {
  virtual ~ITutorialsIteratorCheats() = default;
  virtual void CompletedThisLinearTutorial() = 0;
  // The current tutorial, then every queued one.
  virtual void CompletedAllDetectedLinearTutorial() = 0;
};

struct ITutorialSaveId {
  virtual ~ITutorialSaveId() = default;
  virtual const std::string& SaveId() const = 0;
};

}  // namespace Tidewell
