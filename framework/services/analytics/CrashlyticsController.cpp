#include "framework/services/analytics/CrashlyticsController.h"

#include "engine/core/UnawaitedFailures.h"

namespace Zolt::Core {

void CrashlyticsController::Construct(FirebaseInitializer& initializer, UserInfo& userInfo, ICrashReporter& reporter) {
  _initializer = &initializer;
  _userInfo = &userInfo;
  _reporter = &reporter;
}

std::vector<RequireService> CrashlyticsController::Requirements() const {
  return {RequireService::Of<UserInfo>(), RequireService::Of<FirebaseInitializer>()};
}

Task<> CrashlyticsController::InitializeAsync() {
  _initializer->RequireReady("Crashlytics");
  Log("Crashlytics - Set user id to " + _userInfo->Id());
  _reporter->SetUserId(_userInfo->Id());
  _failures = UnawaitedFailures().Subscribe([this](const std::string& failure) { _reporter->LogException(failure); });
  co_return;
}

}  // namespace Zolt::Core
