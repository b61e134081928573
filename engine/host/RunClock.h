#pragma once
#include <optional>
#include <string>

#include "engine/host/LaunchOptions.h"

namespace Engine {

// The game's wall clock, persisted in the data folder. By default it starts no earlier than the previous run ended:
// headless runs get ahead of the system clock, and the next run would find timestamps from the future.
class RunClock {
 public:
  RunClock(const std::string& dataFolder, const LaunchOptions& options);

  // The system clock, in seconds since 1970.
  static double MachineNow();

  // Seconds since 1970.
  double Now() const { return _now; }
  void Advance(double seconds);
  void MoveAhead(double seconds);
  // Keeps pace with the system clock, for example across a suspend. Never moves backwards.
  void Follow(double machineSeconds);
  // Call at the end of the run.
  void Save();

 private:
  void Note();

  std::string _path;
  double _now;
  double _noted = 0;
  std::optional<double> _aheadOfMachine;
};

}  // namespace Engine
