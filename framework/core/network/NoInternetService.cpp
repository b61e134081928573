/*
 * Runs a cycle of popup and spinner when NetworkService reports that the network is gone. The
 * subscription made in InitializeAsync starts ShowPopupUntilReachable, which calls WaitWithSpinner
 * between two popups and ends once the network is reachable.
 */
#include "framework/core/network/NoInternetService.h"

#include "engine/core/ScopeExit.h"

namespace Zolt::Core {

void NoInternetService::Construct(NetworkService& networkService, FullscreenSpinner& spinner,
                                  CommonConfig& commonConfig, PanelLoader<NoInternetPopup>& popupLoader) {
  _networkService = &networkService;
  _spinner = &spinner;
  _commonConfig = &commonConfig;
  _popupLoader = &popupLoader;
}

Task<> NoInternetService::InitializeAsync() {
  AddDisposer(_networkService->Reachability().Subscribe([this](NetworkState state) {
    if (state == NetworkState::NotReachable && !_isCycleRunning) ShowPopupUntilReachable().Forget();
  }));
  return {};
}

Task<> NoInternetService::ShowPopupUntilReachable() {
  _isCycleRunning = true;
  // Resets the flag however the coroutine ends, also by an exception. If it stayed true, no later
  // loss of the network would start a cycle.
  const ScopeExit ended([this] { _isCycleRunning = false; });
  while (true) {
    co_await NoInternetPopup::ShowOrJoin(_popupLoader);
    // The network may have come back while the popup was open, and then no spinner is needed.
    if (_networkService->IsNetworkReachable()) co_return;
    co_await WaitWithSpinner();
    if (_networkService->IsNetworkReachable()) co_return;
  }
}

Task<> NoInternetService::WaitWithSpinner() {
  Ref<FullscreenSpinner::DisposableSpin> spin = co_await _spinner->ShowAsDisposable();
  const double until = Time::UnscaledNow() + _commonConfig->SpinnerMaxTime;
  // The time limit returns control to the loop, which shows the popup again.
  co_await WaitUntil([this, until] { return _networkService->IsNetworkReachable() || Time::UnscaledNow() >= until; });
  spin->Dispose();
}

}  // namespace Zolt::Core
