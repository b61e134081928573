#pragma once
#include "framework/Framework.h"
#include "framework/core/util/ExponentialBackoff.h"

namespace Zolt::Core {

// Attempts that are repeated until one of them is good enough. The first is made inside the call. Cancelling ends the
// wait, not the attempt that is under way. A failed attempt ends the series.
class AwaitableExtensions {
 public:
  // The back-off, if there is one, goes on where it was: whoever owns it resets it after a success.
  static Task<> RepeatWhile(std::function<Task<>()> task, std::function<bool()> isOver, CancellationToken token,
                            Ref<ExponentialBackoff> backoff = {}) {
    token.ThrowIfCancelled();
    LoopPace pace;
    while (true) {
      co_await task().Until(token);
      token.ThrowIfCancelled();
      if (isOver()) co_return;
      if (backoff) co_await Seconds(static_cast<double>(backoff->NextDelay()) / 1000, token);
      co_await pace.Next(token);
    }
  }

  template <class T>
  static Task<T> RepeatWhile(std::function<Task<T>()> task, std::function<bool(const T&)> isOver,
                             CancellationToken token) {
    token.ThrowIfCancelled();
    LoopPace pace;
    while (true) {
      T result = co_await task().Until(token);
      token.ThrowIfCancelled();
      if (isOver(result)) co_return result;
      co_await pace.Next(token);
    }
  }
};

}  // namespace Zolt::Core
