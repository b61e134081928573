#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Zolt::Core {

// Times nested steps of work, each from its making to the end of its scope. An outermost step writes the tree of all of
// them to the log, the slowest first.
class DebugStopwatch {
 public:
  struct Record {
    std::string context;
    int Frames = 0;
    std::int64_t ElapsedMs = 0;
    std::vector<Record> Records;  // of the steps inside, in closing order
  };

  explicit DebugStopwatch(std::string context);
  DebugStopwatch(std::string context, DebugStopwatch& parent);
  DebugStopwatch(const DebugStopwatch&) = delete;
  ~DebugStopwatch() { Dispose(); }

  // Closes the step before its scope ends.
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
