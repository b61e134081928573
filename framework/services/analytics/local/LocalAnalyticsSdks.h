#pragma once
#include "framework/services/analytics/IAnalyticsSdk.h"
#include "framework/services/analytics/IAttributionSdk.h"
#include "framework/services/sdk/Journal.h"

// Desktop implementations of the SDK interfaces. They write their calls to journals and send nothing over the network.

namespace Zolt::Core {

// Writes journals/analytics.jsonl.
class LocalAnalyticsSdk : public Object, public IAnalyticsSdk {
 public:
  std::future<DependencyStatus> CheckAndFixDependenciesAsync() override;
  void SetAnalyticsCollectionEnabled(bool isEnabled) override { _isEnabled = isEnabled; }
  void SetUserId(const std::string& id) override;
  void SetUserProperty(const std::string& name, const std::string& value) override;
  void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) override;

 private:
  Journal _journal{"analytics"};
  bool _isEnabled = false;
};

// Writes journals/crashes.jsonl.
class LocalCrashReporter : public Object, public ICrashReporter {
 public:
  void SetUserId(const std::string& id) override { _userId = id; }
  void LogException(const std::string& description) override;

 private:
  Journal _journal{"crashes"};
  std::string _userId;
};

// Writes journals/attribution.jsonl, which therefore holds every event of the game. The developer key is left out.
class LocalAttributionSdk : public Object, public IAttributionSdk {
 public:
  void SetDebug(bool isDebug) override { _isDebug = isDebug; }
  void SetCustomerUserId(const std::string& id) override { _userId = id; }
  void Initialize(const std::string&, const std::string& appId) override { _appId = appId; }
  void Start() override;
  void StartAdRevenue() override { _journal.Write("start_ad_revenue"); }
  void SetAdRevenueDebug(bool) override {}
  void SendEvent(const std::string& name, const Values& values) override;
  void LogAdRevenue(const std::string& monetizationNetwork, MediationNetworkType mediationNetwork, float revenue,
                    const std::string& currency, const Values& additionalParameters) override;
  std::string DeviceId() override;

 private:
  Journal _journal{"attribution"};
  std::string _userId, _appId;
  bool _isDebug = false;
};

}  // namespace Zolt::Core
