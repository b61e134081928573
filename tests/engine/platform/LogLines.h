#pragma once

#include "engine/core/Log.h"

#include <string>
#include <vector>

namespace Engine {

// Captures the log for its lifetime.
class LogLines {
 public:
  LogLines() {
    _previous = Log::Listen([this](LogLevel, const std::string& line) { _lines.push_back(line); });
    Log::SetQuiet(true);
  }
  ~LogLines() {
    Log::Listen(_previous);
    Log::SetQuiet(false);
  }
  LogLines(const LogLines&) = delete;
  LogLines& operator=(const LogLines&) = delete;

  const std::vector<std::string>& Get() const { return _lines; }
  void Clear() { _lines.clear(); }

 private:
  std::vector<std::string> _lines;
  Log::Listener _previous;
};

}  // namespace Engine
