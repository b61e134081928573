// MaxMediator: the page of the debug menu.
#include "engine/gui/Gui.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/services/ads/IAdsSdk.h"
#include "framework/services/ads/MaxMediator.h"

namespace Zolt::Core {

using Utilities::GUITools;

DebugEntryResult MaxMediator::Draw(Prefs&) {
  // The service state is tested, not _mediatorState, so the page can appear while the SDK still
  // waits for the network.
  if (!IsReady(State())) {
    Gui::Label("Max SDK still initializing");
    return DebugEntryResult::Nothing;
  }
  Gui::Label(Format("Is Rewarded Video Ready: {0}", _rewarded.IsLoaded.Get()));
  Gui::Label(Format("Is Interstitial Video Ready: {0}", _interstitial.IsLoaded.Get()));
  Gui::Label("Country Code: " + _countryCode);
  Gui::Label(Format("Banner Height: {0}", BannerHeight()));
  _bannerRequired = GUITools::DrawToggleField("Is Banner Required", _bannerRequired);
  {
    const Gui::Row row;
    Gui::Label(Format("Temporary Deactivation: {0}", _bannerDeactivationsCounter.Get()));
    // Sets the count to 0 however many holds are still alive, which lets the banner come back at
    // once if it is required.
    if (Gui::Button("Release", 75)) _bannerDeactivationsCounter = 0;
  }
  // The returned value is dropped, so this toggle only displays the state.
  GUITools::DrawToggleField("Is Banner Active", _bannerActive);

  const Gui::Row row;
  // The results are stored first so that all three buttons are drawn; calling them inside the ||
  // below would skip those after a pressed one.
  const bool showsRewarded = Gui::Button("Show Rewarded");
  const bool showsInterstitial = Gui::Button("Show Inter");
  const bool showsDebugger = Gui::Button("Show Debugger");
  if (showsRewarded) DebugShow(&_rewarded).Forget();
  if (showsInterstitial) DebugShow(&_interstitial).Forget();
  if (showsDebugger) _sdk->ShowMediationDebugger();
  return showsRewarded || showsInterstitial || showsDebugger ? DebugEntryResult::Close : DebugEntryResult::Nothing;
}

Task<> MaxMediator::DebugShow(FullScreenAd* ad) {
  // Covers the load as well as the show. StartRealShow takes a second hold, which is fine because
  // the switches are counted, and this one ends with the coroutine, also on cancellation.
  const Subscription hold = HoldPauseAndFocusEvents();
  const AdLoadResult load = co_await LoadAd(ad);
  if (load.State == AdLoadState::Loaded) co_await ShowAd(ad, {});
}

}  // namespace Zolt::Core
