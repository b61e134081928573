#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/config/CommonConfig.h"

namespace Zolt::Core {

enum class NetworkState { NotChecked = 0, Reachable = 1, NotReachable = 2 };
ENUM_NAMES(NetworkState, NotChecked, Reachable, NotReachable)

// Polls a server to find out whether the network is reachable, and synchronizes InternetTime with it.
class NetworkService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Network"; }
  void Construct(CommonConfig& commonConfig) { _commonConfig = &commonConfig; }

  const Property<NetworkState>& Reachability() const { return _reachability; }
  bool IsNetworkReachable() const { return _reachability.Get() == NetworkState::Reachable; }

  // Makes every check report NotReachable.
  bool ForceDisabled = false;

 protected:
  Task<> InitializeAsync() override;

 private:
  Task<> CheckLoop();
  Task<> Check();
  Task<bool> IsAnswered();
  void Report(bool isReachable);

  CommonConfig* _commonConfig = nullptr;
  Property<NetworkState> _reachability{NetworkState::NotChecked};
  double _lastUpdate = -1;  // real seconds since the start
};

}  // namespace Zolt::Core
