#pragma once
#include "engine/core/DateTime.h"
#include "engine/host/LaunchOptions.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"

#include <filesystem>

namespace Tidewell {

// Lets the first run in a new data folder start at noon of a fixed day, and each later one when the run before it
// ended. By the machine's clock, a game would differ with the time of day at which its test runs.
inline void StartAtNoon(LaunchOptions& options) {
  const std::string lastRun = options.DataFolderPath("boot") + "/" + DataFolder::LastRun;
  if (!std::filesystem::exists(lastRun)) AtomicFile::Write(lastRun, DateTime::Utc(2026, 6, 15, 12).ToText());
  options.ClockAhead = 0;
}

}  // namespace Tidewell
