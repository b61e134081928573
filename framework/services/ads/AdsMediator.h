#pragma once
#include "framework/services/ads/IAdsMediator.h"

namespace Zolt::Core {

// Repeats a mediator's load until it succeeds, `timeout` seconds of scaled time have passed, or `token` is cancelled.
// These tasks return `Canceled` instead of throwing.
class AdsMediator {
 public:
  static Task<AdLoadResult> LoadRewardVideoAsync(Ref<IAdsMediator> mediator, float timeout, CancellationToken token);
  static Task<AdLoadResult> LoadInterVideoAsync(Ref<IAdsMediator> mediator, float timeout, CancellationToken token);

 private:
  using Attempt = Task<AdLoadResult> (IAdsMediator::*)();
  static Task<AdLoadResult> LoadVideoAsync(Ref<IAdsMediator> mediator, Attempt attempt, float timeout,
                                           CancellationToken token);
};

}  // namespace Zolt::Core
