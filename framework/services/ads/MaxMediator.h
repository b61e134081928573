/*
 * Holds the state that links the game's ad requests to the SDK's later answers. Each full-screen
 * kind has one FullScreenAd: LoadAd and ShowAd store a completion in it and wait, and the SDK
 * event handlers complete it. The banner works the other way round, as a wish and a count of holds
 * that RefreshBanner compares with what it last asked for. _mediatorState gates both, since loads
 * and banner changes go ahead only in Working. The coroutines take pointers to the FullScreenAd
 * members, so these must not move.
 */
#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/util/ExponentialBackoff.h"
#include "framework/debug/menu/IDebugEntry.h"
#include "framework/services/ads/IAdsMediator.h"

namespace Zolt::Core {

struct AdInfo;
struct AdsSdkEvent;
// An opaque declaration has int as its underlying type, so the definition cannot choose another
// one.
enum class AdWatchResultType;
class AnalyticsService;
class CommonProfile;
struct IAdsSdk;
struct IMonoFacade;
class MaxMediatorConfig;
class NetworkService;
class UserInfo;

// Drives the mediation SDK: starts it once the network is reachable, keeps one interstitial and one rewarded
// advertisement loaded, retries failed loads with back-off, controls the banner and reports impressions to analytics.
// SDK callbacks from other threads are queued and handled in the next update, so all state is main-thread only.
class MaxMediator : public Service, public IAdsMediator, public IDebugEntry {
 public:
  // StartSdk steps through WaitingForNetwork and Initializing. DelayedInitialization then sets
  // Working, or Disabled if the start was cancelled, and Terminate sets Disabled from any state.
  enum class MediatorState { Disabled = 0, WaitingForNetwork = 1, Initializing = 2, Working = 3 };
  // A show ends if the game has run this many seconds, with focus, without the SDK's final callback.
  static constexpr float LostCallbackSeconds = 10;

  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "MaxMediator"; }
  void Construct(IAdsSdk& sdk, AnalyticsService& analyticsService, CommonProfile& profile, MaxMediatorConfig& config,
                 UserInfo& userInfo, NetworkService& network, IMonoFacade& monoFacade);
  void Terminate() override;

  Property<bool>& IsBannerRequired() override { return _bannerRequired; }
  const Property<bool>& IsBannerActive() const override { return _bannerActive; }
  const Subject<AdShowResult>& OnBannerEvent() const override { return _onBannerEvent; }
  const Signal& RxBannerClicked() const override { return _rxBannerClicked; }
  Property<bool>& IsRewardedVideoReady() override { return _rewarded.IsLoaded; }
  Property<bool>& IsInterVideoReady() override { return _interstitial.IsLoaded; }
  int BannerHeight() const override;
  Color BannerBackgroundColor() const override;
  Color BannerCloseColor() const override;
  Subscription TemporaryDisableBanner() override;
  void RefreshBanner() override;
  Task<AdLoadResult> LoadRewardVideoAsync() override { return LoadAd(&_rewarded); }
  Task<AdLoadResult> LoadInterVideoAsync() override { return LoadAd(&_interstitial); }
  Task<AdShowResult> ShowRewardedVideoAsync(AdPlacementInfo placementInfo) override;
  Task<AdShowResult> ShowInterVideoAsync(AdPlacementInfo placementInfo) override;

  std::string Name() const override { return "Max Ads Mediator"; }
  bool Foldable() const override { return true; }
  float SortingWeight() const override { return 1.1f; }
  DebugEntryResult Draw(Prefs& prefs) override;

 protected:
  Task<> InitializeAsync() override;

 private:
  // Lives from the start of a show until ShowAd resumes and resets it. Destroying it releases the
  // hold, so the pause and focus events come back however the show ended.
  struct RunningShow {
    // Completed by the closing or failing SDK event or by WatchForLostCallback, whichever is
    // first, or cancelled by Terminate.
    Completion<AdShowResult> Result;
    // Stays empty in an emulated show, which does not take a hold.
    Subscription FocusEventsHold;
    // Keeps a repeated Displayed event from being reported twice.
    bool IsDisplayed = false;
    // Decides whether a closed or timed-out rewarded show still counts as Showed.
    bool IsRewardGranted = false;
  };
  // The state of one full-screen kind.
  struct FullScreenAd {
    explicit FullScreenAd(AdKind kind) : Kind(kind) {}
    // A finished Loader stays in place until the next load, so its presence alone does not mean
    // that a load is running.
    bool IsLoading() const { return Loader && !Loader->IsCompleted(); }

    const AdKind Kind;
    std::string AdUnitId;
    // Set by OnLoaded and cleared when a show uses the advertisement up.
    Property<bool> IsLoaded;
    // Delays in milliseconds; RetryLoad divides them by 1000. A successful load resets the
    // sequence.
    Ref<ExponentialBackoff> Backoff = New<ExponentialBackoff>(1000, 64000);
    // Ends the pause before a retry when another load request or Terminate makes that retry
    // pointless.
    CancellationSource Retry;
    std::optional<Completion<AdLoadResult>> Loader;  // the load in flight, or the last one
    std::optional<RunningShow> Show;
    // Kept because the watch event is reported from a later callback. An emulated show leaves the
    // previous value.
    AdPlacementInfo LastPlacementInfo;
    double ImpressionId = 0;  // Unix seconds at the last real show
  };

  // ---- MaxMediator.cpp
  void ChooseAdUnits();
  Task<> DelayedInitialization();
  Task<bool> StartSdk();
  std::function<void(AdsSdkEvent)> MakeSdkCallback();
  void OnSdkEvent(const AdsSdkEvent& event);
  Subscription HoldPauseAndFocusEvents();
  void ReportRevenue(AdWatchResultType result, const AdInfo& info, int impressionDepth, std::string auctionId);

  // ---- MaxMediatorFullScreen.cpp
  Task<AdLoadResult> LoadAd(FullScreenAd* ad);
  void RequestAdFromSdk(FullScreenAd& ad);
  Task<> RetryLoad(FullScreenAd* ad);
  Task<AdShowResult> ShowAd(FullScreenAd* ad, AdPlacementInfo placementInfo);
  void StartRealShow(FullScreenAd& ad, AdPlacementInfo placementInfo);
  Task<> EmulateShow(FullScreenAd* ad);
  Task<> WatchForLostCallback(FullScreenAd* ad);
  void OnFullScreenEvent(FullScreenAd& ad, const AdsSdkEvent& event);
  void OnLoaded(FullScreenAd& ad, const AdsSdkEvent& event);
  void OnLoadFailed(FullScreenAd& ad, const AdsSdkEvent& event);
  void OnDisplayed(FullScreenAd& ad, const AdsSdkEvent& event);
  void OnDisplayFailed(FullScreenAd& ad, const AdsSdkEvent& event);
  // This handler and the two below take no FullScreenAd because each serves one kind and uses that
  // member directly.
  void OnRewardReceived(const AdsSdkEvent& event);
  void OnRewardedClosed(const AdsSdkEvent& event);
  void OnInterstitialHidden(const AdsSdkEvent& event);
  void ReportWatch(const FullScreenAd& ad, AdWatchResultType result);

  // ---- MaxMediatorBanner.cpp
  void PrepareBanner();
  void ShowBanner();
  void HideBanner();
  void OnBannerSdkEvent(const AdsSdkEvent& event);
  void OnBannerLoadFailed(const AdsSdkEvent& event);

  // ---- MaxMediatorDebug.cpp
  Task<> DebugShow(FullScreenAd* ad);

  // Set by Construct, not owned, and null before it.
  IAdsSdk* _sdk = nullptr;
  MaxMediatorConfig* _config = nullptr;
  UserInfo* _userInfo = nullptr;
  CommonProfile* _profile = nullptr;
  NetworkService* _network = nullptr;
  IMonoFacade* _monoFacade = nullptr;
  AnalyticsService* _analyticsService = nullptr;

  // Completed by the SDK's Initialized event and cancelled by Terminate; StartSdk waits for it.
  Completion<> _initializationTask;
  Property<MediatorState> _mediatorState;
  std::string _countryCode;
  // Sent with revenue events; empty on platforms other than iOS and Android.
  std::string _platform;
  bool _isTablet = false;
  float _screenDensity = 0;

  FullScreenAd _interstitial{AdKind::Interstitial};
  FullScreenAd _rewarded{AdKind::Rewarded};

  std::string _bannerAdUnitId;
  Subject<AdShowResult> _onBannerEvent;
  Signal _rxBannerClicked;
  // The banner may be shown only while this is below 1. Overlapping holds each count, so the
  // banner returns when the last one is released.
  Property<int> _bannerDeactivationsCounter;
  // What the game wants, whether or not the banner can be shown at the moment.
  Property<bool> _bannerRequired;
  // What RefreshBanner last asked the SDK for, not proof that a banner has loaded.
  Property<bool> _bannerActive;
  bool _isBannerCreated = false;  // banner callbacks are ignored otherwise
};

}  // namespace Zolt::Core
