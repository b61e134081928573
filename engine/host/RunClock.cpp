#include "engine/host/RunClock.h"

#include <charconv>
#include <ctime>

#include "engine/core/DateTime.h"
#include "engine/core/Log.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"

namespace Engine {
namespace {

// Seconds. A killed process cannot record its end, so the time is written periodically. WriteBeside does not sync to
// disk, which would stall the frame.
constexpr double NoteEvery = 1;

double Machine() {
  timespec now{};
  clock_gettime(CLOCK_REALTIME, &now);
  return static_cast<double>(now.tv_sec) + now.tv_nsec * 1e-9;
}

std::optional<double> EndOfLastRun(const std::string& path) {
  for (auto read : {AtomicFile::ReadBeside, AtomicFile::Read}) {
    try {
      DateTime moment;
      if (auto text = read(path); text && DateTime::Parse(*text, moment)) return moment.ToUnixSeconds();
    } catch (const std::exception& exception) {
      Log::Warning(exception.what());
    }
  }
  return {};
}

}  // namespace

RunClock::RunClock(const std::string& dataFolder, const LaunchOptions& options)
    : _path(dataFolder + "/" + DataFolder::LastRun) {
  const auto last = EndOfLastRun(_path);
  if (options.Clock)
    _now = *options.Clock;
  else if (options.ClockAhead)
    _now = last.value_or(Machine()) + *options.ClockAhead;
  else
    _now = std::max(Machine(), last.value_or(0));
  Note();
}

void RunClock::Advance(double seconds) {
  _now += seconds;
  if (_now >= _noted + NoteEvery) Note();
}

void RunClock::MoveAhead(double seconds) {
  _now += seconds;
  _aheadOfMachine.reset();
  Note();
}

void RunClock::Follow(double machineSeconds) {
  if (!_aheadOfMachine) _aheadOfMachine = _now - machineSeconds;
  _now = std::max(_now, machineSeconds + *_aheadOfMachine);
}

void RunClock::Note() {
  _noted = _now;
  try {
    AtomicFile::WriteBeside(_path, DateTime::FromUnixSeconds(_now).ToText());
  } catch (const std::exception&) {
    // An unwritable data folder has been reported already.
  }
}

void RunClock::Save() {
  Note();
  try {
    AtomicFile::MoveOver(_path);
  } catch (const std::exception&) {
  }
}

}  // namespace Engine
