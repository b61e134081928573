/*
 * Checks how analytics events are built, written as text, filtered and passed on to the receiving
 * services. Events logged through the analytics service are collected in sent and handed to the
 * drivers, whose output shows up in the fake SDKs or, for the ingestion driver, at a local HTTP
 * server. Most tests set up the configuration first, then start the drivers, log events and
 * compare the recorded calls. Events logged before a driver has started wait for it, so the order
 * of these steps is part of what is tested. Problems that the code logs are compared too.
 */
#include "engine/core/UnawaitedFailures.h"
#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/config/ConfigHelper.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/ads/AdPlacementInfo.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/AppsflyerDriver.h"
#include "framework/services/analytics/CrashlyticsController.h"
#include "framework/services/analytics/FirebaseDriver.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "framework/services/analytics/PavolyticDriver.h"
#include "framework/services/purchases/Products.h"
#include "framework/services/sdk/PlatformInfo.h"
#include "tests/engine/net/LoopbackServer.h"
#include "tests/framework/services/FakeSdks.h"
#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;
using testing::StartsWith;

// Only the payout differs between tests; nullopt stands for a network that reported none.
AdRevenueEvent Revenue(std::optional<double> revenue) {
  return {
      AdWatchResultType::Success, "net", 2, "auction", revenue, "unit", "exact", "name", "DE", "i1", "mediator", {}};
}

// Both purchase events take the same seven values and differ in the name and keys they write, so
// one helper builds either.
template <class Event>
Event Purchase() {
  return {"gems", Decimal(5), PaymentType::Offer, "EUR", Decimal(4.99), "com.gems", "t1"};
}

class AnalyticsTest : public ServiceTest {
 protected:
  // The profiles, the configuration and the fakes are members and so are bound before this body
  // runs. The services bound here find them in the container.
  AnalyticsTest() {
    container->BindInstance(scene->Create("MonoFacade")->Add<MonoFacade>());
    container->Bind<ProfileService>();
    container->Bind<PlayedTimeProvider>();
    container->Bind<UserInfo>();
    container->Bind<FirebaseInitializer>();
    container->Bind<CrashlyticsController>();
    container->Bind<PavolyticDriver>();
    container->Bind<AppsflyerDriver>();
    container->Bind<FirebaseDriver>();
    container->Bind<AnalyticsService>();
    common.UserId = "u1";
    common.Session = 1;
    // Keeps the ingestion driver off; the ingestion tests turn it on themselves.
    config.PavolyticDriverData.Enabled = false;
    _events =
        Analytics().Events().Subscribe([this](const AnalyticsEvent* event) { sent.push_back(event->ToString()); });
    BuildFor("Development");
  }

  AnalyticsService& Analytics() { return container->Get<AnalyticsService>(); }
  // The environment selects which set of URLs and tokens the ingestion driver uses, so a test must
  // call this before it loads the driver.
  static void BuildFor(const std::string& environment) {
    BuildInfo::UseText(R"({"VERSION": "1.9.0", "ENVIRONMENT": ")" + environment + R"("})");
  }
  // The check is answered before the initializer loads, so no frame is needed for the start. The
  // promise takes one value, so a test can call this only once.
  void StartSdkDrivers() {
    sdk.Check.set_value(DependencyStatus::Available);
    Load<FirebaseInitializer>();
    Load<FirebaseDriver>();
    Load<AppsflyerDriver>();
  }

  CommonProfile& common = Add<CommonProfile>();
  AnalyticsProfile& profile = Add<AnalyticsProfile>();
  AnalyticsConfig& config = Add<AnalyticsConfig>();
  FakeAnalyticsSdk& sdk = Add<FakeAnalyticsSdk>();
  FakeAttributionSdk& attribution = Add<FakeAttributionSdk>();
  FakeCrashReporter& crashes = Add<FakeCrashReporter>();
  std::vector<std::string> sent;

 private:
  Subscription _events;
};

// ---- events

TEST(AnalyticsValueTest, JsonFormsKeepTheirType) {
  // Whole floats keep a decimal part, small ones are written without an exponent, and NaN becomes
  // null because JSON has no form for it. Maps keep the order of insertion, here z before a, and
  // UTF-8 text passes unescaped.
  const std::pair<AnalyticsValue, const char*> cases[] = {
      {nullptr, "null"},
      {true, "true"},
      {-7, "-7"},
      {1.0f, "1.0"},
      {0.1f, "0.1"},
      {0.00001f, "0.00001"},
      {NAN, "null"},
      {Decimal(5), "5.0"},
      {Decimal(4.99), "4.99"},
      {"a\"\n\xC3\xA4", "\"a\\\"\\n\xC3\xA4\""},
      {AnalyticsValue::Map{{"z", 1}, {"a", nullptr}}, R"({"z":1,"a":null})"}};
  for (const auto& [value, json] : cases) EXPECT_EQ(value.ToJson(), json);
}

TEST_F(AnalyticsTest, TextFormListsParametersInFirstAddedOrder) {
  GameCloseEvent event(1, 20);
  // Replaces the value 1 but keeps its place, so session_number is still listed before duration.
  event.AddParam("session_number", "two");

  EXPECT_EQ(event.ToText(), "Game Close (GameCloseEvent) with params:\nsession_number: \"two\"\nduration: 20\n");
  EXPECT_EQ(RegisterEvent().ToText(), "REGISTER (RegisterEvent) with params:\nEmpty\n");
}

TEST_F(AnalyticsTest, FrameworkEventsHaveTheKeysThatReceiversExpect) {
  EXPECT_EQ(AdWatchEvent(AdWatchResultType::Aborted, AdWatchSegmentType::External, {"buffs", "speed", 2, 1},
                         AdWatchMechanicType::Rewarded, "a")
                .ToString(),
            R"("Ad Watch" {"result":"Aborted","type":"external","origin":"buffs","item":"speed","demand":2,)"
            R"("progress":1,"mechanic_type":"Rewarded","impressionId":"a"})");
  // Some values are not passed in by the helper: the currency is always USD here, appsflyer_id
  // comes from the attribution fake, and lifetimeRevenue is null.
  EXPECT_EQ(
      Revenue(0.1).ToString(),
      R"("Ad Revenue" {"result":"Success","demandSource":"net","impressionDepth":2,"impressionId":"auction",)"
      R"("netPayout":0.1,"placementType":"unit","priceAccuracy":"exact","instanceName":"name","countryCode":"DE",)"
      R"("currency":"USD","instanceId":"i1","appsflyer_id":"attribution-device","platform":"mediator",)"
      R"("lifetimeRevenue":null})");
  EXPECT_EQ(Purchase<InappPurchaseEvent>().ToString(),
            R"("Payment" {"pack":"gems","amount":5.0,"extra":"Offer","currencyUser":"EUR","amountUser":4.99,)"
            R"("product":"com.gems","id":"t1"})");
  // The same purchase as above; only the event name and the two user currency keys change.
  EXPECT_EQ(Purchase<InappPurchaseEventAF>().ToString(),
            R"("af_purchase" {"pack":"gems","amount":5.0,"extra":"Offer","af_currency":"EUR","af_revenue":4.99,)"
            R"("product":"com.gems","id":"t1"})");
  EXPECT_EQ(TutorialStepCompleteEvent("t", "s", 3).ToString(),
            R"("Tutorial Step Complete" {"id":"t","step":"s","duration_gametime":3})");
}

TEST_F(AnalyticsTest, PermanentProfileSplitsTheDeviceModelAndOmitsDisabledKeys) {
  // The override is held just while the event is built, so each call describes its own device.
  const auto describe = [](const char* device, std::set<std::string> disabled) {
    const Subscription platform = PlatformInfo::Override({.DeviceModel = device});
    return PermanentProfileEvent({.EventsData = {{"PERMANENT_PROFILE", std::move(disabled)}}}).ToString();
  };

  // The first word is the brand and only the second is the model; "Plus Two" is dropped.
  EXPECT_THAT(describe("Acme One Plus Two", {}), HasSubstr(R"("device_brand":"Acme","device_model":"One",)"));
  EXPECT_THAT(describe("Acme One", {"city"}), HasSubstr(R"("country_code":"en","os_version")"));
  // Switching off "info" removes the device keys, and the model is then not parsed, so nothing is
  // logged. With the key enabled, a single word serves as both brand and model and is reported as
  // a problem.
  EXPECT_EQ(describe("Solo", {"info"}), R"("PERMANENT_PROFILE" {"register_date":"1781524800000"})");
  EXPECT_THAT(problems, IsEmpty());
  EXPECT_THAT(describe("Solo", {}), HasSubstr(R"("device_brand":"Solo","device_model":"Solo",)"));
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Can't get proper device info from string: Solo")));
}

// ---- the service

TEST_F(AnalyticsTest, FirstSessionRegistersOnceAndSavesTheRecord) {
  int saves = 0;
  const Subscription saved = profile.OnSaveRequested().Subscribe([&] { ++saves; });
  common.Session = 0;
  // Session 0 marks a player's first start. Load itself sends the registration, which is why
  // REGISTER comes first in the list; the event logged here is the second one and is dropped.
  Load<AnalyticsService>().LogEvent(RegisterEvent());

  EXPECT_THAT(
      sent, ElementsAre(StartsWith("\"REGISTER\""), StartsWith("\"PERMANENT_PROFILE\""), StartsWith("\"Game Open\"")));
  EXPECT_EQ(saves, 2);
}

TEST_F(AnalyticsTest, ExcludedUniqueEventIsRecordedButReachesNoDriver) {
  // The exclusion stops delivery only. The event still counts as completed.
  config.ExclusionEvents = {"REGISTER"};
  StartSdkDrivers();
  // Starting the driver leaves calls of its own in the record.
  attribution.Calls.clear();
  Analytics().LogEvent(RegisterEvent());

  EXPECT_THAT(profile.CompletedUniqueEvents, ElementsAre("REGISTER"));
  EXPECT_THAT(attribution.Calls, IsEmpty());
}

TEST_F(AnalyticsTest, OpenAndCloseAlternateWithFocusAndQuit) {
  common.SessionRewardedVideoCounter = 3;
  Load<AnalyticsService>();
  Advance(2);
  // Losing the focus closes session 1 and regaining it opens session 2. Quitting while the second
  // is already closed must not add another "Game Close".
  application.SetFocus(false);
  application.SetFocus(true);
  application.SetFocus(false);
  application.Quitting.Send();

  EXPECT_THAT(sent,
              ElementsAre(R"("Game Open" {"session_number":1})",
                          testing::MatchesRegex(R"("Game Close" .*"session_number":1,"duration":(1999|2000).)"),
                          R"("Game Open" {"session_number":2})", R"("Game Close" {"session_number":2,"duration":0})"));
  EXPECT_EQ(common.SessionRewardedVideoCounter.Get(), 0);
}

TEST_F(AnalyticsTest, ExtraParametersApplyToExactlyTheirType) {
  struct Derived : BannerClickEvent {
    using BannerClickEvent::BannerClickEvent;
  };
  // The value is stored as text, so the event shows "level":"3". An added parameter replaces one
  // of the event's own with the same name, and removing it brings the constructor's "c" back.
  Analytics().UpdateParams<BannerClickEvent>("level", 3);
  Analytics().UpdateParams<BannerClickEvent>("id", AdWatchMechanicType::Banner);
  Analytics().LogEvent(BannerClickEvent("c"));
  // Extra parameters are looked up by the exact type, so the derived event gets none.
  Analytics().LogEvent(Derived("c"));
  Analytics().RemoveParams<BannerClickEvent>("id");
  Analytics().LogEvent(BannerClickEvent("c"));

  EXPECT_THAT(sent, ElementsAre(EndsWith(R"({"id":"Banner","level":"3"})"), EndsWith(R"({"id":"c"})"),
                                EndsWith(R"({"id":"c","level":"3"})")));
}

TEST_F(AnalyticsTest, DriverGetsOnlyTheUserPropertiesThatItLists) {
  config.FirebaseDriverData.Properties = {"level", "name"};
  struct PlayerProperties : AnalyticsProperties {
    AnalyticsValue::Map GetUserProperties() const override { return {{"name", "Ann"}, {"secret", 1}, {"level", 4}}; }
  };
  // Has no properties, so it must not cause a call.
  Analytics().LogUserProperties(AnalyticsProperties());
  Analytics().LogUserProperties(PlayerProperties());
  // The calls follow the order in which the player's map lists the properties, not the
  // configuration's, and the number arrives as text.
  EXPECT_THAT(sdk.Calls, ElementsAre("property name=Ann", "property level=4"));
}

// ---- drivers

TEST_F(AnalyticsTest, QueuedEventsAreSentInOrderAfterTheStartWithTheirOwnGameTime) {
  // The release build overrules this setting, so the SDK is told "debug False".
  config.AppsflyerDriverData.IsDebug = true;
  config.AppsflyerDriverData.DevKey = "key";
  config.AppsflyerDriverData.AppId = "app";
  BuildFor("Release");
  Analytics().LogEvent(GameOpenEvent(1));
  Analytics().LogEvent(BannerClickEvent("c"));
  // The events were logged at game time 0 and go out three seconds later. They must still carry
  // "0".
  Advance(3);
  StartSdkDrivers();

  EXPECT_THAT(attribution.Calls, ElementsAre("debug False", "user u1", "initialize key app", "start", "start revenue",
                                             "revenue debug False", "event Game Open", "event Banner Click"));
  // LastValues belongs to the banner click, the last event of the queue.
  EXPECT_EQ(attribution.LastValues, (IAttributionSdk::Values{{"id", "c"}, {"game_time", "0"}}));
}

TEST_F(AnalyticsTest, FiltersAffectOnlyTheirOwnDriver) {
  // The payment is blocked for Firebase alone, and "platform" is removed for the attribution SDK
  // alone; each is then looked for at the other receiver.
  config.FirebaseDriverData.EventsData = {{.Name = "Payment", .FullyDisabled = true}};
  config.AppsflyerDriverData.EventsData = {{.Name = "Ad Revenue", .DisabledParams = {"platform"}}};
  StartSdkDrivers();
  Analytics().LogEvent(Purchase<InappPurchaseEvent>());
  EXPECT_THAT(sdk.Events, IsEmpty());
  EXPECT_EQ(attribution.Calls.back(), "event Payment");

  Analytics().LogEvent(Revenue(0.5));
  EXPECT_FALSE(attribution.LastValues.Contains("platform"));
  EXPECT_THAT(sdk.Events.at(0).second, Contains(IAnalyticsSdk::Parameter{"platform", "mediator"}));
}

TEST_F(AnalyticsTest, RevenueAndPaymentsReachTheSdksInTheirOwnForms) {
  using Parameters = std::vector<IAnalyticsSdk::Parameter>;
  StartSdkDrivers();
  attribution.Calls.clear();
  Analytics().LogEvent(Purchase<InappPurchaseEvent>());
  // Reaches only the attribution SDK: the Firebase list below has a single purchase.
  Analytics().LogEvent(Purchase<InappPurchaseEventAF>());
  // A missing payout is reported as 0 to both SDKs.
  Analytics().LogEvent(Revenue(std::nullopt));

  const Parameters payment{{"AnalyticsParameterCurrency", "EUR"}, {"AnalyticsParameterValue", 4.99}};
  const Parameters impression{{"currency", "USD"}, {"platform", "mediator"}, {"ad_source", "net"}, {"value", 0.0}};
  // Firebase gets one revenue event twice, under two names with equal parameters.
  EXPECT_THAT(sdk.Events, ElementsAre(Pair("in_app_purchase_1", payment), Pair("ad_impression", impression),
                                      Pair("ad_impression_1", impression)));
  // The 2 is the mediation's enumerator and not the impression depth, which happens to be 2 as
  // well.
  EXPECT_THAT(attribution.Calls, ElementsAre("event Payment", "event af_purchase", "revenue net 2 0 USD"));
  // Values are passed in their JSON form, so text keeps its quotes.
  EXPECT_EQ(attribution.LastValues["currency"], "\"USD\"");
}

TEST_F(AnalyticsTest, MissingDependenciesFailOnlyTheServicesOfThatSdk) {
  // Logged before anything has started. The Firebase driver drops it with a message about delayed
  // events, while the attribution driver delivers it later.
  Analytics().LogEvent(Revenue(1));
  Load<FirebaseInitializer>();
  // The answer arrives on another thread; the state changes on the main thread in the next frame.
  std::thread([&] { sdk.Check.set_value(DependencyStatus::UnavailableMissing); }).join();
  Advance(Frame);
  // The order of these loads is the order of the expected messages.
  Load<CrashlyticsController>();
  Load<FirebaseDriver>();
  Load<AppsflyerDriver>();
  Analytics().LogEvent(Revenue(2));

  EXPECT_THAT(
      problems,
      ElementsAre("Failed to initialize Firebase. DependencyStatus is UnavailableMissing",
                  "Crashlytics - can't start because Firebase isn't available. FirebaseInitializer.State: Failed",
                  HasSubstr("Skip all delayed events. Total count is: 1"), StartsWith("Analytics - can't start"),
                  HasSubstr("Ignore custom event Ad Revenue because state is Failed")));
  EXPECT_THAT(sdk.Events, IsEmpty());
  // Both revenue events, the queued one and the later one, arrive although Firebase has failed.
  EXPECT_EQ(Count(attribution.Calls, "revenue net"), 2);
}

TEST_F(AnalyticsTest, DependencyCheckThatThrowsEndsTheStartAsFailed) {
  auto& initializer = Load<FirebaseInitializer>();
  // The exception comes out when the future is read. The service has to end up as Failed instead
  // of waiting on.
  sdk.Check.set_exception(std::make_exception_ptr(std::runtime_error("no such library")));
  Advance(Frame);
  EXPECT_EQ(initializer.State(), ServiceState::Failed);
}

TEST_F(AnalyticsTest, UnawaitedFailureReachesTheCrashReporterButCancellationDoesNot) {
  struct Worker : Object {
    Task<> Fail(bool isCancelled) {
      // Lets the task outlive the call that started it, so the exception has no caller to go to
      // when it is thrown.
      co_await NextFrame();
      if (isCancelled) throw Cancelled{};
      throw std::runtime_error("broken");
    }
  };
  StartSdkDrivers();
  Load<CrashlyticsController>();
  // The cancelled task runs too, yet the list below has exactly one report.
  for (const bool isCancelled : {true, false}) New<Worker>()->Fail(isCancelled).Forget();
  Advance(Frame);

  EXPECT_THAT(sdk.Calls, ElementsAre("collect True", "user u1"));
  EXPECT_EQ(crashes.UserId, "u1");
  EXPECT_THAT(crashes.Reports, ElementsAre(StartsWith("broken")));
}

// ---- ingestion

class IngestionTest : public AnalyticsTest {
 protected:
  // Each answer names the working path as its Location, the 307 included, so a followed redirect
  // would show up as an extra request. The empty body and "close" end the exchange.
  static std::string Answer(const std::string& status) {
    return "HTTP/1.1 " + status +
           "\r\nLocation: /ok/event?async=false\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";
  }
  // Fills only the development values, which match the environment set by the base fixture. Tests
  // call it again to load the driver with another address.
  void Start(const std::string& url, const std::string& token = "secret-token") {
    application.GetWeb().SetNetwork(Network::Real);
    ingestion.Enabled = ingestion.VerboseLogging = true;
    ingestion.DevelopmentUrl = url;
    ingestion.DevelopmentToken = token;
    Load<PavolyticDriver>();
  }
  // Game time stands still, so that the events' times are known.
  void WaitFor(const std::function<bool()>& isOver) {
    while (!isOver()) {
      application.GetWeb().Update(0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }

  PavolyticConfig& ingestion = config.PavolyticDriverData;
  // The driver resolves its relative path against the configured address: "/ok/events" loses its
  // last part and becomes "/ok/event?async=false". An address that is not listed here, such as
  // "/silent/x", gets no answer.
  LoopbackServer server{{{"/ok/event?async=false", Answer("204 No Content")},
                         {"/denied/event?async=false", Answer("401 Unauthorized")},
                         {"/broken/event?async=false", Answer("500 Oops")},
                         {"/moved/event?async=false", Answer("307 Elsewhere")}}};
};

TEST_F(IngestionTest, PostsTheEventWithTokenAndOrderedKeysToTheResolvedPath) {
  Start(server.Address("/ok/events"));
  Analytics().LogEvent(GameCloseEvent(1, 5));
  WaitFor([&] { return Count(lines, "event sent") + problems.size() > 0; });

  const std::string request = server.Requests().at(0);
  EXPECT_THAT(request, StartsWith("POST /ok/event?async=false HTTP/1.1\r\n"));
  for (const char* header : {"Accept: application/json\r\n", "Authorization: Bearer secret-token\r\n",
                             "Content-Type: application/json; charset=utf-8\r\n"})
    EXPECT_THAT(request, HasSubstr(header));
  // event_time is in microseconds: the instant 1781524800000 in milliseconds, times 1000.
  // game_time follows the event's own parameters.
  EXPECT_THAT(request, EndsWith("\r\n\r\n"
                                R"({"event_name":"Game Close","user_id":"u1","event_time":1781524800000000,)"
                                R"("value":{"session_number":1,"duration":5,"game_time":0}})"));
  // Verbose logging is on, and still the token must not appear in a logged line.
  EXPECT_EQ(Count(lines, "secret-token") + problems.size(), 0u);
}

TEST_F(IngestionTest, ErrorStatusIsLoggedByNameAndNeitherRetriedNorFollowed) {
  // The logged name comes from the status code and not from the server's wording: 500 "Oops" is
  // reported as InternalServerError.
  const std::pair<const char*, const char*> cases[] = {
      {"/denied/x", "Unauthorized"}, {"/broken/x", "InternalServerError"}, {"/moved/x", "TemporaryRedirect"}};
  for (const auto& [path, name] : cases) {
    problems.clear();
    Start(server.Address(path));
    Analytics().LogEvent(GameOpenEvent(1));
    WaitFor([&] { return Count(lines, "event sent") + problems.size() > 0; });
    EXPECT_THAT(problems, ElementsAre(HasSubstr(Format("sent event failed. Code: {0}. Event data: ", name))));
  }
  // One request for each case: a retry or a followed redirect would raise the number.
  EXPECT_EQ(server.Requests().size(), 3u);
}

TEST_F(IngestionTest, SilentServerBlocksNothingAndBoundsTheRequestsInFlight) {
  Start(server.Address("/silent/x"));
  // The server never answers, so the permitted requests stay open and exactly the three beyond the
  // limit are refused.
  for (int i = 0; i < PavolyticDriver::MaxRequestsInFlight + 3; ++i) Analytics().LogEvent(GameOpenEvent(i));
  WaitFor([&] { return !server.Requests().empty(); });
  EXPECT_EQ(Count(problems, "Too many requests in flight"), 3);

  std::vector<std::string> failures;
  const Subscription reporter =
      UnawaitedFailures().Subscribe([&](const std::string& line) { failures.push_back(line); });
  // Ends the open requests, each of which reports its own failure. Their places are free again, so
  // the next event does not add a fourth refusal.
  application.GetWeb().SetNetwork(Network::Off);
  Advance(Frame);
  EXPECT_EQ(Count(failures, "The ingestion request failed"), PavolyticDriver::MaxRequestsInFlight);
  Analytics().LogEvent(GameOpenEvent(0));
  EXPECT_EQ(Count(problems, "Too many requests in flight"), 3);
}

TEST_F(IngestionTest, TokenIsNeverSentWithoutTlsExceptToLoopback) {
  // The rule applies to the actual host and to the final address. A name that merely begins with
  // the loopback address, or has "localhost" before the @, still leads to example.com; in the
  // fourth case the post URL replaces an https address with an http one.
  const std::pair<const char*, const char*> cases[] = {{"http://example.com/x", "event"},
                                                       {"http://127.0.0.1.example.com/x", "event"},
                                                       {"http://localhost@example.com/x", "event"},
                                                       {"https://example.com/x", "http://example.com/event"},
                                                       {"file:///x", "event"}};
  for (const auto& [url, postUrl] : cases) {
    problems.clear();
    ingestion.PostUrl = postUrl;
    Start(url);
    Analytics().LogEvent(GameOpenEvent(1));
    // The first message comes from loading the driver and the second from the event, which finds
    // no client.
    EXPECT_THAT(problems, ElementsAre(HasSubstr("neither https"), HasSubstr("Httpclient is null"))) << url;
  }
}

TEST_F(IngestionTest, TokenWithALineBreakIsNotSent) {
  // With the break kept, the rest of the token would become a header line of its own. The request
  // is refused before it leaves, so the server sees none.
  Start(server.Address("/ok/x"), "token\r\nX-Injected: 1");
  Analytics().LogEvent(GameOpenEvent(1));
  WaitFor([&] { return Count(lines, "event sent") + problems.size() > 0; });

  EXPECT_THAT(problems, ElementsAre(HasSubstr("A header contains a line break")));
  EXPECT_THAT(server.Requests(), IsEmpty());
}

TEST_F(IngestionTest, DamagedConfigurationIsLoggedWithoutItsTokens) {
  // The JSON is well formed but gives a number where Enabled is a bool. The second token stands on
  // a different line from its key, so hiding only lines that contain a token's name would let it
  // through.
  AtomicFile::Write(folder / "assets/Configs/Analytics.json",
                    "{\"PavolyticDriverData\": {\n\"StageToken\": \"secret-1\",\n\"ReleaseToken\":\n\"secret-2\",\n"
                    "\"Enabled\": 7}}");
  // The asset folder is shared by the whole process, so it is put back for the tests that follow.
  const std::string shipped = Assets::Folder();
  Assets::FindFolder(folder / "assets");
  ConfigHelper::PopulateFromAddressedAssetsTo(config);
  Assets::FindFolder(shipped);

  EXPECT_THAT(problems, Contains(EndsWith("wrong json")));
  EXPECT_EQ(Count(problems, "secret-"), 0);
}

TEST_F(IngestionTest, EnvironmentWithoutATokenIsReadyButHasNoClient) {
  ingestion.ReleaseUrl = "https://example.com/ingestion/event";
  // Start fills in only the development token, so the release environment has an address but no
  // token.
  BuildFor("Release");
  Start(server.Address("/ok/x"));
  Analytics().LogEvent(GameOpenEvent(1));

  // A missing token does not make the start fail; it shows in the log and again when an event is
  // to be sent.
  EXPECT_EQ(container->Get<PavolyticDriver>().State(), ServiceState::Ready);
  EXPECT_THAT(problems, ElementsAre(EndsWith("url is null or empty == False. token is null or empty == True"),
                                    EndsWith("Httpclient is null")));
}

}  // namespace

}  // namespace Zolt::Core
