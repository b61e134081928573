#pragma once
#include "game/Game.h"

namespace Tidewell {

// A manual-reset event that tasks can await.
class ReusableCompletionSourceFacade {
 public:
  explicit ReusableCompletionSourceFacade(bool isCompleted) {
    if (isCompleted) TrySetResult();
  }
  bool IsCompleted() const { return _completionSource.IsSet(); }
  Completion<>::Awaiter Wait(CancellationToken token = {}) const { return _completionSource.Get(std::move(token)); }

  // Sets the event. Waiting tasks resume synchronously inside this call.
  void TrySetResult() { _completionSource.TrySet(); }
  // Makes later Wait() calls block again.
  void Reset() {
    if (IsCompleted()) _completionSource = {};
  }

 private:
  Completion<> _completionSource;
};

}  // namespace Tidewell
