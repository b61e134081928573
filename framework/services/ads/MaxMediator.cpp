/*
 * Starts the mediation SDK, receives its callbacks and shuts it down. InitializeAsync chooses the
 * ad units, configures the SDK and leaves DelayedInitialization running, which waits for the
 * network, calls Initialize and then waits for _initializationTask. SDK callbacks from whatever
 * thread pass through SdkEventQueue to OnSdkEvent, which completes that task or routes the event
 * to the banner or full-screen handlers. Once the state is Working, the banner is prepared and
 * both full-screen kinds begin to load. Terminate takes the banner down and cancels the waits.
 */
#include "framework/services/ads/MaxMediator.h"

#include <mutex>

#include "engine/core/FrameLoop.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/app/MonoFacade.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/IAdsSdk.h"
#include "framework/services/ads/MaxMediatorConfig.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "framework/services/audio/AudioUtility.h"
#include "framework/services/consent/UserConsent.h"
#include "framework/services/sdk/PlatformInfo.h"
#include "framework/services/sdk/UserInfo.h"

namespace Zolt::Core {
namespace {

// Carries SDK callbacks to the main thread in the order of their arrival. Shared with the SDK, which may outlive the
// mediator.
class SdkEventQueue {
 public:
  // Main thread only. Null drops all further events.
  void SetHandler(std::function<void(const AdsSdkEvent&)> handler) { _handler = std::move(handler); }

  // The event is queued even on the main thread, so events that other threads posted earlier are
  // handled before it. A callback made on the main thread during an SDK call is therefore handled
  // before that call returns, and callers must have their state ready by then.
  void Post(AdsSdkEvent event) {
    {
      const std::lock_guard lock(_mutex);
      _events.push_back(std::move(event));
    }
    if (std::this_thread::get_id() == _mainThread) Dispatch();
  }

  void Dispatch() {
    // The lock is held only inside Take, so a handler may call the SDK and cause another Post
    // without a deadlock. The handler is copied for each event, so clearing it during the call
    // does not destroy the running function. With a null handler the events are taken and dropped.
    while (const auto event = Take())
      if (const auto handler = _handler) handler(*event);
  }

 private:
  std::optional<AdsSdkEvent> Take() {
    const std::lock_guard lock(_mutex);
    if (_events.empty()) return std::nullopt;
    AdsSdkEvent event = std::move(_events.front());
    _events.erase(_events.begin());
    return event;
  }

  // Taken at construction, so the queue must be created on the main thread.
  const std::thread::id _mainThread = std::this_thread::get_id();
  std::function<void(const AdsSdkEvent&)> _handler;
  std::mutex _mutex;
  std::vector<AdsSdkEvent> _events;
};

}  // namespace

std::vector<RequireService> MaxMediator::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<AnalyticsService>(),
          RequireService::Of<UserConsent>(), RequireService::Of<NetworkService>(), RequireService::Of<UserInfo>()};
}

void MaxMediator::Construct(IAdsSdk& sdk, AnalyticsService& analyticsService, CommonProfile& profile,
                            MaxMediatorConfig& config, UserInfo& userInfo, NetworkService& network,
                            IMonoFacade& monoFacade) {
  // Plain pointers without ownership; the services must stay alive as long as the mediator uses
  // them.
  _sdk = &sdk;
  _analyticsService = &analyticsService;
  _profile = &profile;
  _config = &config;
  _userInfo = &userInfo;
  _network = &network;
  _monoFacade = &monoFacade;
}

// Does not wait for the network or the SDK, so an offline start does not hold up the other
// services. Until DelayedInitialization reaches Working, LoadAd answers with an error.
Task<> MaxMediator::InitializeAsync() {
  ChooseAdUnits();
  Log("BannerAdUnitId=" + _bannerAdUnitId);
  Log("InterAdUnitId=" + _interstitial.AdUnitId);
  Log("RewardAdUnitId=" + _rewarded.AdUnitId);
  _sdk->SetVerboseLogging(BuildInfo::Type() == BuildType::Development);
  if (!_config->SdkKey.empty()) _sdk->SetSdkKey(_config->SdkKey);
  _sdk->SetUserId(_userInfo->Id());
  _sdk->SetMuted(IsMuted(_profile->Music.Get()));
  _sdk->SetExtraParameter("return_audio_focus", "true");
  // Only GdprState::Applied counts as consent; any other state is passed on as no consent.
  AddDisposer(
      _profile->Gdpr.Subscribe([this](GdprState state) { _sdk->SetHasUserConsent(state == GdprState::Applied); }));
  _isTablet = _sdk->IsTablet();
  _screenDensity = _sdk->ScreenDensity();
  DelayedInitialization().Forget();
  return {};
}

void MaxMediator::ChooseAdUnits() {
  const RuntimePlatform platform = PlatformInfo::Current().Platform;
  // The ids and _platform stay empty here, so the banner calls return early and the load and show
  // requests end with an error.
  if (platform == RuntimePlatform::Other) return;
  const bool isIos = platform == RuntimePlatform::IPhonePlayer;
  _platform = isIos ? "iOS" : "Android";
  _bannerAdUnitId = isIos ? _config->IOSBannerAdUnitId : _config->AndroidBannerAdUnitId;
  _interstitial.AdUnitId = isIos ? _config->IOSInterAdUnitId : _config->AndroidInterAdUnitId;
  _rewarded.AdUnitId = isIos ? _config->IOSRewardAdUnitId : _config->AndroidRewardAdUnitId;
}

Task<> MaxMediator::DelayedInitialization() {
  Log("DelayedInitialization started");
  if (!co_await StartSdk()) {
    Log("DelayedInitialization canceled - service was turned off");
    _mediatorState = MediatorState::Disabled;
    co_return;
  }
  // Must come before the calls below, because RefreshBanner and LoadAd do nothing useful in
  // another state.
  _mediatorState = MediatorState::Working;
  Log("DelayedInitialization finished");
  PrepareBanner();
  LoadAd(&_rewarded).Forget();
  LoadAd(&_interstitial).Forget();
}

// Returns false, instead of throwing, if the service is terminated meanwhile.
Task<bool> MaxMediator::StartSdk() {
  _mediatorState = MediatorState::WaitingForNetwork;
  // Polls once a second. The service state is checked after each pause, so a shutdown ends the
  // loop at the next tick instead of starting the SDK.
  while (!_network->IsNetworkReachable()) {
    co_await Seconds(1);
    if (State() == ServiceState::Disabled) co_return false;
  }
  _mediatorState = MediatorState::Initializing;
  _sdk->Initialize(MakeSdkCallback());
  try {
    co_await _initializationTask;
  } catch (const Cancelled&) {
    co_return false;
  }
  co_return State() != ServiceState::Disabled;
}

// The SDK's callback owns only the queue, never the mediator. The second disposer clears the
// handler, so events that arrive after the mediator is disposed are dropped instead of reaching a
// dead object.
std::function<void(AdsSdkEvent)> MaxMediator::MakeSdkCallback() {
  const auto queue = std::make_shared<SdkEventQueue>();
  queue->SetHandler([this](const AdsSdkEvent& event) { OnSdkEvent(event); });
  AddDisposer(FrameLoop::Get().EveryUpdate.Subscribe([queue] { queue->Dispatch(); }));
  AddDisposer(Subscription([queue] { queue->SetHandler(nullptr); }));
  return [queue](AdsSdkEvent event) { queue->Post(std::move(event)); };
}

void MaxMediator::OnSdkEvent(const AdsSdkEvent& event) {
  if (event.What == AdsSdkEvent::Type::Initialized) {
    // A repeated Initialized must not overwrite the country code.
    if (_initializationTask.IsCompleted()) return;
    // Stored before TrySet, because StartSdk resumes inside it and goes on to the first loads.
    _countryCode = event.CountryCode;
    _userInfo->CountryCode() = _countryCode;
    _initializationTask.TrySet();
  } else if (event.Kind == AdKind::Banner) {
    OnBannerSdkEvent(event);
  } else {
    OnFullScreenEvent(event.Kind == AdKind::Rewarded ? _rewarded : _interstitial, event);
  }
}

// A hold, because the facade counts these switches and throws on a second enable.
Subscription MaxMediator::HoldPauseAndFocusEvents() {
  DisablePauseAndFocusEvents(*_monoFacade);
  // The reference is weak because a hold may be released after the facade is gone; then there is
  // nothing to enable.
  return Subscription([facade = Weak<IMonoFacade>(_monoFacade)] {
    if (facade) EnablePauseAndFocusEvents(*facade);
  });
}

// Full-screen kinds pass their session counter as the depth and the impression id as the auction
// id, which ties the revenue to the watch event of the same show.
void MaxMediator::ReportRevenue(AdWatchResultType result, const AdInfo& info, int impressionDepth,
                                std::string auctionId) {
  _analyticsService->LogEvent(AdRevenueEvent(result, info.NetworkName, impressionDepth, std::move(auctionId),
                                             info.Revenue, info.AdFormat, info.RevenuePrecision, {}, {},
                                             info.CreativeId, _platform, std::nullopt));
}

void MaxMediator::Terminate() {
  // With this state RefreshBanner returns early, so the banner is hidden directly below.
  _mediatorState = MediatorState::Disabled;
  HideBanner();
  _bannerActive = false;
  _initializationTask.TryCancel();
  for (FullScreenAd* ad : {&_rewarded, &_interstitial}) {
    ad->Retry.Cancel();
    // Cancels a copy, as the waiters may resume inside TryCancel and replace or reset the member;
    // ShowAd, for one, resets ad->Show when it resumes.
    if (ad->Loader) Completion(*ad->Loader).TryCancel();
    if (ad->Show) Completion(ad->Show->Result).TryCancel();
  }
  Service::Terminate();
}

}  // namespace Zolt::Core
