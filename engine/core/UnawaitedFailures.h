#pragma once
#include <string>

#include "engine/core/Reactive.h"

namespace Engine {

// Sends the log line of every task that failed without being awaited, for crash reporting. Cancellation is not sent.
inline const Subject<std::string>& UnawaitedFailures() {
  // Never destroyed, because tasks may still end during static destruction.
  static const auto* const failures = new Subject<std::string>;
  return *failures;
}

}  // namespace Engine
