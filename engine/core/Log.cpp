#include "engine/core/Log.h"

#include <cstdio>
#include <map>
#include <utility>

#include "engine/core/LogReceiver.h"

namespace Engine {
namespace {

Log::Listener listening;
bool isQuiet = false;
LogLevel printedLevel = LogLevel::Info;

// Never destroyed, because errors may still be logged during static destruction.
std::map<std::string, int>& ErrorCounts() {
  static auto* const counts = new std::map<std::string, int>;
  return *counts;
}

// Damaged data can cause the same error for every character or in every frame.
bool IsRepeatedTooOften(const std::string& error) {
  constexpr int MostRepeats = 20;
  constexpr std::size_t Memory = 1000;
  if (ErrorCounts().size() >= Memory) ErrorCounts().clear();
  int& count = ErrorCounts()[error];
  if (count == MostRepeats) return true;
  ++count;
  return false;
}

void Write(LogLevel level, const std::string& message) {
  if (level >= LogLevel::Warning && IsRepeatedTooOften(message)) return;
  if (!isQuiet && level >= printedLevel) {
    std::FILE* stream = level == LogLevel::Info ? stdout : stderr;
    std::fwrite(message.data(), 1, message.size(), stream);
    std::fputc('\n', stream);
    std::fflush(stream);
  }
  if (listening) listening(level, message);
  LogReceiver::SendToAll(level, message);
}

}  // namespace

void Log::Info(const std::string& message) { Write(LogLevel::Info, message); }
void Log::Warning(const std::string& message) { Write(LogLevel::Warning, message); }
void Log::Error(const std::string& message) { Write(LogLevel::Error, message); }
void Log::Exception(const std::string& message) { Write(LogLevel::Exception, message); }
Log::Listener Log::Listen(Listener listener) {
  ErrorCounts().clear();  // the new listener has heard none of them
  return std::exchange(listening, std::move(listener));
}
void Log::SetQuiet(bool quiet) { isQuiet = quiet; }
void Log::SetPrintedLevel(LogLevel level) { printedLevel = level; }

}  // namespace Engine
