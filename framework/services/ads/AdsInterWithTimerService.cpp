/*
 * Adds up frame time until a target is reached and then allows an interstitial. Trying needs both
 * that permission and a loaded advertisement, while forcing needs the advertisement alone. Both
 * end in the same show, whose success starts the next, differently timed wait.
 */
#include "framework/services/ads/AdsInterWithTimerService.h"

#include "engine/core/FrameLoop.h"

namespace Zolt::Core {

void AdsInterWithTimerService::Construct(CommonConfig& commonConfig, AdsService& adsService) {
  _commonConfig = &commonConfig;
  _adsService = &adsService;
}

void AdsInterWithTimerService::StartLogic() {
  // A second start must not subscribe twice or change the running target.
  if (_customUpdater) return;
  _targetTime = _commonConfig->InGameSecondsBeforeInterstitialOnStart;
  _customUpdater = FrameLoop::Get().EveryUpdate.Subscribe([this] { CountFrame(); });
}

void AdsInterWithTimerService::StopLogic() {
  _customUpdater.Dispose();
  // Permission is withdrawn too, so trying fails until a new start has waited its full delay.
  _isCanShowInter = false;
  _timer = 0;
}

void AdsInterWithTimerService::Terminate() {
  StopLogic();
  Service::Terminate();
}

void AdsInterWithTimerService::CountFrame() {
  // Once permission is given the timer stands still. With a target of 30 and frames of 0.5 seconds
  // it comes on the 60th frame.
  if (_isCanShowInter) return;
  _timer += Time::Delta();
  _isCanShowInter = _timer >= static_cast<float>(_targetTime);
}

Task<bool> AdsInterWithTimerService::TryShowInterstitial(AdPlacementInfo placementInfo, CancellationToken token) {
  if (!CanShowInterByTry()) co_return false;
  co_return co_await ForceShowInterstitial(std::move(placementInfo), std::move(token));
}

Task<bool> AdsInterWithTimerService::ForceShowInterstitial(AdPlacementInfo placementInfo, CancellationToken token) {
  if (!CanShowInterByForce()) co_return false;
  const AdsResult result = co_await _adsService->ShowInterstitial(std::move(placementInfo), std::move(token));
  // A failed show leaves the timer and the permission alone, so the next try need not wait again.
  if (result != AdsResult::Success) co_return false;
  _timer = 0;
  _targetTime = _commonConfig->InGameSecondsBetweenInterstitial;
  _isCanShowInter = false;
  co_return true;
}

}  // namespace Zolt::Core
