#include "framework/services/analytics/FirebaseInitializer.h"

#include <stdexcept>

#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

void FirebaseInitializer::Construct(UserInfo& userInfo, IAnalyticsSdk& sdk) {
  _userInfo = &userInfo;
  _sdk = &sdk;
}

std::vector<RequireService> FirebaseInitializer::Requirements() const {
  return {RequireService::Of<SystemView>(), RequireService::Of<UserInfo>()};
}

void FirebaseInitializer::RequireReady(const char* dependant) const {
  if (IsReady(State())) return;
  throw std::runtime_error(dependant + Format(" - can't start because Firebase isn't available. {0}.State: {1}",
                                              "FirebaseInitializer", State()));
}

Task<> FirebaseInitializer::InitializeAsync() {
  Log("CheckAndFixDependenciesAsync");
  std::future<DependencyStatus> check = _sdk->CheckAndFixDependenciesAsync();
  co_await WaitUntil([&check] { return check.wait_for(std::chrono::seconds(0)) != std::future_status::timeout; });
  const DependencyStatus status = check.get();
  if (status != DependencyStatus::Available)
    throw std::runtime_error(Format("Failed to initialize Firebase. DependencyStatus is {0}", status));
  _sdk->SetAnalyticsCollectionEnabled(true);
  _sdk->SetUserId(_userInfo->Id());
  Log("All dependencies is available");
}

}  // namespace Zolt::Core
