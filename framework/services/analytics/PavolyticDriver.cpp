/*
 * Turns each analytics event into a JSON body and posts it to the endpoint of the current build
 * environment. InternalLoad must have built _httpClient before an event can go out; until then, or
 * if the configuration is rejected, Send only logs a warning. SendEvent adds the user id and time
 * and starts Send without awaiting it, so several requests can overlap. They share
 * _requestsInFlight, which Send raises after posting and lowers once the answer arrives.
 */
#include "framework/services/analytics/PavolyticDriver.h"

#include <stdexcept>

#include "engine/host/Application.h"
#include "engine/net/WebAddress.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/FrameworkEvents.h"

namespace Zolt::Core {

namespace {

struct Endpoint {
  std::string Url, Token;
};

// Testing shares the development endpoint. An unlisted environment gives two empty strings, which
// InternalLoad rejects just like missing configuration values.
Endpoint EndpointOfBuild(const PavolyticConfig& config) {
  switch (BuildInfo::Environment()) {
    case BuildEnvironment::Testing:
    case BuildEnvironment::Development: return {config.DevelopmentUrl, config.DevelopmentToken};
    case BuildEnvironment::Stage: return {config.StageUrl, config.StageToken};
    case BuildEnvironment::Release: return {config.ReleaseUrl, config.ReleaseToken};
    default: return {};
  }
}

// Gives 503 as "ServiceUnavailable", while a code outside the table, such as 418, comes back as
// the text "418".
std::string StatusName(int status) {
  static const std::map<int, const char*> names = {
      {301, "MovedPermanently"}, {302, "Found"},          {307, "TemporaryRedirect"},  {308, "PermanentRedirect"},
      {400, "BadRequest"},       {401, "Unauthorized"},   {403, "Forbidden"},          {404, "NotFound"},
      {405, "MethodNotAllowed"}, {408, "RequestTimeout"}, {429, "TooManyRequests"},    {500, "InternalServerError"},
      {501, "NotImplemented"},   {502, "BadGateway"},     {503, "ServiceUnavailable"}, {504, "GatewayTimeout"}};
  const auto name = names.find(status);
  return name == names.end() ? std::to_string(status) : name->second;
}

}  // namespace

// The parameters are nested under "value", so a parameter called user_id cannot clash with the
// field of that name beside it.
std::string PavolyticEventData::ToJson() const {
  return AnalyticsValue(AnalyticsValue::Map{{"event_name", EventName},
                                            {"user_id", UserId.empty() ? AnalyticsValue() : UserId},
                                            {"event_time", EventTime},
                                            {"value", Value}})
      .ToJson();
}

void PavolyticDriver::Construct(AnalyticsConfig& config, UserInfo& userInfo) {
  _config = &config;
  _userInfo = &userInfo;
}

std::vector<RequireService> PavolyticDriver::Requirements() const {
  auto requirements = AnalyticsDriver::Requirements();
  requirements.insert(requirements.begin(),
                      {RequireService::Of<ProfileService>(), RequireService::Of<ConfigService>()});
  return requirements;
}

Task<> PavolyticDriver::InternalLoad() {
  const auto [url, token] = EndpointOfBuild(_config->PavolyticDriverData);
  if (url.empty() || token.empty()) {
    LogError(
        Format("Can not create http client because url or token are null or empty. url is null or empty == {0}. "
               "token is null or empty == {1}",
               url.empty(), token.empty()));
    co_return;
  }
  // The resolved address is checked, because an absolute PostUrl replaces the base.
  const auto address = WebAddress::Resolve(url, _config->PavolyticDriverData.PostUrl);
  if (!address || !WebAddress::IsHttpsOrLoopback(*address)) {
    LogError("Can not create http client because the url is neither https nor on the loopback interface");
    co_return;
  }
  // Set last, so that each early return above leaves the client empty and Send drops the events.
  _httpClient = {
      *address,
      {"Accept: application/json", "Authorization: Bearer " + token, "Content-Type: application/json; charset=utf-8"}};
}

void PavolyticDriver::SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) {
  // Milliseconds are scaled to microseconds: 1700000000123 becomes 1700000000123000.
  Send(PavolyticEventData{eventNames.Name, _userInfo->Id(), UnixMillisecondsNow() * 1000, parameters}.ToJson())
      .Forget();
}

// Takes the body by value because the text is logged again after the wait, when the caller's
// temporary string is gone.
Task<> PavolyticDriver::Send(std::string body) {
  Log(EnableLogging(), Format("PavolyticDriver: try sent event. Event data: {0}", body));
  if (!_httpClient) co_return LogWarning("Httpclient is null");
  // Checked before posting: with 64 requests waiting for an answer, the 65th event is dropped.
  if (_requestsInFlight >= MaxRequestsInFlight)
    co_return LogWarning("Too many requests in flight; the event is dropped");

  Completion<WebResponse> answer;
  Application::Get().GetWeb().Post(_httpClient->Address, _httpClient->Headers, body, RequestTimeout,
                                   [answer](const WebResponse& response) mutable { answer.TrySet(response); });
  ++_requestsInFlight;
  const WebResponse response = co_await answer;
  --_requestsInFlight;

  // Status 0 comes with an error text instead of an HTTP code. The count is already lowered here,
  // so a failed request does not keep its slot.
  if (response.Status == 0) throw std::runtime_error("The ingestion request failed: " + response.Error);
  if (response.Status >= 200 && response.Status <= 299)
    Log(EnableLogging(), Format("PavolyticDriver: event sent. Event data: {0}", body));
  else
    LogWarning(
        Format("PavolyticDriver: sent event failed. Code: {0}. Event data: {1}", StatusName(response.Status), body));
}

}  // namespace Zolt::Core
