#include "framework/services/analytics/AppsflyerDriver.h"

#include "framework/core/app/BuildInfo.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/FrameworkEvents.h"

namespace Zolt::Core {

namespace {

Weak<AppsflyerDriver> current;

}  // namespace

void AppsflyerDriver::Construct(AnalyticsConfig& config, UserInfo& userInfo, IAttributionSdk& sdk) {
  _config = &config;
  _userInfo = &userInfo;
  _sdk = &sdk;
  current = this;
}

std::vector<RequireService> AppsflyerDriver::Requirements() const {
  auto requirements = AnalyticsDriver::Requirements();
  requirements.insert(requirements.begin(), {RequireService::Of<ConfigService>(), RequireService::Of<ProfileService>(),
                                             RequireService::Of<UserInfo>()});
  return requirements;
}

std::string AppsflyerDriver::DeviceId() { return current ? current->_sdk->DeviceId() : std::string(); }

Task<> AppsflyerDriver::InternalLoad() {
  const AppsflyerConfig& config = _config->AppsflyerDriverData;
  const bool isDebug = config.IsDebug && BuildInfo::Environment() != BuildEnvironment::Release;
  _sdk->SetDebug(isDebug);
  _sdk->SetCustomerUserId(_userInfo->Id());
  _sdk->Initialize(config.DevKey, config.AppId);
  _sdk->Start();
  _sdk->StartAdRevenue();
  _sdk->SetAdRevenueDebug(isDebug);
  co_return;
}

void AppsflyerDriver::SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) {
  if (eventNames.Name == AdRevenueEvent::Attribute.Name) return SendAdRevenue(parameters);
  IAttributionSdk::Values values;
  for (const auto& [key, value] : parameters) values.Set(key, value.ToText());
  _sdk->SendEvent(eventNames.OverrideName, values);
}

void AppsflyerDriver::SendAdRevenue(const AnalyticsValue::Map& parameters) {
  // The attribution service is always given this mediation platform, whichever one serves the advertisements.
  constexpr auto Mediation = MediationNetworkType::IronSource;
  const std::string network = GetParam(parameters, AdRevenueEvent::DEMAND_SOURCE).ToText();
  const auto revenue = static_cast<float>(GetParam(parameters, AdRevenueEvent::NET_PAYOUT).ToNumber());
  IAttributionSdk::Values values;
  for (const auto& [key, value] : parameters) values.Set(key, value.ToJson());
  CoreLogger::Log("AppsflyerDriver",
                  Format("Send ad revenue event.\nMonetization network - {0}.\nAds network - {1}.\nRevenue - {2}.\n"
                         "Currency - {3}.",
                         network, Mediation, revenue, "USD"));
  _sdk->LogAdRevenue(network, Mediation, revenue, GetParam(parameters, AdRevenueEvent::CURRENCY).ToText(), values);
}

}  // namespace Zolt::Core
