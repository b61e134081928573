#pragma once
#include "engine/core/DateTime.h"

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
  // In the device's time zone.
  static Engine::DateTime Now();

  static bool IsTimeSync();
  static void ParseTimeFromResponse(const Engine::WebResponse& response);
  // For tests: discards the offset.
  static void Forget();
};

}  // namespace Zolt::Core
