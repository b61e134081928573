#pragma once
#include "framework/services/analytics/AnalyticsDriver.h"
#include "framework/services/sdk/UserInfo.h"

namespace Zolt::Core {

// The body of one ingestion request.
struct PavolyticEventData {
  std::string EventName;
  std::string UserId;      // empty is written as null
  std::int64_t EventTime;  // Unix microseconds, in whole milliseconds
  AnalyticsValue::Map Value;

  std::string ToJson() const;
};

// Posts every event to the publisher's ingestion endpoint, one request each, without waiting or retrying. Without an
// address and a token for the build environment the driver is Ready but drops all events. The token is sent only over
// https or to the loopback interface, and is never logged.
class PavolyticDriver : public AnalyticsDriver {
 public:
  static constexpr float RequestTimeout = 30;     // seconds
  static constexpr int MaxRequestsInFlight = 64;  // further events are dropped

  using Super = AnalyticsDriver;
  void Construct(AnalyticsConfig& config, UserInfo& userInfo);
  std::vector<RequireService> Requirements() const override;

  const AnalyticsDriverConfig& Config() const override { return _config->PavolyticDriverData; }
  void SetUserProperties(const AnalyticsValue::Map&) override {}

 protected:
  Task<> InternalLoad() override;
  void SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) override;

 private:
  struct HttpClient {
    std::string Address;
    std::vector<std::string> Headers;
  };

  Task<> Send(std::string body);

  AnalyticsConfig* _config = nullptr;
  UserInfo* _userInfo = nullptr;
  std::optional<HttpClient> _httpClient;
  int _requestsInFlight = 0;
};

}  // namespace Zolt::Core
