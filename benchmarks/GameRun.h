#pragma once
#include <string>

// One run of the shipped program, started as a player starts it.
struct GameRun {
  bool IsFine = false;
  double Seconds = 0;    // from the start of the process to its end
  double Megabytes = 0;  // at the highest

  // Without a window; the script says what happens. The program lies beside this one.
  static GameRun Play(const std::string& dataFolder, const std::string& script);
};
