#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// The attribution service's numbers for mediation platforms.
enum class MediationNetworkType { IronSource = 2 };
ENUM_NAMES(MediationNetworkType, IronSource)

// Implemented by a publisher with an attribution SDK. All calls are made on the main thread and must return at once.
struct IAttributionSdk {
  using Values = OrderedMap<std::string, std::string>;

  virtual ~IAttributionSdk() = default;
  virtual void SetDebug(bool isDebug) = 0;
  virtual void SetCustomerUserId(const std::string& id) = 0;
  virtual void Initialize(const std::string& devKey, const std::string& appId) = 0;
  virtual void Start() = 0;
  virtual void StartAdRevenue() = 0;
  virtual void SetAdRevenueDebug(bool isDebug) = 0;
  virtual void SendEvent(const std::string& name, const Values& values) = 0;
  virtual void LogAdRevenue(const std::string& monetizationNetwork, MediationNetworkType mediationNetwork,
                            float revenue, const std::string& currency, const Values& additionalParameters) = 0;
  virtual std::string DeviceId() = 0;
};

}  // namespace Zolt::Core
