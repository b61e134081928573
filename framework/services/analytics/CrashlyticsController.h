#pragma once
#include "framework/services/analytics/FirebaseInitializer.h"

namespace Zolt::Core {

// Gives the crash reporter the user id and forwards the failures of tasks that were not awaited.
class CrashlyticsController : public Service {
 public:
  void Construct(FirebaseInitializer& initializer, UserInfo& userInfo, ICrashReporter& reporter);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Crashlytics"; }

 protected:
  Task<> InitializeAsync() override;

 private:
  FirebaseInitializer* _initializer = nullptr;
  UserInfo* _userInfo = nullptr;
  Ref<ICrashReporter> _reporter;
  Subscription _failures;  // not a disposer: failures are still reported after Dispose()
};

}  // namespace Zolt::Core
