#include "engine/host/RunClock.h"

#include <ctime>
#include <tuple>

#include <fcntl.h>
#include <unistd.h>

#include "engine/core/DateTime.h"
#include "engine/core/Log.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"

namespace Engine {
namespace {

// Seconds. A killed process cannot record its end, so the time is written periodically.
constexpr double NoteEvery = 1;
// Every note is padded to this length, so that it covers the previous one completely.
constexpr size_t NoteLength = 32;

std::optional<double> EndOfLastRun(const std::string& path) {
  try {
    DateTime moment;
    if (auto text = AtomicFile::Read(path); text && DateTime::Parse(*text, moment)) return moment.ToUnixSeconds();
  } catch (const std::exception& exception) {
    Log::Warning(exception.what());
  }
  return {};
}

// Not AtomicFile: replacing a file waits for the disk, and a headless run writes a thousand notes a second. A kill cannot
// tear one short write, and a note lost to a power cut only makes the next run start at the system's time.
void OverwriteInPlace(const std::string& path, std::string text) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0644);
  if (file < 0) return;  // an unwritable data folder has been reported already
  text.resize(NoteLength, ' ');
  std::ignore = write(file, text.data(), text.size());
  close(file);
}

}  // namespace

double RunClock::MachineNow() {
  timespec now{};
  clock_gettime(CLOCK_REALTIME, &now);
  return static_cast<double>(now.tv_sec) + now.tv_nsec * 1e-9;
}

RunClock::RunClock(const std::string& dataFolder, const LaunchOptions& options)
    : _path(dataFolder + "/" + DataFolder::LastRun) {
  const auto last = EndOfLastRun(_path);
  if (options.Clock)
    _now = *options.Clock;
  else if (options.ClockAhead)
    _now = last.value_or(MachineNow()) + *options.ClockAhead;
  else
    _now = std::max(MachineNow(), last.value_or(0));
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
    OverwriteInPlace(_path, DateTime::FromUnixSeconds(_now).ToText());
  } catch (const std::exception&) {
    // The clock has been moved beyond the calendar's range; the previous note stays.
  }
}

void RunClock::Save() { Note(); }

}  // namespace Engine
