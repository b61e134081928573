#pragma once

namespace Engine {

// Turns the signals that ask a program to end (SIGINT, SIGTERM, SIGHUP) and the end of the reader of its log (SIGPIPE)
// into a flag, so that the program can save first. A signal that the process was started to ignore stays ignored. A
// second SIGINT, SIGTERM or SIGHUP ends the process at once.
class QuitSignals {
 public:
  QuitSignals();
  // Restores the default actions.
  ~QuitSignals();
  QuitSignals(const QuitSignals&) = delete;
  QuitSignals& operator=(const QuitSignals&) = delete;

  bool HasArrived() const;
};

}  // namespace Engine
