// MaxMediator: the banner.
#include "framework/core/network/NetworkService.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/ads/IAdsSdk.h"
#include "framework/services/ads/MaxMediator.h"
#include "framework/services/ads/MaxMediatorConfig.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"

namespace Zolt::Core {

// The base height is 90 on tablets and 50 elsewhere, times the density, with the fraction cut off.
// A phone with density 2.625 gives 131.25, so 131; a tablet with density 2 gives 180. The result
// is 0 until InitializeAsync has read the density.
int MaxMediator::BannerHeight() const { return static_cast<int>(_screenDensity * (_isTablet ? 90.0f : 50.0f)); }
Color MaxMediator::BannerBackgroundColor() const { return _config->BannerBackgroundColor; }
Color MaxMediator::BannerCloseColor() const { return _config->BannerCloseColor; }

// Each call makes its own hold on the counter, so several panels can hide the banner at once
// without knowing of each other.
Subscription MaxMediator::TemporaryDisableBanner() {
  const auto hold = std::make_shared<DisposableCounter>(_bannerDeactivationsCounter);
  // A panel's hold can outlive the container; the reference keeps the counter valid.
  return Subscription([hold, mediator = Ref<MaxMediator>(this)] { hold->Dispose(); });
}

// Subscribes to each value that RefreshBanner depends on, so a change in one of them is enough to
// bring the banner up to date. It runs after the state has become Working, as earlier refreshes
// would return at once.
void MaxMediator::PrepareBanner() {
  const auto refresh = [this](const auto&) { RefreshBanner(); };
  AddDisposer(_network->Reachability().SubscribeToChanges(refresh));
  AddDisposer(_mediatorState.SubscribeToChanges(refresh));
  AddDisposer(_bannerRequired.Subscribe(refresh));
  AddDisposer(_bannerDeactivationsCounter.SubscribeToChanges(refresh));
}

// Works out the wanted state and acts only if it differs from _bannerActive, so it may be called
// at any time and repeatedly. With the banner required, active and one hold taken, the wanted
// state is false and the banner is hidden; when the hold is released, the next refresh creates it
// again.
void MaxMediator::RefreshBanner() {
  if (_mediatorState.Get() != MediatorState::Working)
    return Log("RefreshBanner - mediator hasn't been initialized yet");
  // Reachability is not part of the wish, so losing the network does not take down a banner that
  // is already active.
  const bool shouldBeShown = _bannerRequired && _bannerDeactivationsCounter < 1;
  Log(Format("RefreshBanner - GloballyRequired={0}; TemporaryDeactivations={1}; ShouldBeShown={2}; CurrentlyShown={3};",
             _bannerRequired.Get(), _bannerDeactivationsCounter.Get(), shouldBeShown, _bannerActive.Get()));
  if (shouldBeShown == _bannerActive) {
    Log(Format("RefreshBanner - banner already {0}. ", shouldBeShown ? "shown" : "hidden"));
  } else if (!shouldBeShown) {
    Log("RefreshBanner - asking IAdsMediator to hide banner");
    HideBanner();
    _bannerActive = false;
  } else if (_network->IsNetworkReachable()) {
    Log("RefreshBanner - asking IAdsMediator to show banner");
    ShowBanner();
    _bannerActive = true;
  } else {
    // _bannerActive stays false, so the reachability change subscribed in PrepareBanner tries
    // again later.
    Log("RefreshBanner - can't show because there is no internet");
  }
}

void MaxMediator::ShowBanner() {
  if (_bannerAdUnitId.empty()) return Log("ShowBanner - skip because BannerAdUnitId is empty");
  Log("ShowBanner - create, setup and show banner with BannerAdUnitId=" + _bannerAdUnitId);
  // Set before CreateBanner, because the SDK may answer during the call and OnBannerSdkEvent drops
  // events while this is false.
  _isBannerCreated = true;
  _sdk->CreateBanner(_bannerAdUnitId);
  _sdk->SetBannerExtraParameter(_bannerAdUnitId, "adaptive_banner", "false");
  // The banner's own background gets zero in all components. The configured colour is not passed
  // to the SDK; callers get it from BannerBackgroundColor.
  _sdk->SetBannerBackgroundColor(_bannerAdUnitId, Color(0, 0, 0, 0));
  _sdk->ShowBanner(_bannerAdUnitId);
}

void MaxMediator::HideBanner() {
  if (_bannerAdUnitId.empty()) return Log("HideBanner called - skip it because BannerAdUnitId is empty");
  Log("HideBanner - hide and destroy banner with BannerAdUnitId=" + _bannerAdUnitId);
  _sdk->HideBanner(_bannerAdUnitId);
  _sdk->DestroyBanner(_bannerAdUnitId);
  // Cleared last, so callbacks made during the two calls above are still handled and later ones
  // are ignored.
  _isBannerCreated = false;
}

void MaxMediator::OnBannerSdkEvent(const AdsSdkEvent& event) {
  // A destroyed banner can still have callbacks under way; they must not be reported as
  // impressions or clicks.
  if (!_isBannerCreated) return;
  switch (event.What) {
    case AdsSdkEvent::Type::Loaded:
      Log(Format("Banner with id {0} loaded. Info {1}", event.AdUnitId, event.Info));
      // Banners have no Displayed event, so a finished load is what counts as a successful watch.
      _analyticsService->LogEvent(AdWatchEvent(AdWatchResultType::Success, AdWatchSegmentType::External,
                                               {"Banner", "None"}, AdWatchMechanicType::Banner, event.Info.CreativeId));
      _onBannerEvent.Send({AdShowState::Showed});
      break;
    case AdsSdkEvent::Type::LoadFailed: OnBannerLoadFailed(event); break;
    case AdsSdkEvent::Type::Clicked:
      Log(Format("Banner with id {0} clicked. Info {1}", event.AdUnitId, event.Info));
      _rxBannerClicked.Send();
      _analyticsService->LogEvent(BannerClickEvent(event.Info.CreativeId));
      break;
    case AdsSdkEvent::Type::RevenuePaid:
      Log(Format("Banner with id {0} got revenue. Info {1}", event.AdUnitId, event.Info));
      // No session counter or auction id is kept for banners, hence -1 and an empty id.
      ReportRevenue(AdWatchResultType::Success, event.Info, -1, {});
      break;
    default: break;
  }
}

// Reports the failure to the log, analytics and OnBannerEvent, but leaves _bannerActive as it is
// and starts no retry of its own, unlike the full-screen kinds.
void MaxMediator::OnBannerLoadFailed(const AdsSdkEvent& event) {
  const AdErrorInfo& error = event.Error;
  LogError(Format("Banner with id {0} failed to display:{1}{2}", event.AdUnitId, "\n", error));
  // The text takes the second place of the placement pair, where a successful load has "None".
  const std::string failure = Format("AdLoadFailureInfo = {0}. MediatedNetworkErrorMessage = {1}. Message = {2}",
                                     error.AdLoadFailureInfo, error.MediatedNetworkErrorMessage, error.Message);
  _analyticsService->LogEvent(AdWatchEvent(AdWatchResultType::Error, AdWatchSegmentType::External, {"Banner", failure},
                                           AdWatchMechanicType::Banner, {}));
  _onBannerEvent.Send(AdShowResult::MediatorError(
      Format("Failed to display banner. ErrorCode: {0} for adUnitId {1}", error.Code, _bannerAdUnitId)));
}

}  // namespace Zolt::Core
