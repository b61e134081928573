#pragma once
#include "framework/core/app/Service.h"
#include "framework/services/analytics/IAnalyticsSdk.h"
#include "framework/services/sdk/UserInfo.h"

namespace Zolt::Core {

// Checks the analytics SDK's dependencies and enables collection. Ends as Failed if the check throws or yields anything
// but Available; the services that use the SDK then fail to start.
class FirebaseInitializer : public Service {
 public:
  void Construct(UserInfo& userInfo, IAnalyticsSdk& sdk);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Firebase"; }

  // Throws std::runtime_error unless this service is Ready. `dependant` begins the message.
  void RequireReady(const char* dependant) const;

 protected:
  Task<> InitializeAsync() override;

 private:
  UserInfo* _userInfo = nullptr;
  IAnalyticsSdk* _sdk = nullptr;
};

}  // namespace Zolt::Core
