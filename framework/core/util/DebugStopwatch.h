#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Zolt::Core {

// Scoped timer for nested steps. The outermost one logs the whole tree when it ends, slowest step first.
class DebugStopwatch {
 public:
  struct Record {
    std::string Context;
    int Frames = 0;
    std::int64_t ElapsedMs = 0;
    std::vector<Record> Records;  // child steps, in order of completion
  };

  explicit DebugStopwatch(std::string context);
  DebugStopwatch(std::string context, DebugStopwatch& parent);
  DebugStopwatch(const DebugStopwatch&) = delete;
  ~DebugStopwatch() { Dispose(); }

  // Stops the timer before its scope ends.
  void Dispose();

  static std::string Describe(const Record& record);

 private:
  static void DefaultCallback(const Record& record);

  std::string _context;
  double _start;
  std::int64_t _frame;
  std::vector<Record> _records;
  DebugStopwatch* _parent = nullptr;
  bool _isOpen = true;
};

}  // namespace Zolt::Core
