/*
 * Drives the ad mediator, the ads service and the interstitial pacing against a scripted SDK on
 * simulated time. A test brings the mediator to a certain stage, asks for a show, sends the SDK's
 * events by hand and advances the clock. It then checks the result, the recorded SDK calls, the
 * analytics events and the player's counters. Showing an advertisement takes over input, sound and
 * focus events, so most show tests end by checking that these were given back. Nothing happens in
 * the SDK unless a test sends it, which makes lost, late and repeated events easy to stage.
 */
#include "framework/core/app/MonoFacade.h"
#include "framework/services/ads/AdsInterWithTimerService.h"
#include "framework/services/ads/MaxMediator.h"
#include "framework/services/ads/MaxMediatorConfig.h"
#include "framework/services/sdk/PlatformInfo.h"
#include "framework/services/sdk/UserInfo.h"
#include "tests/framework/services/OnlineStage.h"
#include "tests/framework/services/ads/TestAdsSdk.h"

namespace Zolt::Core {
namespace {

using enum AdsSdkEvent::Type;
using testing::ElementsAre;

class AdsTest : public OnlineStage {
 protected:
  // The ad unit ids return in the SDK's record, for example as "load reward" or "show inter
  // place". Only Android ids are filled in here.
  AdsTest() {
    config->SdkKey = "secret";
    config->AndroidRewardAdUnitId = "reward";
    config->AndroidInterAdUnitId = "inter";
    config->AndroidBannerAdUnitId = "banner";
    container->BindInstance(config);
    container->BindInstance(sdk);
    container->BindInstance(facade);
    container->Bind<UserInfo>();
    container->Bind<MaxMediator>();
    container->Bind<AdsInterWithTimerService>();
  }
  // Disposes the mediator while sdk, config and facade still exist; members and the base fixture
  // are destroyed after this body.
  ~AdsTest() override { Mediator().Dispose(); }

  // The three Start helpers build on each other: here the mediator has been told to load,
  // StartWorking adds the SDK's Initialized event, and StartLoaded adds one loaded advertisement
  // of each full-screen kind. Load is not awaited, because it depends on events that the test
  // sends later.
  void StartMediator(bool isOnline = true) {
    StartNetwork(isOnline);
    Mediator().Load().Forget();
  }
  void StartWorking() {
    StartMediator();
    sdk->Send(Initialized);
  }
  void StartLoaded() {
    StartWorking();
    sdk->Send(Loaded, AdKind::Rewarded);
    sdk->Send(Loaded, AdKind::Interstitial);
  }
  MaxMediator& Mediator() { return container->Get<MaxMediator>(); }
  AdsService& Ads() { return container->Get<AdsService>(); }

  // Takes the focus away and gives it back. Two fired events mean that the facade passes both
  // changes on. The application has the focus again afterwards, so the check can be repeated
  // within a test.
  bool AreFocusEventsEnabled() {
    int fired = 0;
    const Subscription listener = facade.OnEventFired().Subscribe([&] { ++fired; });
    application.SetFocus(false);
    application.SetFocus(true);
    return fired == 2;
  }
  void ExpectEverythingRestored() {
    EXPECT_TRUE(input->IsEnabled());
    EXPECT_EQ(Profile().Music.Get(), AudioState::Enabled);
    EXPECT_EQ(Profile().Sounds.Get(), AudioState::Enabled);
    EXPECT_TRUE(AreFocusEventsEnabled());
  }

  Ref<MaxMediatorConfig> config = New<MaxMediatorConfig>();
  Ref<TestAdsSdk> sdk = New<TestAdsSdk>();
  MonoFacade& facade = scene->Create("Facade")->Add<MonoFacade>();
};

struct ShowCase {
  const char* Name;
  AdKind Kind;
  std::vector<AdsSdkEvent::Type> Callbacks;
  AdsResult Result;
  const char* Revenue;  // the result of the one "Ad Revenue" event; null if there is none
  // GoogleTest finds this by its name and prints the case name in failure messages instead of the
  // bytes of the struct.
  friend void PrintTo(const ShowCase& show, std::ostream* out) { *out << show.Name; }
};
class AdsShowTest : public AdsTest, public testing::WithParamInterface<std::tuple<ShowCase, bool>> {};

TEST_P(AdsShowTest, CallbacksGiveTheResultAndEverythingIsRestored) {
  const auto& [show, isOnAnotherThread] = GetParam();
  const bool isRewarded = show.Kind == AdKind::Rewarded;
  StartLoaded();

  // TaskResult lets the test look at a running task: *result stays empty until the show has ended.
  const TaskResult result =
      isRewarded ? Ads().ShowRewarded({"place", "item"}) : Ads().ShowInterstitial({"place", "item"});
  EXPECT_EQ(sdk->Calls.back(), isRewarded ? "show reward place" : "show inter place");
  EXPECT_TRUE(sdk->IsMuted);
  EXPECT_FALSE(input->IsEnabled());
  EXPECT_FALSE(AreFocusEventsEnabled());
  const auto sendAll = [&] {
    for (const auto what : show.Callbacks) sdk->Send(what, show.Kind);
  };
  // On another thread the events may only be queued. Even after the join there is no result yet;
  // it appears once Advance runs the main loop.
  if (isOnAnotherThread) {
    std::thread(sendAll).join();
    EXPECT_FALSE(*result) << "handled on the main thread only";
  } else {
    sendAll();
  }
  // Long enough for a show whose events stay away. "silent" fails because nothing came, while
  // "never hidden" still succeeds because its reward had arrived.
  Advance(MaxMediator::LostCallbackSeconds + 1);
  sendAll();  // late repetitions change nothing
  Advance(Frame);

  EXPECT_EQ(*result, show.Result);
  ExpectEverythingRestored();
  // The bool is compared as 0 or 1. Although each callback was sent at least twice, a successful
  // show must count exactly once, and only in the counter of its own kind.
  EXPECT_EQ(Profile().RewardedVideoCounter, isRewarded && show.Result == AdsResult::Success);
  EXPECT_EQ(Profile().InterVideoCounter, !isRewarded && show.Result == AdsResult::Success);
  // A show that got no callback at all logs no "Ad Watch", whereas one that failed to display
  // does.
  EXPECT_EQ(CountEvents("Ad Watch", R"("origin":"place","item":"item")"), !show.Callbacks.empty());
  EXPECT_EQ(CountEvents("Ad Revenue"), show.Revenue != nullptr);
  if (show.Revenue) EXPECT_EQ(CountEvents("Ad Revenue", show.Revenue), 1);
  // One load came from StartLoaded and the other from the end of this show.
  EXPECT_EQ(sdk->Count(isRewarded ? "load reward" : "load inter"), 2) << "the next one is loading";
}

// Eight cases, each with the events on the main thread and on another one, make sixteen tests. An
// interstitial succeeds without a reward event; a rewarded video that is hidden without one is
// Canceled.
INSTANTIATE_TEST_SUITE_P(
    Shows, AdsShowTest,
    testing::Combine(
        testing::Values(
            ShowCase{"watched", AdKind::Rewarded, {Displayed, RewardReceived, Hidden}, AdsResult::Success, "Success"},
            ShowCase{"closed early", AdKind::Rewarded, {Displayed, Hidden}, AdsResult::Canceled, "Aborted"},
            ShowCase{"failed", AdKind::Rewarded, {DisplayFailed, Hidden}, AdsResult::Failed, nullptr},
            ShowCase{"all twice",
                     AdKind::Rewarded,
                     {Displayed, Displayed, RewardReceived, RewardReceived, Hidden, Hidden},
                     AdsResult::Success,
                     "Success"},
            ShowCase{"silent", AdKind::Rewarded, {}, AdsResult::Failed, nullptr},
            ShowCase{"never hidden", AdKind::Rewarded, {Displayed, RewardReceived}, AdsResult::Success, "Success"},
            ShowCase{
                "interstitial", AdKind::Interstitial, {Displayed, Displayed, Hidden}, AdsResult::Success, "Success"},
            ShowCase{"failed interstitial", AdKind::Interstitial, {DisplayFailed}, AdsResult::Failed, nullptr}),
        testing::Bool()));

TEST_F(AdsTest, SdkThatThrowsFailsTheShowAndEverythingIsRestored) {
  StartLoaded();
  // Set only after the loads, so that the exception comes from Show itself.
  sdk->IsBroken = true;
  const TaskResult result = Ads().ShowRewarded({"place", "item"});
  Advance(Frame);
  EXPECT_EQ(*result, AdsResult::Failed);
  ExpectEverythingRestored();
  EXPECT_EQ(sdk->Count("load reward"), 2) << "the next one is loading";
}

TEST_F(AdsTest, LoadThatThrowsIsRetried) {
  sdk->IsLoadBroken = true;
  StartWorking();
  // The loads of both kinds threw during StartWorking and were not recorded. The first retry comes
  // after 0.5 seconds, so at 0.6 each kind has exactly one recorded load.
  sdk->IsLoadBroken = false;
  Advance(0.6);
  EXPECT_EQ(sdk->Count("load reward"), 1);
  EXPECT_EQ(sdk->Count("load inter"), 1);
}

TEST_F(AdsTest, LongAdvertisementIsNotCutOffWhileTheGameHasNoFocus) {
  StartLoaded();
  const TaskResult result = Ads().ShowRewarded({});
  application.SetFocus(false);
  sdk->Send(Displayed);
  // Without focus even a minute of silence leaves the show pending; the result comes from the
  // events that follow.
  Advance(60);
  EXPECT_FALSE(*result);
  application.SetFocus(true);
  sdk->Send(RewardReceived);
  sdk->Send(Hidden);
  EXPECT_EQ(*result, AdsResult::Success);
}

TEST_F(AdsTest, LoadThatNeverSucceedsFailsAfterThreeSecondsEvenWhileTimeStandsStill) {
  StartMediator();
  // The first pass asks before the SDK is initialized, the second after a failed load with the
  // time scale at 0. In both the request is still pending at 2.9 seconds and has failed at 3.1, so
  // the limit has to run on unscaled time.
  for (const bool isWorking : {false, true}) {
    if (isWorking) sdk->Send(Initialized);
    Time::SetScale(isWorking ? 0 : 1);
    const TaskResult result = Ads().ShowRewarded({});
    if (isWorking) sdk->Send(LoadFailed);
    Advance(2.9);
    EXPECT_FALSE(*result);
    EXPECT_FALSE(input->IsEnabled());
    Advance(0.2);
    EXPECT_EQ(*result, AdsResult::Failed);
    ExpectEverythingRestored();
  }
  sdk->Send(Loaded);
  Advance(1);
  // The text ends in a space because the placement is empty and Count compares whole entries.
  EXPECT_EQ(sdk->Count("show reward "), 0) << "a late load must not open an advertisement";
  EXPECT_TRUE(Ads().IsRewardReady());
}

TEST_F(AdsTest, CancellingDuringTheLoadAbortsWithoutAShow) {
  StartWorking();
  CancellationSource source;
  const TaskResult result = Ads().ShowRewarded({}, source);
  source.Cancel();
  Advance(0.1);
  EXPECT_EQ(*result, AdsResult::Aborted);
  // The load began with Initialized; the request waited for it and cancelling did not start
  // another.
  EXPECT_EQ(sdk->Count("load reward"), 1) << "it shared the load that was in flight";
  ExpectEverythingRestored();
}

TEST_F(AdsTest, OfflineShowsALoadedAdvertisementAndOtherwiseOffersARetry) {
  StartLoaded();
  SetOnline(false);
  // The advertisement was loaded before the network went away, so it can still be shown.
  const TaskResult loaded = Ads().ShowRewarded({});
  sdk->Send(RewardReceived);
  sdk->Send(Hidden);
  EXPECT_EQ(*loaded, AdsResult::Success);

  const TaskResult first = Ads().ShowRewarded({});
  const TaskResult second = Ads().ShowRewarded({});  // joins the popup that is already open
  Advance(1);
  // Ok asks for another try. The network is still off, so a second later the popup is back, and
  // hiding it ends both waiting requests with NoInternet.
  Loader<NoInternetPopup>().GetPanel()->Ok();
  Advance(1);
  EXPECT_TRUE(input->IsEnabled());
  ASSERT_TRUE(Loader<NoInternetPopup>().GetPanel()) << "still offline";
  Loader<NoInternetPopup>().GetPanel()->Hide();
  Advance(1);
  EXPECT_EQ(*first, AdsResult::NoInternet);
  EXPECT_EQ(*second, AdsResult::NoInternet);
}

TEST_F(AdsTest, SdkStartsOnlyOnceTheNetworkIsReachable) {
  StartMediator(false);
  Advance(3);
  // While offline the mediator sets the key and the parameter but does not initialize the SDK.
  EXPECT_THAT(sdk->Calls, ElementsAre("key secret", "return_audio_focus=true"));
  sdk->Calls.clear();
  SetOnline(true);
  Advance(1.1);
  sdk->Send(Initialized);
  EXPECT_THAT(sdk->Calls, ElementsAre("initialize", "load reward", "load inter"));
  // The country comes with the Initialized event, to which the test SDK attaches "NZ".
  EXPECT_EQ(container->Get<UserInfo>().CountryCode().Get(), "NZ");
  EXPECT_THAT(lines, testing::Each(testing::Not(testing::HasSubstr("secret"))));

  // A changed consent reaches the SDK at once, without a frame in between.
  for (const GdprState state : {GdprState::Applied, GdprState::Declined}) {
    Profile().Gdpr = state;
    EXPECT_EQ(sdk->HasConsent, state == GdprState::Applied);
  }
}

TEST_F(AdsTest, UnknownPlatformHasNoAdUnitsAndLoadsNothing) {
  PlatformInfo platform;
  platform.Platform = RuntimePlatform::Other;
  const Subscription other = PlatformInfo::Override(platform);
  StartWorking();
  // Initialized was sent as well, so "initialize" being the last call shows that no load followed
  // it.
  EXPECT_EQ(sdk->Calls.back(), "initialize");
  EXPECT_EQ(TaskResult(Mediator().ShowRewardedVideoAsync({}))->ToText(),
            "MediatorError; Error=RewardAdUnitId is empty;");
}

TEST_F(AdsTest, FailedLoadsAreRetriedWithGrowingPausesUntilOneSucceeds) {
  StartWorking();
  // Checks one pause from both sides: for 1.5 seconds there is no new load at 1.4 and exactly one
  // more at 1.6.
  const auto expectRetryAfter = [&](double pause) {
    const long loads = sdk->Count("load reward");
    sdk->Send(LoadFailed);
    Advance(pause - 0.1);
    EXPECT_EQ(sdk->Count("load reward"), loads) << pause;
    Advance(0.2);
    EXPECT_EQ(sdk->Count("load reward"), loads + 1) << pause;
  };
  // Each pause is twice the one before plus half a second: 0.5, 1.5, 3.5, 7.5.
  for (const double pause : {0.5, 1.5, 3.5, 7.5}) expectRetryAfter(pause);
  sdk->Send(Loaded);
  Ads().ShowRewarded({}).Forget();
  sdk->Send(Hidden);
  // The successful load reset the pauses, so the failure of the load after this show waits 0.5
  // seconds again, not longer than 7.5.
  expectRetryAfter(0.5);
}

TEST_F(AdsTest, TerminateEndsARunningShowAndIgnoresLaterLoads) {
  StartLoaded();
  const TaskResult result = Ads().ShowRewarded({});
  // The waiting caller gets its result inside Terminate, with no frame needed.
  Mediator().Terminate();
  EXPECT_EQ(*result, AdsResult::Failed);
  ExpectEverythingRestored();
  sdk->Send(Loaded);
  EXPECT_FALSE(Ads().IsRewardReady());
}

TEST_F(AdsTest, SkipAdsSucceedsWithoutTheSdk) {
  StartLoaded();
  Profile().SkipAds = true;
  // Both kinds are requested together, and neither reaches the SDK's Show.
  const TaskResult rewarded = Ads().ShowRewarded({}), interstitial = Ads().ShowInterstitial({});
  Advance(0.2);
  EXPECT_EQ(*rewarded, AdsResult::Success);
  EXPECT_EQ(*interstitial, AdsResult::Success);
  EXPECT_TRUE(Ads().IsInterReady());
  EXPECT_THAT(sdk->Calls, testing::Each(testing::Not(testing::StartsWith("show"))));
  ExpectEverythingRestored();
}

TEST_F(AdsTest, BannerIsShownOnlyWhileRequiredUnsuppressedAndOnline) {
  StartWorking();
  EXPECT_EQ(Mediator().BannerHeight(), 131);
  SetOnline(false);
  // Required but offline, so the banner stays hidden until SetOnline(true) below.
  Mediator().IsBannerRequired() = true;
  EXPECT_FALSE(sdk->IsBannerShown);
  SetOnline(true);
  EXPECT_TRUE(sdk->IsBannerShown);
  EXPECT_EQ(sdk->Count("adaptive_banner=false"), 1);

  // Two reasons to hide the banner overlap here. When the hold is released the panel still
  // suppresses it, so the banner must not return before the panel is hidden.
  Subscription hold = Mediator().TemporaryDisableBanner();
  const TaskResult splash = Loader<Panel>(BaseApp::APP_SPLASH).LoadPanel();  // a panel that wants no banner
  (**splash)->Show();
  hold.Dispose();
  Advance(1);
  EXPECT_FALSE(sdk->IsBannerShown);
  // The banner is gone at this moment; the click must not be counted, so the total further down is
  // 1 and not 2.
  sdk->Send(Clicked, AdKind::Banner);
  (**splash)->Hide();
  Advance(1);
  EXPECT_TRUE(sdk->IsBannerShown);
  EXPECT_TRUE(Mediator().IsBannerActive());

  std::vector<AdShowState> loads;
  const Subscription listener =
      Mediator().OnBannerEvent().Subscribe([&](const AdShowResult& result) { loads.push_back(result.State); });
  // Only the first two events give a banner result. The click and the revenue go to analytics
  // alone.
  for (const auto what : {Loaded, LoadFailed, Clicked, RevenuePaid}) sdk->Send(what, AdKind::Banner);
  EXPECT_THAT(loads, ElementsAre(AdShowState::Showed, AdShowState::MediatorError));
  EXPECT_EQ(CountEvents("Ad Watch", R"("origin":"Banner")"), 2);
  EXPECT_EQ(CountEvents("Banner Click"), 1) << "not the click on the destroyed banner";
  // Send leaves the revenue details at their defaults, which are logged as -1 and null.
  EXPECT_EQ(CountEvents("Ad Revenue", R"("impressionDepth":-1,"impressionId":null)"), 1);
  EXPECT_EQ(CountEvents("Ad Revenue", R"("instanceName":null,"countryCode":null)"), 1);
}

TEST_F(AdsTest, InterstitialsArePacedAndOnlyASuccessRestartsThePause) {
  StartLoaded();
  auto& pacing = container->Get<AdsInterWithTimerService>();
  // Tries one interstitial, ends it with the given event and makes the next one ready. If the
  // pacing refuses, both events arrive with no show running. value() throws if the answer is not
  // there by then.
  const auto tryShow = [&](AdsSdkEvent::Type end) {
    const TaskResult wasShown = pacing.TryShowInterstitial({});
    sdk->Send(end, AdKind::Interstitial);
    sdk->Send(Loaded, AdKind::Interstitial);
    return (*wasShown).value();
  };
  pacing.StartLogic();
  Advance(9.9);
  EXPECT_FALSE(tryShow(Hidden));
  // 9.9 seconds have passed. If this call restarted the count, the attempts at 10.1 seconds would
  // be refused.
  pacing.StartLogic();  // keeps the count
  Advance(0.2);
  EXPECT_FALSE(tryShow(DisplayFailed));
  // Directly after the failed attempt another one is allowed; this success begins the pause of 30
  // seconds, which is checked at 29.9 and 30.1.
  EXPECT_TRUE(tryShow(Hidden));
  Advance(29.9);
  EXPECT_FALSE(pacing.CanShowInterByTry());
  EXPECT_TRUE(pacing.CanShowInterByForce());
  Advance(0.2);
  EXPECT_TRUE(pacing.CanShowInterByTry());

  pacing.StopLogic();
  Advance(60);
  EXPECT_FALSE(pacing.CanShowInterByTry());
  pacing.StartLogic();
  Advance(10.1);
  EXPECT_TRUE(pacing.CanShowInterByTry()) << "the start delay again, not the pause";
}

}  // namespace
}  // namespace Zolt::Core
