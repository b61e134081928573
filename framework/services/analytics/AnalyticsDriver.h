#pragma once
#include "framework/core/app/Service.h"
#include "framework/services/analytics/AnalyticsConfig.h"
#include "framework/services/analytics/AnalyticsEvent.h"

namespace Zolt::Core {

class PlayedTimeProvider;

// Base class of the connections to outside analytics services. It applies the driver's filters, appends "game_time" and
// queues events until the driver is Ready, which is after the consent flow. A driver that fails to start drops them.
class AnalyticsDriver : public Service {
 public:
  void Construct(PlayedTimeProvider& playedTimeProvider) { _playedTimeProvider = &playedTimeProvider; }
  std::vector<RequireService> Requirements() const override;

  virtual const AnalyticsDriverConfig& Config() const = 0;
  void LogEvent(const AnalyticsEvent& data);
  virtual void SetUserProperties(const AnalyticsValue::Map& properties) = 0;

 protected:
  Task<> InitializeAsync() final;
  // Starts the outside service. Not called if the driver is disabled; an exception makes it Failed.
  virtual Task<> InternalLoad() = 0;
  virtual void SendEvent(const EventNames& eventNames, const AnalyticsValue::Map& parameters) = 0;

  // Whether to log each event; warnings and errors are always logged.
  bool EnableLogging() const { return Config().VerboseLogging; }
  static std::string GetParamsInfo(const AnalyticsValue::Map& parameters);
  // Null if the driver's filter has removed the parameter.
  static AnalyticsValue GetParam(const AnalyticsValue::Map& parameters, const std::string& key);

 private:
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  std::vector<std::pair<EventNames, AnalyticsValue::Map>> _queue;
};

}  // namespace Zolt::Core
