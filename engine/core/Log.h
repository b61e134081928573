#pragma once
#include <functional>
#include <string>

namespace Engine {

enum class LogLevel { Info, Warning, Error, Exception };

// Unbuffered log: Info goes to stdout, the other levels to stderr. Main thread only.
class Log {
 public:
  static void Info(const std::string& message);
  static void Warning(const std::string& message);
  static void Error(const std::string& message);
  static void Exception(const std::string& message);

  using Listener = std::function<void(LogLevel, const std::string&)>;
  // Sets the one callback that also receives every line, and returns the previous one. Used by tests and scripts.
  static Listener Listen(Listener listener);
  // Suppresses stdout and stderr; the listener is still called. For tests that provoke errors.
  static void SetQuiet(bool quiet);
  // Lines below `level` are not printed. The listener still receives them.
  static void SetPrintedLevel(LogLevel level);
};

}  // namespace Engine
