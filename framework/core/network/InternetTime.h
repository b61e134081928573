#pragma once
#include "engine/core/DateTime.h"
#include "engine/core/Reactive.h"

namespace Engine {
class WebResponse;
}

namespace Zolt::Core {

// Wall-clock time that resists changes of the device's clock: once a server has responded, the offset to its Date
// header is applied.
class InternetTime {
 public:
  static Engine::DateTime UtcNow();
  // Same as UtcNow.
  static Engine::DateTime ServerNow() { return UtcNow(); }
  // By how much UtcNow() is ahead of the device's clock, because that was wrong once or the server says otherwise.
  // Nothing while the time is chosen, for example by an option.
  static std::optional<Engine::TimeSpan> AheadOfDevice();
  // The time since a saved moment; all timers that go on while the game is closed use it. A moment in the future, saved
  // while a clock was wrong, counts as now: it is set to now, so that the timer ends, however often it is resumed.
  static Engine::TimeSpan TimeSince(Engine::DateTime& moment);
  static Engine::TimeSpan TimeSince(Engine::Property<Engine::DateTime>& moment);
  // In the device's time zone.
  static Engine::DateTime Now();

  static bool IsTimeSync();
  static void ParseTimeFromResponse(const Engine::WebResponse& response);
  // For tests: discards the offset.
  static void Forget();
};

}  // namespace Zolt::Core
