#pragma once
#include <map>
#include <optional>
#include <string>

// The result of running the game as a child process.
struct GameRun {
  enum class Mode { Headless, Window };

  // Runs the program beside this one with `script` on a copy of `dataFolder`. Nullopt if it or the script fails.
  static std::optional<GameRun> Play(const std::string& dataFolder, const std::string& script, Mode mode);

  // "seconds" from the start of the process to its end, "megabytes" of peak resident memory, and the values of the
  // script's last `print frames`.
  std::map<std::string, double> Values;
};
