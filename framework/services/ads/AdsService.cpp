/*
 * Takes a request for a full-screen advertisement from the network check through loading to the
 * show, and reduces the mediator's detailed states to an AdsResult. Show decides whether to go on,
 * LoadInTime bounds the load, and ShowLoaded plays the advertisement and counts it in the profile.
 * Input is blocked from the start of the load to the end of the show, while sound is muted during
 * the show alone.
 */
#include "framework/services/ads/AdsService.h"

#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/ads/AdsMediator.h"
#include "framework/services/audio/AudioUtility.h"
#include "framework/ui/PanelLoader.h"
#include "framework/ui/system/NoInternetPopup.h"

namespace Zolt::Core {

std::vector<RequireService> AdsService::Requirements() const { return {RequireService::Of<ProfileService>()}; }

void AdsService::Construct(NetworkService& networkService, CommonProfile& profile,
                           PanelLoader<NoInternetPopup>& noInternetLoader, IAdsMediator* adsMediator) {
  _networkService = &networkService;
  _profile = &profile;
  _noInternetLoader = &noInternetLoader;
  _adsMediator = adsMediator;
}

const Property<bool>& AdsService::IsRewardReady() const {
  // The result is a reference, so the fallback has to be a member that lives as long as the
  // service.
  return _adsMediator ? _adsMediator->IsRewardedVideoReady() : _neverReady;
}

const Property<bool>& AdsService::IsInterReady() const {
  return _adsMediator ? _adsMediator->IsInterVideoReady() : _neverReady;
}

Task<AdsResult> AdsService::ShowRewarded(AdPlacementInfo placementInfo, CancellationToken token) {
  return Show(AdKind::Rewarded, std::move(placementInfo), std::move(token));
}

Task<AdsResult> AdsService::ShowInterstitial(AdPlacementInfo placementInfo, CancellationToken token) {
  return Show(AdKind::Interstitial, std::move(placementInfo), std::move(token));
}

Task<AdsResult> AdsService::Show(AdKind kind, AdPlacementInfo placementInfo, CancellationToken token) {
  if (!_adsMediator) {
    Log("Ads mediator not available");
    co_return AdsResult::Failed;
  }
  const bool isRewarded = kind == AdKind::Rewarded;
  // Kept as a reference, so the loop below sees the current value after each popup.
  const Property<bool>& isReady = isRewarded ? IsRewardReady() : IsInterReady();
  // An advertisement that is already loaded can be shown offline. Otherwise Ok in the popup checks
  // again, and any other answer gives up.
  while (!_networkService->IsNetworkReachable() && !isReady) {
    Log("Network is not reachable");
    if (co_await NoInternetPopup::ShowOrJoin(_noInternetLoader) != PopupResult::Ok) co_return AdsResult::NoInternet;
  }

  // Taken after the popup loop, because the player must be able to answer the popup. It is held
  // until this coroutine ends, which includes the show.
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  const AdLoadResult load = co_await LoadInTime(kind, token);
  // The caller's token is checked before the load's state, so a cancellation wins even over a load
  // that succeeded.
  if (token.IsCancelled()) {
    Log(isRewarded ? "Reward loading was canceled" : "Inter loading was canceled");
    co_return AdsResult::Aborted;
  }
  if (load.State != AdLoadState::Loaded) {
    Log(Format(isRewarded ? "Failed to load reward video. Fail type = {0}. Error: {1}"
                          : "Failed to load interstitial video. Fail type = {0}. Error: {1}",
               load.State, load.Error));
    co_return AdsResult::Failed;
  }
  co_return co_await ShowLoaded(kind, std::move(placementInfo));
}

// The load's own time-out counts scaled time. The real-time limit keeps the input from staying blocked while the game
// is paused.
Task<AdLoadResult> AdsService::LoadInTime(AdKind kind, CancellationToken token) {
  // If the game is paused, the scaled time-out never comes. After 3 real seconds the wait below
  // ends and this source cancels the load, which then returns Canceled. The caller's own token is
  // untouched, so Show reports Failed and not Aborted.
  CancellationSource limit(token);
  const double deadline = Time::Real() + ADS_TIMEOUT_SECONDS;
  Task<AdLoadResult> load = kind == AdKind::Rewarded
                                ? AdsMediator::LoadRewardVideoAsync(_adsMediator, ADS_TIMEOUT_SECONDS, limit)
                                : AdsMediator::LoadInterVideoAsync(_adsMediator, ADS_TIMEOUT_SECONDS, limit);
  co_await WaitUntil([&] { return load.IsDone() || Time::Real() >= deadline; });
  // A load that is already done keeps its result; one still running ends here, so the await below
  // does not wait on.
  limit.Cancel();
  co_return co_await std::move(load);
}

Task<AdsResult> AdsService::ShowLoaded(AdKind kind, AdPlacementInfo placementInfo) {
  const bool isRewarded = kind == AdKind::Rewarded;
  // Sound returns when this coroutine ends, whatever the result.
  const Subscription mute = AudioUtility::DisableAudio(_profile);
  Log(isRewarded ? "Reward video - show and wait for result" : "Inter video - show and wait for result");
  Task<AdShowResult> show = isRewarded ? _adsMediator->ShowRewardedVideoAsync(std::move(placementInfo))
                                       : _adsMediator->ShowInterVideoAsync(std::move(placementInfo));
  const AdShowResult result = co_await std::move(show);
  Log(Format(isRewarded ? "Reward video show result: {0}. Was displayed to user : {1}"
                        : "Inter video show result: {0}. Was displayed to user : {1}",
             result.State, result.Displayed));

  // Only Showed and Closed go further. A closed interstitial is a success and is counted, whereas
  // a rewarded advertisement closed early gives Canceled and leaves its counter alone.
  if (result.State != AdShowState::Showed && result.State != AdShowState::Closed) co_return AdsResult::Failed;
  if (result.State == AdShowState::Closed && isRewarded) co_return AdsResult::Canceled;
  Property<int>& counter = isRewarded ? _profile->RewardedVideoCounter : _profile->InterVideoCounter;
  counter = counter + 1;
  co_return AdsResult::Success;
}

}  // namespace Zolt::Core
