#pragma once
#include "framework/services/analytics/AnalyticsDriver.h"
#include "framework/services/analytics/IAttributionSdk.h"
#include "framework/services/sdk/UserInfo.h"

namespace Zolt::Core {

// Sends every event to the attribution SDK: advertisement revenue through its own call, the rest as in-app events.
class AppsflyerDriver : public AnalyticsDriver {
 public:
  using Super = AnalyticsDriver;
  void Construct(AnalyticsConfig& config, UserInfo& userInfo, IAttributionSdk& sdk);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Appsflyer"; }

  // The device id of the most recently constructed driver's SDK; empty if there is none. Static, because event
  // constructors have no container.
  static std::string DeviceId();

  const AnalyticsDriverConfig& Config() const override { return _config->AppsflyerDriverData; }
  void SetUserProperties(const AnalyticsValue::Map&) override {}

 protected:
  Task<> InternalLoad() override;
  void SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) override;

 private:
  void SendAdRevenue(const AnalyticsValue::Map& parameters);

  AnalyticsConfig* _config = nullptr;
  UserInfo* _userInfo = nullptr;
  IAttributionSdk* _sdk = nullptr;
};

}  // namespace Zolt::Core
