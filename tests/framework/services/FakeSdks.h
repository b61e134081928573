/*
 * Stands in for the analytics, crash, push, attribution, support and notification services without
 * contacting them. Calls from the code under test end up as text or plain values in public fields,
 * which a test reads afterwards. In the other direction the test fulfils a promise, sends through
 * a subject, uses the stored listener or sets a status. The fakes hold no logic of their own
 * beyond this, so the order of entries in Calls is the order in which the code made the calls.
 */
#pragma once
#include "framework/services/analytics/IAnalyticsSdk.h"
#include "framework/services/analytics/IAttributionSdk.h"
#include "framework/services/notifications/INotificationCenter.h"
#include "framework/services/support/ISupportSdk.h"

// Test doubles of the outside services. Each records its calls as text; the test supplies answers and callbacks.

namespace Zolt::Core {

struct FakeAnalyticsSdk : Object, IAnalyticsSdk {
  // A promise gives out its future only once, so a second check on the same fake throws
  // std::future_error. The test may fulfil Check before or after this call.
  std::future<DependencyStatus> CheckAndFixDependenciesAsync() override { return Check.get_future(); }
  // Format writes a bool as True or False, so tests expect "collect True".
  void SetAnalyticsCollectionEnabled(bool isEnabled) override { Calls.push_back(Format("collect {0}", isEnabled)); }
  void SetUserId(const std::string& id) override { Calls.push_back("user " + id); }
  void SetUserProperty(const std::string& name, const std::string& value) override {
    Calls.push_back("property " + name + "=" + value);
  }
  void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) override {
    Events.emplace_back(name, parameters);
  }

  // Can be fulfilled with a value or with an exception, one time in either case.
  std::promise<DependencyStatus> Check;
  std::vector<std::string> Calls;
  std::vector<std::pair<std::string, std::vector<Parameter>>> Events;
};

struct FakeCrashReporter : Object, ICrashReporter {
  void SetUserId(const std::string& id) override { UserId = id; }
  void LogException(const std::string& description) override { Reports.push_back(description); }

  std::string UserId;
  std::vector<std::string> Reports;
};

struct FakePushMessaging : Object, IPushMessaging {
  // Hands out the fake's own subject, so what a test sends through Tokens reaches the subscribers
  // of the code under test.
  const Subject<std::string>& TokenReceived() const override { return Tokens; }
  const Subject<MessageData>& MessageReceived() const override { return Messages; }
  void SetTokenRegistrationOnInitEnabled(bool isEnabled) override { RegistersOnInit = isEnabled; }

  Subject<std::string> Tokens;
  Subject<MessageData> Messages;
  bool RegistersOnInit = false;
};

struct FakeAttributionSdk : Object, IAttributionSdk {
  void SetDebug(bool isDebug) override { Calls.push_back(Format("debug {0}", isDebug)); }
  void SetCustomerUserId(const std::string& id) override { Calls.push_back("user " + id); }
  void Initialize(const std::string& devKey, const std::string& appId) override {
    Calls.push_back("initialize " + devKey + " " + appId);
  }
  void Start() override { Calls.push_back("start"); }
  void StartAdRevenue() override { Calls.push_back("start revenue"); }
  void SetAdRevenueDebug(bool isDebug) override { Calls.push_back(Format("revenue debug {0}", isDebug)); }
  void SendEvent(const std::string& name, const Values& values) override {
    Calls.push_back("event " + name);
    // LogAdRevenue overwrites the same field, so LastValues belongs to whichever of the two calls
    // came last.
    LastValues = values;
  }
  void LogAdRevenue(const std::string& network, MediationNetworkType mediation, float revenue,
                    const std::string& currency, const Values& values) override {
    // The mediation is recorded as the number of its enumerator and stands between network and
    // revenue, as in "revenue net 2 0 USD".
    Calls.push_back(Format("revenue {0} {1} {2} {3}", network, static_cast<int>(mediation), revenue, currency));
    LastValues = values;
  }
  std::string DeviceId() override { return "attribution-device"; }

  std::vector<std::string> Calls;
  Values LastValues;
};

struct FakeSupportSdk : Object, ISupportSdk {
  void Install(const std::string& appId, const std::string& domain, const Configuration& configuration) override {
    Calls.push_back("install " + appId + " " + domain);
    Installed = configuration;
  }
  void SetEventsListener(std::shared_ptr<ISupportEventsListener> listener) override { Listener = std::move(listener); }
  // Relies on a userId entry in the data; the other entries are not recorded.
  void Login(const UserData& user) override { Calls.push_back("login " + user.at("userId")); }
  void RegisterPushToken(const std::string& token) override { Calls.push_back("token " + token); }
  void ShowConversation() override { Calls.push_back("conversation"); }

  std::vector<std::string> Calls;
  Configuration Installed;
  std::shared_ptr<ISupportEventsListener> Listener;
};

// A permission request stays pending until the test sets Status.
struct FakeNotificationCenter : Object, INotificationCenter {
  // Knows a single channel, the one registered last. Any other id gets a default channel, which is
  // how a test sees that a channel is missing.
  NotificationChannel GetChannel(const std::string& id) override {
    return Channel.Id == id ? Channel : NotificationChannel();
  }
  void RegisterChannel(const NotificationChannel& channel) override { Channel = channel; }
  NotificationPermission Permission() override { return Status; }
  // Replaces whatever Status held before, including an answer that the test has already set.
  void RequestPermission() override { Status = NotificationPermission::RequestPending; }
  bool IsScheduled(std::int32_t id) override { return Pending.contains(id); }
  // emplace keeps an existing entry, so sending an id that is still pending leaves the first
  // notification in place. Replacing it takes UpdateScheduled.
  void Send(std::int32_t id, const PlatformNotification& notification) override { Pending.emplace(id, notification); }
  void UpdateScheduled(std::int32_t id, const PlatformNotification& notification) override {
    // at throws std::out_of_range for an id that is not pending, so an update without an earlier
    // Send fails the test.
    Pending.at(id) = notification;
  }
  // An unknown id is ignored, because erasing a missing key does nothing.
  void CancelScheduled(std::int32_t id) override { Pending.erase(id); }
  // Only counts the calls; Pending keeps its scheduled notifications.
  void CancelAllDisplayed() override { ++HideCount; }

  NotificationChannel Channel;
  NotificationPermission Status = NotificationPermission::NotRequested;
  std::map<std::int32_t, PlatformNotification> Pending;
  int HideCount = 0;
};

}  // namespace Zolt::Core
