/*
 * Times nested steps and logs them as one indented tree. Disposing a stopwatch turns it into a
 * Record: a nested one moves that into its parent's list, and one without a parent logs it. A
 * nested stopwatch holds a plain pointer to its parent, so it must be disposed first, or its step
 * is absent from the logged tree.
 */
#include "framework/core/util/DebugStopwatch.h"

#include <algorithm>
#include <chrono>

namespace Zolt::Core {
namespace {

// The system's monotonic clock, because the game's clocks don't advance within a frame.
double NowMs() {
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void Append(const DebugStopwatch::Record& record, std::size_t indent, std::string& text) {
  text += std::string(2 * indent, '-');
  text += Format("Elapsed={0}ms; Frames={1}", record.ElapsedMs, record.Frames);
  if (record.Records.empty()) {
    text += " - " + record.Context + "\n";
    return;
  }
  std::vector<const DebugStopwatch::Record*> children;
  // Adds up whole milliseconds, so the sum can differ from the parent's own time, which also
  // covers work between the steps.
  std::int64_t sum = 0;
  for (auto& child : record.Records) {
    children.push_back(&child);
    sum += child.ElapsedMs;
  }
  text += Format("; Child={0} ({1}ms) - ", children.size(), sum) + record.Context + ":\n";
  // Only pointers are sorted, so the record keeps its order of completion, and steps of equal
  // duration stay in that order here too.
  std::stable_sort(children.begin(), children.end(), [](auto* a, auto* b) { return a->ElapsedMs > b->ElapsedMs; });
  for (auto* child : children) Append(*child, indent + 1, text);
}

}  // namespace

DebugStopwatch::DebugStopwatch(std::string context)
    : _context(std::move(context)), _start(NowMs()), _frame(Time::Frame()) {}

DebugStopwatch::DebugStopwatch(std::string context, DebugStopwatch& parent) : DebugStopwatch(std::move(context)) {
  _parent = &parent;
}

void DebugStopwatch::Dispose() {
  // Lets the destructor run after an explicit Dispose without reporting the step twice.
  if (!std::exchange(_isOpen, false)) return;
  Record record{std::move(_context), static_cast<int>(Time::Frame() - _frame),
                static_cast<std::int64_t>(NowMs() - _start), std::move(_records)};
  if (_parent)
    _parent->_records.push_back(std::move(record));
  else
    DefaultCallback(record);
}

std::string DebugStopwatch::Describe(const Record& record) {
  std::string text;
  Append(record, 0, text);
  return text;
}

void DebugStopwatch::DefaultCallback(const Record& record) { Log::Info(Describe(record)); }

}  // namespace Zolt::Core
