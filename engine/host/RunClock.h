#pragma once
#include <optional>
#include <string>

#include "engine/host/LaunchOptions.h"

namespace Engine {

// The wall clock of a run. It never begins before the end of the last run in the same data folder: runs without a window
// are far ahead of the machine, and the next one would find what was sown in the future.
class RunClock {
 public:
  RunClock(const std::string& dataFolder, const LaunchOptions& options);

  // Seconds since 1970.
  double Now() const { return _now; }
  void Advance(double seconds);
  void MoveAhead(double seconds);
  // With a window it also follows the machine, which may have slept.
  void Follow(double machineSeconds);
  // At the end of the run.
  void Save();

 private:
  void Note();

  std::string _path;
  double _now;
  double _noted = 0;
  std::optional<double> _aheadOfMachine;
};

}  // namespace Engine
