#pragma once
#include <string>

// One run of the shipped program, started as a player starts it.
struct GameRun {
  bool isFine = false;
  double seconds = 0;    // from the start of the process to its end
  double megabytes = 0;  // at the highest

  // Without a window; the script says what happens. The program lies beside this one.
  static GameRun Play(const std::string& dataFolder, const std::string& script);
};
