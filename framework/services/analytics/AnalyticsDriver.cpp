/*
 * Filters events for one analytics service and holds them back until it is ready. LogEvent
 * prepares the parameters and either sends them or queues them; InitializeAsync starts the service
 * and then empties the queue in order. Derived drivers supply the configuration, the start and the
 * sending.
 */
#include "framework/services/analytics/AnalyticsDriver.h"

#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/consent/Gdpr.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

std::vector<RequireService> AnalyticsDriver::Requirements() const {
  return {RequireService::Of<SystemView>(), RequireService::Of<Gdpr>()};
}

// The filter is applied when the event is logged, so queued events keep the parameters chosen at
// that moment.
void AnalyticsDriver::LogEvent(const AnalyticsEvent& data) {
  if (!Config().Enabled) return;
  const std::string& name = data.Name();
  if (State() == ServiceState::Failed)
    return LogWarning(Format("Ignore custom event {0} because state is {1}", name, State()));
  const auto* filter = Config().FindEvent(name);
  if (filter && filter->FullyDisabled)
    return Log(EnableLogging(), "Ignore custom event " + name + " because it is disabled in config");

  AnalyticsValue::Map parameters;
  for (const auto& [key, value] : data.GetParams())
    if (!filter || !filter->DisabledParams.contains(key)) parameters.Set(key, value);
  // Set after the filter, so DisabledParams cannot remove it and an event's own value under this
  // key is replaced. A queued event carries the played time of its logging, not of its sending.
  parameters.Set(AnalyticsConstants::PlayerTime, _playedTimeProvider->GetPlayedTime());

  if (IsReady(State())) {
    if (EnableLogging()) Log("Log custom event " + name + "\n" + GetParamsInfo(parameters));
    SendEvent(data.Names(), parameters);
  } else {
    Log(EnableLogging(), "Analytics service still loading. Put event " + name + " to queue");
    _queue.emplace_back(data.Names(), std::move(parameters));
  }
}

Task<> AnalyticsDriver::InitializeAsync() {
  if (!Config().Enabled) {
    Log("Analytics disabled in config");
    _queue.clear();  // queued under the default settings, before the configuration was loaded
    co_return;
  }
  // An exception from the start or from a send empties the queue and is passed on, which makes the
  // driver Failed; LogEvent then ignores later events.
  try {
    co_await InternalLoad();
    Log(Format("Analytics ready. Broadcast delayed events. Total count is: {0}", _queue.size()));
    // The size is read anew each round, so events queued during the loop are sent in the same
    // pass. Iterators would not survive that growth.
    for (std::size_t i = 0; i < _queue.size(); ++i) {
      const auto [names, parameters] = _queue[i];  // a copy: an event logged during SendEvent grows the queue
      if (EnableLogging()) Log("Track delayed custom event " + names.Name + "\n" + GetParamsInfo(parameters));
      SendEvent(names, parameters);
    }
    _queue.clear();
  } catch (const std::exception&) {
    LogError(Format("Analytics failed to load. Skip all delayed events. Total count is: {0}", _queue.size()));
    _queue.clear();
    throw;
  }
}

std::string AnalyticsDriver::GetParamsInfo(const AnalyticsValue::Map& parameters) {
  return "Parameters:\n" + ListParams(parameters);
}

// A missing key and a stored null give the same result.
AnalyticsValue AnalyticsDriver::GetParam(const AnalyticsValue::Map& parameters, const std::string& key) {
  const AnalyticsValue* value = parameters.Find(key);
  return value ? *value : AnalyticsValue();
}

}  // namespace Zolt::Core
