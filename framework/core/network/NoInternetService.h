/*
 * Declares a service that listens to the state of NetworkService and covers the screen while there
 * is no connection. Construct has to come before InitializeAsync, whose subscription uses the
 * stored pointers.
 */
#pragma once
#include "framework/core/config/CommonConfig.h"
#include "framework/core/network/NetworkService.h"
#include "framework/ui/system/FullscreenSpinner.h"
#include "framework/ui/system/NoInternetPopup.h"

namespace Zolt::Core {

// While the network is unreachable, alternates the no-internet popup with a spinner.
class NoInternetService : public Service {
 public:
  std::vector<RequireService> Requirements() const override {
    return {RequireService::Of<NetworkService>(), RequireService::Of<FullscreenSpinner>()};
  }
  // Only the addresses of the arguments are kept, so these objects must outlive the service.
  void Construct(NetworkService& networkService, FullscreenSpinner& spinner, CommonConfig& commonConfig,
                 PanelLoader<NoInternetPopup>& popupLoader);

 protected:
  Task<> InitializeAsync() override;

 private:
  Task<> ShowPopupUntilReachable();
  Task<> WaitWithSpinner();

  NetworkService* _networkService = nullptr;
  FullscreenSpinner* _spinner = nullptr;
  CommonConfig* _commonConfig = nullptr;
  PanelLoader<NoInternetPopup>* _popupLoader = nullptr;
  // True while ShowPopupUntilReachable runs, so that a repeated NotReachable doesn't start a
  // second cycle beside it.
  bool _isCycleRunning = false;
};

}  // namespace Zolt::Core
