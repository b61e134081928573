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
  // Zero for a moment in the future, which was saved while a clock was wrong.
  static Engine::TimeSpan TimeSince(Engine::DateTime moment);
  // Sets a moment in the future to now. Every timer that goes on while the game is closed calls this on its saved start,
  // or it would begin anew with each run until that moment comes.
  static void ClampToNow(Engine::DateTime& moment);
  static void ClampToNow(Engine::Property<Engine::DateTime>& moment);
  // In the device's time zone.
  static Engine::DateTime Now();

  // True once a server has responded.
  static const Engine::Property<bool>& IsTimeSync();
  static void ParseTimeFromResponse(const Engine::WebResponse& response);
  // For tests: discards the offset.
  static void Forget();
};

}  // namespace Zolt::Core
