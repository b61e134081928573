// MaxMediator: loading and showing interstitial and rewarded advertisements.
#include "engine/host/Application.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/IAdsSdk.h"
#include "framework/services/ads/MaxMediator.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "framework/services/audio/AudioUtility.h"

namespace Zolt::Core {
namespace {

using EventType = AdsSdkEvent::Type;

// The texts in which the two kinds differ by more than their name.
struct KindTexts {
  // A std::string, unlike the others, because log lines are built by appending to it.
  std::string Name;
  const char* NotWorking;
  const char* LoadWithoutId;
  const char* LoadWithoutIdError;
  const char* AlreadyLoaded;
  // Formatted with the ad unit id, which the interstitial text does not use.
  const char* BeginLoad;
  const char* AskSdk;
  // {0} is the ad unit id and {1} the error message.
  const char* LoadFailed;
  const char* ShowWithoutId;
  const char* ShowWithoutIdError;
};

// The tables are static, so the returned reference stays valid across the suspensions in LoadAd
// and ShowAd. Any kind other than Rewarded gets the interstitial texts.
const KindTexts& TextsOf(AdKind kind) {
  static const KindTexts interstitial{
      .Name = "Interstitial",
      .NotWorking = "Interstitial - Mediator no ready",
      .LoadWithoutId = "LoadInterVideoAsync called - skip it because InterAdUnitId is empty",
      .LoadWithoutIdError = "The interstitial ad unit is empty in the configuration",
      .AlreadyLoaded = "Interstitial video - return existing",
      .BeginLoad = "Begin Interstitial video loading.",
      .AskSdk = "Interstitial - Ask SDK to load video",
      .LoadFailed = "Interstitial - Can't load interstitial video {0}. Error: {1}",
      .ShowWithoutId = "ShowInterVideoAsync called - skip it because InterAdUnitId is empty",
      .ShowWithoutIdError = "InterAdUnitId is empty"};
  static const KindTexts rewarded{
      .Name = "RewardVideo",
      .NotWorking = "Reward video - Mediator no ready",
      .LoadWithoutId = "LoadRewardVideoAsync called - skip it because RewardAdUnitId is empty",
      .LoadWithoutIdError = "RewardAdUnitId is empty",
      .AlreadyLoaded = "RewardVideo - return existing impression info",
      .BeginLoad = "Begin RewardVideo loading with id {0}.",
      .AskSdk = "RewardVideo - Ask SDK to load reward video",
      .LoadFailed = "RewardVideo - Can't load reward video {0}. Error: {1}",
      .ShowWithoutId = "ShowRewardedVideoAsync called - skip it because RewardAdUnitId is empty",
      .ShowWithoutIdError = "RewardAdUnitId is empty"};
  return kind == AdKind::Rewarded ? rewarded : interstitial;
}

// Puts the same marker into the four descriptive fields, such as "RV-Reward-DebugMenu" for the
// prefix "RV-Reward", so emulated events can be told apart in analytics. Revenue stays 0.
AdsSdkEvent EmulatedEvent(EventType what, AdKind kind, const std::string& adUnitId, const std::string& prefix) {
  AdsSdkEvent event{what, kind, adUnitId};
  event.Info.AdUnitId = adUnitId;
  event.Info.NetworkName = event.Info.NetworkPlacement = event.Info.CreativeId = event.Info.Placement =
      prefix + "-DebugMenu";
  return event;
}

// Gives an exception from an SDK call the form of a failure callback, so both take the same path.
// Only the message is filled in.
AdsSdkEvent FailureEvent(EventType what, AdKind kind, const std::string& adUnitId, const std::exception& failure) {
  AdsSdkEvent event{what, kind, adUnitId};
  event.Error.Message = failure.what();
  return event;
}

// By value: the waiters resume inside TrySet and may replace the mediator's own copy.
template <class T>
void Complete(Completion<T> completion, T result) {
  completion.TrySet(std::move(result));
}

}  // namespace

// ---- loading

Task<AdLoadResult> MaxMediator::LoadAd(FullScreenAd* ad) {
  // Callers that arrive during a load wait for the same completion, so the SDK gets one request
  // however many ask. The tests before that answer at once without touching the SDK.
  const KindTexts& texts = TextsOf(ad->Kind);
  if (_mediatorState.Get() != MediatorState::Working) {
    LogError(texts.NotWorking);
    co_return AdLoadResult::MediatorError("Mediator not intialized yet");
  }
  if (ad->AdUnitId.empty()) {
    Log(texts.LoadWithoutId);
    co_return AdLoadResult::MediatorError(texts.LoadWithoutIdError);
  }
  if (ad->IsLoaded) {
    Log(texts.AlreadyLoaded);
    co_return AdLoadResult::Ready();
  }
  // Read before emplace, which would make IsLoading true.
  const bool wasLoading = ad->IsLoading();
  Log(Format("Prepare {0} with id {1}. IsCurrentlyLoading - {2}", texts.Name, ad->AdUnitId, wasLoading));
  // Kept as a local copy, because a retry may replace ad->Loader before this coroutine resumes. A
  // new completion must be in place before the request, since the SDK may answer inside Load.
  const Completion<AdLoadResult> loader = wasLoading ? *ad->Loader : ad->Loader.emplace();
  if (!wasLoading) RequestAdFromSdk(*ad);
  co_return co_await loader;
}

void MaxMediator::RequestAdFromSdk(FullScreenAd& ad) {
  Log(Format(TextsOf(ad.Kind).BeginLoad, ad.AdUnitId));
  Log(TextsOf(ad.Kind).AskSdk);
  // A pending retry pause is dropped, as this request does its work.
  ad.Retry.Cancel();
  try {
    _sdk->Load(ad.Kind, ad.AdUnitId);
  } catch (const std::exception& failure) {  // the load must end, or every later request would wait for it
    OnLoadFailed(ad, FailureEvent(EventType::LoadFailed, ad.Kind, ad.AdUnitId, failure));
  }
}

// Waits for the next back-off delay and then loads again. A delay of 1000 gives a pause of 1
// second. If that load fails too, OnLoadFailed calls this again with the following delay.
Task<> MaxMediator::RetryLoad(FullScreenAd* ad) {
  const CancellationToken token = ad->Retry.Renew();
  const double pause = static_cast<double>(ad->Backoff->NextDelay()) / 1000;
  Log(Format("{0} - Retry loading after {1}s", TextsOf(ad->Kind).Name, pause));
  try {
    co_await Seconds(pause, token);
  } catch (const Cancelled&) {
    Log(TextsOf(ad->Kind).Name + " - Retry was canceled by another load request");
    // Rethrown so that the load below is not reached.
    throw;
  }
  // Checked again because another caller may have loaded the advertisement, or begun to, during
  // the pause.
  if (!ad->IsLoaded && !ad->IsLoading()) LoadAd(ad).Forget();
}

void MaxMediator::OnLoaded(FullScreenAd& ad, const AdsSdkEvent& event) {
  const std::string& name = TextsOf(ad.Kind).Name;
  // The next failure starts again from the beginning of the back-off sequence.
  ad.Backoff->Reset();
  Log(Format("{0} with id = {1} - loaded. Info = {2}", name, event.AdUnitId, event.Info));
  // A load that finishes after shutdown must not mark the advertisement as ready; its waiters get
  // Canceled.
  const bool isDisabled = _mediatorState.Get() == MediatorState::Disabled;
  if (isDisabled)
    Log(name + " - Skip this callback - mediator already disabled");
  else
    ad.IsLoaded = true;
  // Done last, because waiters resume inside it and may call ShowAd at once, which needs IsLoaded
  // to be set already.
  if (ad.Loader) Complete(*ad.Loader, isDisabled ? AdLoadResult::Canceled() : AdLoadResult::Ready());
}

void MaxMediator::OnLoadFailed(FullScreenAd& ad, const AdsSdkEvent& event) {
  LogError(Format(TextsOf(ad.Kind).LoadFailed, event.AdUnitId, event.Error.Message));
  if (ad.Loader) Complete(*ad.Loader, AdLoadResult::MediatorError(event.Error.ToText()));
  // A waiter resumed above may already have begun a new load; RetryLoad tests for that after its
  // pause. In other states LoadAd would refuse the retry.
  if (_mediatorState.Get() == MediatorState::Working) RetryLoad(&ad).Forget();
}

// ---- showing

Task<AdShowResult> MaxMediator::ShowRewardedVideoAsync(AdPlacementInfo placementInfo) {
  return ShowAd(&_rewarded, std::move(placementInfo));
}

Task<AdShowResult> MaxMediator::ShowInterVideoAsync(AdPlacementInfo placementInfo) {
  return ShowAd(&_interstitial, std::move(placementInfo));
}

// Starts a show, waits for its completion, frees the state and begins the next load. Without a
// loaded advertisement it does not wait for one: it starts a load and answers NotReady at once.
Task<AdShowResult> MaxMediator::ShowAd(FullScreenAd* ad, AdPlacementInfo placementInfo) {
  const KindTexts& texts = TextsOf(ad->Kind);
  const bool isRewarded = ad->Kind == AdKind::Rewarded;
  if (ad->AdUnitId.empty()) {
    Log(texts.ShowWithoutId);
    co_return AdShowResult::MediatorError(texts.ShowWithoutIdError);
  }
  const bool isLoaded = ad->IsLoaded;
  Log(isRewarded ? Format("Show RewardVideo. {0} - {1}", "_isRewardLoaded", isLoaded)
                 : Format("Show Interstitial with id {0}. {1} - {2}", ad->AdUnitId, "_isInterLoaded", isLoaded));
  if (!isLoaded) {
    LoadAd(ad).Forget();
    co_return AdShowResult::NotReady();
  }
  // A second call during a show mostly ends above with NotReady, since the running show has
  // cleared IsLoaded. This catches the rest, such as an emulated interstitial, which leaves
  // IsLoaded set.
  if (ad->Show) co_return AdShowResult::AlreadyShowing();

  if (isRewarded) ad->IsLoaded = false;
  // Must be in place before the show starts, because events can arrive during the SDK call and are
  // ignored without it. The completion is copied, as ad->Show is reset before this coroutine ends.
  const Completion<AdShowResult> shower = ad->Show.emplace(RunningShow()).Result;
  WatchForLostCallback(ad).Forget();
  if (_profile->SkipAds)
    EmulateShow(ad).Forget();
  else
    StartRealShow(*ad, std::move(placementInfo));

  // The result returned if Terminate cancels the show, so callers get a value instead of an
  // exception.
  AdShowResult result = AdShowResult::Canceled();
  bool isCancelled = false;
  try {
    result = co_await shower;
    Log(Format("Show {0} finished with result {1}", texts.Name, result));
  } catch (const Cancelled&) {
    Log(Format("Show {0} canceled", texts.Name));
    isCancelled = true;
  }
  ad->Show.reset();  // also enables the pause and focus events, however the show ended
  // Prepares the next advertisement. After a cancellation the mediator is shutting down and LoadAd
  // would only log an error.
  if (!isCancelled) LoadAd(ad).Forget();
  co_return result;
}

void MaxMediator::StartRealShow(FullScreenAd& ad, AdPlacementInfo placementInfo) {
  // Taken before Show, so the loss of focus that the advertisement causes is not passed on to the
  // game.
  ad.Show->FocusEventsHold = HoldPauseAndFocusEvents();
  ad.LastPlacementInfo = std::move(placementInfo);
  ad.IsLoaded = false;
  // This and the placement must be set before Show, because a Displayed event may arrive inside
  // the call and ReportWatch uses both.
  ad.ImpressionId = InternetTime::UtcNow().ToUnixSeconds();
  // Sent again because the player may have changed the music setting since the start.
  _sdk->SetMuted(IsMuted(_profile->Music.Get()));
  try {
    _sdk->Show(ad.Kind, ad.AdUnitId, ad.LastPlacementInfo.Origin);
  } catch (const std::exception& failure) {  // the show must end, or the pause and focus events would stay disabled
    // Goes through the common entry point, so nothing is reported twice if the SDK had already
    // ended the show before it threw.
    OnFullScreenEvent(ad, FailureEvent(EventType::DisplayFailed, ad.Kind, ad.AdUnitId, failure));
  }
}

// Sends the events of a successful show through the real handlers, so the counters, analytics and
// result follow the same path without the SDK. A rewarded show sends Displayed, RewardReceived and
// Hidden one frame apart; an interstitial leaves out the middle one. The reward must come before
// Hidden, or the show would end as Closed.
Task<> MaxMediator::EmulateShow(FullScreenAd* ad) {
  const bool isRewarded = ad->Kind == AdKind::Rewarded;
  Log(TextsOf(ad->Kind).Name + " - SkipAds enabled - emulate MAX callbacks");
  const auto send = [&](EventType what, const char* prefix) {
    OnFullScreenEvent(*ad, EmulatedEvent(what, ad->Kind, ad->AdUnitId, prefix));
  };
  send(EventType::Displayed, isRewarded ? "RV-Displayed" : "IV-Displayed");
  co_await NextFrame();
  if (isRewarded) {
    send(EventType::RewardReceived, "RV-Reward");
    co_await NextFrame();
  }
  send(EventType::Hidden, isRewarded ? "RV-Hidden" : "IV-Hidden");
}

// Without this, a lost callback would leave the input blocked and the game muted for the rest of the run. The game is
// paused or without focus while an advertisement covers it, so a long advertisement does not run into the limit.
Task<> MaxMediator::WatchForLostCallback(FullScreenAd* ad) {
  // A copy, because ShowAd resets ad->Show at the end. If another show has begun by the next
  // frame, this completion still belongs to the old one and ends the watch.
  const Completion<AdShowResult> shower = ad->Show->Result;
  for (float waited = 0; waited < LostCallbackSeconds;) {
    co_await NextFrame();
    if (shower.IsCompleted()) co_return;
    // Only frames with focus count. With 4 seconds before the advertisement covers the game, 30
    // under it without focus and 6 after it, the sum is 10 and the show is ended.
    if (Application::Get().HasFocus()) waited += Time::Delta();
  }
  LogError(TextsOf(ad->Kind).Name + " - the SDK never reported the end of the show");
  // ad->Show still exists here, because the show has not completed and ShowAd has not resumed. A
  // reward that was already granted is kept although the closing callback is lost.
  Complete(shower,
           ad->Show->IsRewardGranted ? AdShowResult{AdShowState::Showed} : AdShowResult::Timeout(LostCallbackSeconds));
}

// Loads and clicks are handled first because they need no running show; the next advertisement may
// load while one is displayed. Events that match no branch, such as a reward for an interstitial,
// are ignored.
void MaxMediator::OnFullScreenEvent(FullScreenAd& ad, const AdsSdkEvent& event) {
  if (event.What == EventType::Loaded) return OnLoaded(ad, event);
  if (event.What == EventType::LoadFailed) return OnLoadFailed(ad, event);
  if (event.What == EventType::Clicked)
    return Log(Format("{0} with id {1} clicked", TextsOf(ad.Kind).Name, event.AdUnitId));
  // A repeated or late callback must not be counted or reported a second time.
  if (!ad.Show || ad.Show->Result.IsCompleted()) return;
  const bool isRewarded = ad.Kind == AdKind::Rewarded;
  if (event.What == EventType::Displayed) return OnDisplayed(ad, event);
  if (event.What == EventType::DisplayFailed) return OnDisplayFailed(ad, event);
  if (event.What == EventType::RewardReceived && isRewarded) return OnRewardReceived(event);
  if (event.What == EventType::Hidden) return isRewarded ? OnRewardedClosed(event) : OnInterstitialHidden(event);
}

void MaxMediator::OnDisplayed(FullScreenAd& ad, const AdsSdkEvent& event) {
  if (std::exchange(ad.Show->IsDisplayed, true)) return;
  Log(Format("{0} with id {1} displayed to player", TextsOf(ad.Kind).Name, event.AdUnitId));
  // A rewarded show keeps its hold until it is closed.
  if (ad.Kind == AdKind::Interstitial) ad.Show->FocusEventsHold.Dispose();
  ReportWatch(ad, AdWatchResultType::Success);
}

void MaxMediator::OnDisplayFailed(FullScreenAd& ad, const AdsSdkEvent& event) {
  LogError(
      Format("{0} - show failed. Info = {1}. Error = {2}", TextsOf(ad.Kind).Name, event.Info, event.Error.Message));
  ad.Show->FocusEventsHold.Dispose();
  // Reported before Complete, because the resumed caller may start another show and overwrite the
  // placement and impression id.
  ReportWatch(ad, AdWatchResultType::Error);
  // For an interstitial whose Show call threw, the creative id is empty, so the message has no id
  // in it.
  const std::string& instance = ad.Kind == AdKind::Rewarded ? event.AdUnitId : event.Info.CreativeId;
  Complete(ad.Show->Result, AdShowResult::MediatorError("Ad instance id = " + instance + ". " + event.Error.Message));
}

void MaxMediator::OnRewardReceived(const AdsSdkEvent& event) {
  // A repeated reward must not raise the counter again. The show itself goes on until Hidden
  // arrives.
  if (std::exchange(_rewarded.Show->IsRewardGranted, true)) return;
  Log(Format("RewardVideo - show completed. Ad id = {0}. Info = {1}", event.AdUnitId, event.Info));
  Property<int>& counter = _profile->SessionRewardedVideoCounter;
  // Raised before the report, so the depth includes this show: after two rewarded videos in the
  // session, the third reports 3.
  counter = counter + 1;
  ReportRevenue(AdWatchResultType::Success, event.Info, counter, Format("{0}", _rewarded.ImpressionId));
}

void MaxMediator::OnRewardedClosed(const AdsSdkEvent& event) {
  Log(Format("RewardVideo - closed. Info = {0}", event.Info));
  RunningShow& show = *_rewarded.Show;
  show.FocusEventsHold.Dispose();
  // Closed early, so the revenue is reported as Aborted and the counter is not raised; after two
  // rewarded videos the depth is still 2.
  if (!show.IsRewardGranted)
    ReportRevenue(AdWatchResultType::Aborted, event.Info, _profile->SessionRewardedVideoCounter,
                  Format("{0}", _rewarded.ImpressionId));
  // Must be the last use of show: ShowAd resumes inside Complete and resets the object that the
  // reference points to.
  Complete(show.Result, AdShowResult{show.IsRewardGranted ? AdShowState::Showed : AdShowState::Closed});
}

// An interstitial is counted when it is hidden, while its watch event was already sent when it was
// displayed. The counter is raised first, so the first one in a session has depth 1.
void MaxMediator::OnInterstitialHidden(const AdsSdkEvent& event) {
  Log(Format("Interstitial - show completed. Info = {0}", event.Info));
  Property<int>& counter = _profile->SessionInterVideoCounter;
  counter = counter + 1;
  ReportRevenue(AdWatchResultType::Success, event.Info, counter, Format("{0}", _interstitial.ImpressionId));
  // After this _interstitial.Show may be empty, so the line below uses only the event.
  Complete(_interstitial.Show->Result, AdShowResult{AdShowState::Showed});
  Log(Format("Interstitial with id {0} hidden", event.AdUnitId));
}

// Takes the placement and impression id from the last real show, also when the current show is
// emulated.
void MaxMediator::ReportWatch(const FullScreenAd& ad, AdWatchResultType result) {
  const auto mechanic = ad.Kind == AdKind::Rewarded ? AdWatchMechanicType::Rewarded : AdWatchMechanicType::Interstitial;
  _analyticsService->LogEvent(AdWatchEvent(result, AdWatchSegmentType::External, ad.LastPlacementInfo, mechanic,
                                           Format("{0}", ad.ImpressionId)));
}

}  // namespace Zolt::Core
