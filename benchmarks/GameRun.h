#pragma once
#include <string>

// The result of running the game as a child process.
struct GameRun {
  bool IsFine = false;
  double Seconds = 0;    // from the start of the process to its end
  double Megabytes = 0;  // peak resident memory

  // Without a window; the script says what happens. The program lies beside this one.
  static GameRun Play(const std::string& dataFolder, const std::string& script);
};
