#include "framework/services/ads/AdsService.h"

#include "engine/core/FrameLoop.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/consent/UserConsent.h"
#include "framework/services/sdk/UserInfo.h"

namespace Zolt::Core {

std::vector<RequireService> AdsService::Requirements() const { return {RequireService::Of<ProfileService>()}; }
Task<AdsResult> AdsService::ShowRewarded(AdPlacementInfo, CancellationToken) { co_return AdsResult::Failed; }
Task<AdsResult> AdsService::ShowInterstitial(AdPlacementInfo, CancellationToken) { co_return AdsResult::Failed; }

void AdsInterWithTimerService::StartLogic() {
  if (_counting) return;
  _target = _commonConfig->InGameSecondsBeforeInterstitialOnStart;
  _counting = FrameLoop::Get().EveryUpdate.Subscribe([this] { Count(); });
}

void AdsInterWithTimerService::StopLogic() {
  _counting.Dispose();
  _isAllowed = false;
  _counted = 0;
}

void AdsInterWithTimerService::Terminate() {
  StopLogic();
  Service::Terminate();
}

void AdsInterWithTimerService::Count() {
  if (_isAllowed) return;
  _counted += Time::Delta();
  _isAllowed = _counted >= _target;
}

Task<bool> AdsInterWithTimerService::TryShowInterstitial(AdPlacementInfo info, CancellationToken token) {
  if (!CanShowInterByTry()) co_return false;
  co_return co_await Show(std::move(info), std::move(token));
}

Task<bool> AdsInterWithTimerService::ForceShowInterstitial(AdPlacementInfo info, CancellationToken token) {
  if (!CanShowInterByForce()) co_return false;
  co_return co_await Show(std::move(info), std::move(token));
}

Task<bool> AdsInterWithTimerService::Show(AdPlacementInfo info, CancellationToken token) {
  if (co_await _adsService->ShowInterstitial(std::move(info), std::move(token)) != AdsResult::Success) co_return false;
  _counted = 0;
  _target = _commonConfig->InGameSecondsBetweenInterstitial;
  _isAllowed = false;
  co_return true;
}

std::vector<RequireService> MaxMediator::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<AnalyticsService>(),
          RequireService::Of<UserConsent>(), RequireService::Of<NetworkService>(), RequireService::Of<UserInfo>()};
}

Subscription MaxMediator::TemporaryDisableBanner() {
  ++*_suppressions;
  return Subscription([suppressions = _suppressions] { --*suppressions; });
}

}  // namespace Zolt::Core
