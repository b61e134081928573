#pragma once
#include "engine/core/DateTime.h"

namespace Engine {
class WebResponse;
}

namespace Zolt::Core {

// What time it is, whatever the player does to the device's clock: corrected by what servers say, once one has
// answered.
class InternetTime {
 public:
  static Engine::DateTime UtcNow();
  // The same, for callers that reckon in the server's time.
  static Engine::DateTime ServerNow() { return UtcNow(); }
  // In the time zone of the device.
  static Engine::DateTime Now();

  static bool IsTimeSync();
  static void ParseTimeFromResponse(const Engine::WebResponse& response);
  // As at the start of the program, for tests.
  static void Forget();
};

}  // namespace Zolt::Core
