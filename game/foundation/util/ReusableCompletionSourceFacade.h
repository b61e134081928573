#pragma once
#include "game/Game.h"

namespace Tidewell {

// A gate that tasks wait at, and that can be closed again.
class ReusableCompletionSourceFacade {
 public:
  explicit ReusableCompletionSourceFacade(bool isCompleted) {
    if (isCompleted) TrySetResult();
  }
  bool IsCompleted() const { return _completionSource.IsSet(); }
  Completion<>::Awaiter Wait(CancellationToken token = {}) const { return _completionSource.Get(std::move(token)); }

  // Opens it. Whoever waits goes on inside this call.
  void TrySetResult() { _completionSource.TrySet(); }
  // Closes it.
  void Reset() {
    if (IsCompleted()) _completionSource = {};
  }

 private:
  Completion<> _completionSource;
};

}  // namespace Tidewell
