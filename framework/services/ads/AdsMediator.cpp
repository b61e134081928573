/*
 * Puts repetition and a time limit around a mediator's single load attempts. The two public
 * methods differ in the member function they pass to LoadVideoAsync, which waits for the attempts
 * or the deadline, whichever comes first, and turns exceptions into results.
 */
#include "framework/services/ads/AdsMediator.h"

#include "framework/core/util/AwaitableExtensions.h"

namespace Zolt::Core {

Task<AdLoadResult> AdsMediator::LoadRewardVideoAsync(Ref<IAdsMediator> mediator, float timeout,
                                                     CancellationToken token) {
  return LoadVideoAsync(std::move(mediator), &IAdsMediator::LoadRewardVideoAsync, timeout, std::move(token));
}

Task<AdLoadResult> AdsMediator::LoadInterVideoAsync(Ref<IAdsMediator> mediator, float timeout,
                                                    CancellationToken token) {
  return LoadVideoAsync(std::move(mediator), &IAdsMediator::LoadInterVideoAsync, timeout, std::move(token));
}

Task<AdLoadResult> AdsMediator::LoadVideoAsync(Ref<IAdsMediator> mediator, Attempt attempt, float timeout,
                                               CancellationToken token) {
  // Linked to the caller's token, so cancelling either one ends the attempts.
  CancellationSource repetition(token);
  const double deadline = Time::Now() + timeout;
  Task<AdLoadResult> attempts = AwaitableExtensions::RepeatWhile<AdLoadResult>(
      [mediator, attempt] { return (mediator.Get()->*attempt)(); },
      [](const AdLoadResult& result) { return result.State == AdLoadState::Loaded; }, repetition);
  co_await WaitUntil([&] { return attempts.IsDone() || Time::Now() >= deadline; });
  // The attempts are checked rather than the clock, so a load that finishes in the same frame as
  // the deadline still counts.
  if (!attempts.IsDone()) {
    repetition.Cancel();
    co_return AdLoadResult::Timeout(timeout);
  }
  try {
    // Awaiting finished attempts yields their result or throws what ended them. Cancellation has
    // its own handler and so is not reported as Unexpected.
    co_return co_await std::move(attempts);
  } catch (const Cancelled&) {
    co_return AdLoadResult::Canceled();
  } catch (const std::exception& failure) {
    // The error carries the exception's type, not its message.
    co_return AdLoadResult::Unexpected(TypeName(typeid(failure)));
  }
}

}  // namespace Zolt::Core
