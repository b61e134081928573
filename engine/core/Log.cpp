#include "engine/core/Log.h"

#include <cstdio>
#include <utility>

#include "engine/core/LogReceiver.h"

namespace Engine {
namespace {

Log::Listener listening;
bool isQuiet = false;
LogLevel printedLevel = LogLevel::Info;

void Write(LogLevel level, const std::string& message) {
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
Log::Listener Log::Listen(Listener listener) { return std::exchange(listening, std::move(listener)); }
void Log::SetQuiet(bool quiet) { isQuiet = quiet; }
void Log::SetPrintedLevel(LogLevel level) { printedLevel = level; }

}  // namespace Engine
