#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/host/LaunchOptions.h"

namespace Engine {

// The machine's clocks, in seconds.
struct MachineTime {
  double Wall = 0;    // since 1970; may be wrong, and may be corrected at any moment
  double Uptime = 0;  // never jumps, and goes on while the machine sleeps

  static MachineTime Now();
};

// The game's wall clock, kept in the data folder. It never runs backwards, also not from one run to the next, unless
// the options choose its time. It shows the machine's time unless the game is ahead of it because the machine's clock
// was wrong once. Then it goes on by the time since the last run, by a day at most. From the second of these runs on,
// this is rounded up so that its days begin together with the machine's.
class RunClock {
 public:
  using Machine = std::function<MachineTime()>;
  RunClock(const std::string& dataFolder, const LaunchOptions& options, Machine machine = MachineTime::Now);

  // Seconds since 1970.
  double Now() const { return _now; }
  // Seconds. Nothing once the time was chosen, by the options or MoveAhead().
  std::optional<double> AheadOfMachine() const { return _isChosen ? std::nullopt : _aheadOfMachine; }
  void Advance(double seconds);
  void MoveAhead(double seconds);
  // Keeps pace with the machine's clock, for example across a suspend.
  void Follow();
  // Call at the end of the run.
  void Save();

 private:
  // What both clocks said at one moment, in seconds since 1970.
  struct Moment {
    double Game = 0, Machine = 0;
  };
  static std::optional<Moment> Read(const std::string& path, double machineNow);
  double Resume(double machineNow) const;
  void Note();

  const std::string _path;
  const Machine _machine;
  bool _isChosen;                        // whatever the machine's clock says
  MachineTime _followed;                 // at the start or the last Follow()
  const std::optional<Moment> _lastRun;  // its end
  double _now;
  double _noted = 0;
  std::optional<double> _aheadOfMachine;
};

}  // namespace Engine
