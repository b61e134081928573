#pragma once
#include <functional>
#include <string>

namespace Engine {

enum class LogLevel { Info, Warning, Error, Exception };

// The engine's log. Lines go to standard output, warnings and errors to standard error, just as they come in.
class Log {
 public:
  static void Info(const std::string& message);
  static void Warning(const std::string& message);
  static void Error(const std::string& message);
  static void Exception(const std::string& message);

  using Listener = std::function<void(LogLevel, const std::string&)>;
  // Hears every line besides; returns the one that listened before. Tests and scripts wait for lines with it.
  static Listener Listen(Listener listener);
  // Stops writing to the standard streams (tests that provoke errors on purpose).
  static void SetQuiet(bool quiet);
};

}  // namespace Engine
