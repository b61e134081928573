/*
 * Adds a switchable network and a log of analytics events to the panel fixture. A test calls
 * StartNetwork once and SetOnline for later changes; both return after the network service has
 * reported the wanted state or the frame limit has run out. CountEvents then searches the
 * collected texts.
 */
#pragma once
#include "engine/input/EventSystem.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "tests/framework/TaskResult.h"
#include "tests/framework/ui/PanelStage.h"

namespace Zolt::Core {

// PanelStage with a network that a test can switch, an event system, and a record of the analytics events.
class OnlineStage : public PanelStage {
 protected:
  OnlineStage() {
    container->Bind<AnalyticsService>();
    // The server's clock starts at Noon and follows unscaled time, so it keeps moving while a test
    // sets the time scale to 0.
    application.GetWeb().GetLocalServer() = LocalServer([this] { return Noon.ToUnixSeconds() + Time::UnscaledNow(); });
  }

  void StartNetwork(bool isOnline) {
    Start();
    _logged = container->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { events.push_back(event->ToString()); });
    container->Get<CommonConfig>().InternetReachabilityCheckDelaySec = 1;
    // Set before Load, so that a test which starts offline has no online moment first.
    container->Get<NetworkService>().ForceDisabled = !isOnline;
    container->Get<NetworkService>().Load().Forget();
    SetOnline(isOnline);
  }
  void SetOnline(bool isOnline) {
    auto& network = container->Get<NetworkService>();
    network.ForceDisabled = !isOnline;
    const NetworkState wanted = isOnline ? NetworkState::Reachable : NetworkState::NotReachable;
    // Reachability changes only as frames pass, so this steps until it does, for at most 1000
    // frames.
    for (int frame = 0; frame < 1000 && network.Reachability().Get() != wanted; ++frame) Advance(Frame);
    // A failed ASSERT leaves only this function; the calling test goes on.
    ASSERT_EQ(network.Reachability().Get(), wanted);
  }
  CommonProfile& Profile() { return container->Get<CommonProfile>(); }
  // The recorded events that contain both texts.
  long CountEvents(std::string_view name, std::string_view text = {}) const {
    // With the default empty text the name alone decides, as an empty string is found in every
    // event.
    return std::ranges::count_if(events, [&](const std::string& event) {
      return event.find(name) != event.npos && event.find(text) != event.npos;
    });
  }

  Ref<EventSystem> input = New<EventSystem>();
  std::vector<std::string> events;

 private:
  Subscription _logged;
};

}  // namespace Zolt::Core
