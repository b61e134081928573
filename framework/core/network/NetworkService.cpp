/*
 * Repeatedly requests a configured address and publishes the outcome as an observable state.
 * InitializeAsync starts CheckLoop without awaiting it, so initialization doesn't wait for the
 * first answer and the state may still be NotChecked afterwards. Each round runs Check, which asks
 * IsAnswered, passes the result to Report and then sets _lastUpdate, the time from which the next
 * delay is counted.
 */
#include "framework/core/network/NetworkService.h"

#include "engine/host/Application.h"
#include "framework/core/network/InternetTime.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {
namespace {
constexpr float RequestTimeout = 60;
constexpr double MinimumCheckInterval = 1;
}  // namespace

std::vector<RequireService> NetworkService::Requirements() const { return {RequireService::Of<SystemView>()}; }

Task<> NetworkService::InitializeAsync() {
  CheckLoop().Forget();
  AddDisposer(_reachability.Subscribe(
      [this](NetworkState state) { Log(Format("{0} changed to {1}", "NetworkState", state)); }));
  return {};
}

Task<> NetworkService::CheckLoop() {
  while (State() != ServiceState::Disabled) {
    try {
      co_await Check();
    } catch (const std::exception& exception) {
      LogException(exception);
      // Check sets this time only at its end. Without the line, a check that threw would be
      // repeated in the next frame.
      _lastUpdate = Time::Real();
    }
    // At least one frame passes between checks, so even a delay of 0 can't keep the loop from
    // yielding.
    do co_await NextFrame();
    while (Time::Real() < _lastUpdate + _commonConfig->InternetReachabilityCheckDelaySec);
  }
}

Task<> NetworkService::Check() {
  // The initial _lastUpdate of -1 lets the first check through even at time 0, since 0 - (-1) is
  // not below 1.
  if (Time::Real() - _lastUpdate < MinimumCheckInterval) co_return;
  bool isReachable = false;
  if (!ForceDisabled && Application::Get().GetWeb().IsNetworkPresent()) {
    isReachable = co_await IsAnswered();
    if (!isReachable) {
      // A single failure isn't reported. The second request after this pause decides, so a short
      // dropout leaves the state unchanged.
      co_await Seconds(_commonConfig->RecheckReachabilitySec, {}, ClockKind::Real);
      isReachable = co_await IsAnswered();
    }
  }
  Report(isReachable);
  _lastUpdate = Time::Real();
}

Task<bool> NetworkService::IsAnswered() {
  Completion<WebResponse> answer;
  Application::Get().GetWeb().Get(_commonConfig->CheckNetworkAddress, RequestTimeout,
                                  [answer](const WebResponse& response) mutable { answer.TrySet(response); });
  const WebResponse response = co_await answer;
  // An HTTP error status still proves that the network is reachable.
  if (response.Outcome == WebOutcome::ConnectionError || response.Outcome == WebOutcome::TimedOut) co_return false;
  InternetTime::ParseTimeFromResponse(response);
  co_return true;
}

void NetworkService::Report(bool isReachable) {
  _reachability = isReachable ? NetworkState::Reachable : NetworkState::NotReachable;
}

}  // namespace Zolt::Core
