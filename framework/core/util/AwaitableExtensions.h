#pragma once
#include "framework/Framework.h"
#include "framework/core/util/ExponentialBackoff.h"

namespace Zolt::Core {

// Retry loops: run `task` until `isOver`. The first attempt starts synchronously. Cancellation throws Cancelled but
// doesn't stop a running attempt. An exception from an attempt ends the loop and propagates.
class AwaitableExtensions {
 public:
  // `backoff` is optional and is not reset here; its owner resets it after a success.
  static Task<> RepeatWhile(std::function<Task<>()> task, std::function<bool()> isOver, CancellationToken token,
                            Ref<ExponentialBackoff> backoff = {}) {
    return Repeat({}, std::move(task), std::move(isOver), std::move(token), std::move(backoff));
  }
  template <class T>
  static Task<T> RepeatWhile(std::function<Task<T>()> task, std::function<bool(const T&)> isOver,
                             CancellationToken token) {
    return Repeat<T>({}, std::move(task), std::move(isOver), std::move(token));
  }

 private:
  static Task<> Repeat(InCallerScope, std::function<Task<>()> task, std::function<bool()> isOver,
                       CancellationToken token, Ref<ExponentialBackoff> backoff) {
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
  static Task<T> Repeat(InCallerScope, std::function<Task<T>()> task, std::function<bool(const T&)> isOver,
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
