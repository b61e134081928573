#pragma once
#include "framework/services/analytics/AnalyticsDriver.h"
#include "framework/services/analytics/FirebaseInitializer.h"

namespace Zolt::Core {

// Sends advertisement revenue and payments, and no other event, to the analytics SDK. Fails to start unless
// FirebaseInitializer is Ready.
class FirebaseDriver : public AnalyticsDriver {
 public:
  using Super = AnalyticsDriver;
  void Construct(AnalyticsConfig& config, FirebaseInitializer& initializer, IAnalyticsSdk& sdk);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Firebase"; }

  const AnalyticsDriverConfig& Config() const override { return _config->FirebaseDriverData; }
  void SetUserProperties(const AnalyticsValue::Map& properties) override;

 protected:
  Task<> InternalLoad() override;
  void SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) override;

 private:
  AnalyticsConfig* _config = nullptr;
  FirebaseInitializer* _initializer = nullptr;
  IAnalyticsSdk* _sdk = nullptr;
};

}  // namespace Zolt::Core
