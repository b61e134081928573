#pragma once
#include "tests/play/random/Audit.h"
#include "tests/play/random/RandomPlayer.h"

namespace Tidewell {

// One run of the game, from its start to a kill or a quit, played by a RandomPlayer and by the bots, and checked by an
// Audit. It stops at the first failure. It also fails if the game logs an error, cannot be brought back to a playable
// state, or accumulates objects or tasks.
class RandomRun {
 public:
  struct Plan {
    LaunchOptions Options;
    double Seconds;
    bool IsLast;  // ends by quitting, after everything that was paid has been granted
    // Called when the run ends, just before a kill.
    std::function<void(const AuditRecord&)> KeepRecord;
  };

  RandomRun(Plan plan, AuditRecord record);
  ~RandomRun();
  // May end the process with SIGKILL, so call it in a child.
  void Play();

 private:
  struct Bots;
  struct Counts {
    int Objects, Tasks;
  };

  void Hear(LogLevel level, const std::string& line);
  void Frame();
  void LetBotPlay();
  void ExpectPlayable();
  // Sets `first` if it is empty.
  static void ExpectNoGrowth(std::optional<Counts>& first, Counts margin);
  void Kill();
  void Quit();
  void KeepRecord(const char* ending);

  const Plan _plan;
  AuditRecord _record;
  Dice _dice;
  Audit _audit{_record};
  std::optional<Host> _host;
  std::optional<RandomPlayer> _player;
  std::unique_ptr<Bots> _bots;
  float _frameSeconds;
  std::optional<std::size_t> _linesUntilKill;
  bool _hasModule = false;
  double _moduleChange = 0;  // when a module was last opened or closed, in unscaled seconds
  std::optional<Counts> _inModule, _betweenModules;
};

}  // namespace Tidewell
