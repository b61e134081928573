#include "framework/services/analytics/FirebaseDriver.h"

#include "framework/core/config/ConfigService.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/FrameworkEvents.h"

namespace Zolt::Core {

void FirebaseDriver::Construct(AnalyticsConfig& config, FirebaseInitializer& initializer, IAnalyticsSdk& sdk) {
  _config = &config;
  _initializer = &initializer;
  _sdk = &sdk;
}

std::vector<RequireService> FirebaseDriver::Requirements() const {
  auto requirements = AnalyticsDriver::Requirements();
  requirements.insert(requirements.begin(),
                      {RequireService::Of<FirebaseInitializer>(), RequireService::Of<ConfigService>()});
  return requirements;
}

Task<> FirebaseDriver::InternalLoad() {
  _initializer->RequireReady("Analytics");
  co_return;
}

void FirebaseDriver::SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) {
  constexpr const char* Key = "FirebaseDriver";
  const auto param = [&](const char* key) { return GetParam(parameters, key); };
  if (eventNames.Name == AdRevenueEvent::Attribute.Name) {
    CoreLogger::Log(Key, "Send ad revenue event.");
    const std::vector<IAnalyticsSdk::Parameter> values{{"currency", param(AdRevenueEvent::CURRENCY).ToText()},
                                                       {"platform", param(AdRevenueEvent::PLATFORM).ToText()},
                                                       {"ad_source", param(AdRevenueEvent::DEMAND_SOURCE).ToText()},
                                                       {"value", param(AdRevenueEvent::NET_PAYOUT).ToNumber()}};
    _sdk->LogEvent("ad_impression", values);
    _sdk->LogEvent("ad_impression_1", values);
  } else if (eventNames.Name == InappPurchaseEvent::Attribute.Name) {
    CoreLogger::Log(Key, "Send in app event.");
    _sdk->LogEvent("in_app_purchase_1",
                   {{"AnalyticsParameterCurrency", param(InappPurchaseEvent::CURRENCY_USER).ToText()},
                    {"AnalyticsParameterValue", param(InappPurchaseEvent::AMOUNT_USER).ToNumber()}});
  } else if (EnableLogging()) {
    CoreLogger::Log(Key, "Firebase custom events disabled for now.");
  }
}

void FirebaseDriver::SetUserProperties(const AnalyticsValue::Map& properties) {
  for (const auto& [name, value] : properties) _sdk->SetUserProperty(name, value.ToText());
}

}  // namespace Zolt::Core
