/*
 * Records analytics, crash and attribution calls as journal entries in place of real SDK traffic.
 * The analytics class writes nothing until collection is enabled, while the other two have no such
 * switch. The crash and attribution classes keep the user id from its setter and put it into later
 * entries, so the setters must run before LogException and Start for their values to appear.
 */
#include "framework/services/analytics/local/LocalAnalyticsSdks.h"

#include "engine/host/Application.h"

namespace Zolt::Core {

namespace {

JsonValue ToObject(const IAttributionSdk::Values& values) {
  JsonValue object(JsonValue::Kind::Object);
  for (const auto& [key, value] : values) object.Set(key, JsonValue::Of(value));
  return object;
}

}  // namespace

// The value is set before the promise is destroyed, so the returned future is ready at once and
// get() neither blocks nor throws.
std::future<DependencyStatus> LocalAnalyticsSdk::CheckAndFixDependenciesAsync() {
  std::promise<DependencyStatus> status;
  status.set_value(DependencyStatus::Available);
  return status.get_future();
}

// An id given while collection is off is dropped, not kept for later, so it must be set again
// after enabling.
void LocalAnalyticsSdk::SetUserId(const std::string& id) {
  if (_isEnabled) _journal.Write("user_id", {{"id", JsonValue::Of(id)}});
}

void LocalAnalyticsSdk::SetUserProperty(const std::string& name, const std::string& value) {
  if (_isEnabled) _journal.Write("user_property", {{"name", JsonValue::Of(name)}, {"value", JsonValue::Of(value)}});
}

void LocalAnalyticsSdk::LogEvent(const std::string& name, const std::vector<Parameter>& parameters) {
  if (!_isEnabled) return;
  JsonValue values(JsonValue::Kind::Object);
  // The generic visitor passes each value to JsonValue::Of in its own type, so a double is not
  // turned into text first.
  for (const Parameter& parameter : parameters)
    values.Set(parameter.Name, std::visit([](const auto& value) { return JsonValue::Of(value); }, parameter.Value));
  _journal.Write("event", {{"name", JsonValue::Of(name)}, {"values", values}});
}

void LocalCrashReporter::LogException(const std::string& description) {
  _journal.Write("exception", {{"user_id", JsonValue::Of(_userId)}, {"description", JsonValue::Of(description)}});
}

void LocalAttributionSdk::Start() {
  _journal.Write(
      "start",
      {{"user_id", JsonValue::Of(_userId)}, {"app_id", JsonValue::Of(_appId)}, {"debug", JsonValue::Of(_isDebug)}});
}

void LocalAttributionSdk::SendEvent(const std::string& name, const Values& values) {
  _journal.Write("event", {{"name", JsonValue::Of(name)}, {"values", ToObject(values)}});
}

void LocalAttributionSdk::LogAdRevenue(const std::string& monetizationNetwork, MediationNetworkType mediationNetwork,
                                       float revenue, const std::string& currency, const Values& additionalParameters) {
  // The mediation platform is written as its number, so IronSource appears as 2.
  _journal.Write("ad_revenue", {{"network", JsonValue::Of(monetizationNetwork)},
                                {"mediation", JsonValue::Of(static_cast<int>(mediationNetwork))},
                                {"revenue", JsonValue::Of(revenue)},
                                {"currency", JsonValue::Of(currency)},
                                {"values", ToObject(additionalParameters)}});
}

std::string LocalAttributionSdk::DeviceId() { return Application::Get().DeviceIdentifier(); }

}  // namespace Zolt::Core
