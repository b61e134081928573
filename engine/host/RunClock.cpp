#include "engine/host/RunClock.h"

#include <algorithm>
#include <cmath>
#include <ctime>
#include <tuple>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/core/DateTime.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"

namespace Engine {
namespace {

// Seconds. A killed process cannot record its end, so the time is written periodically.
constexpr double NoteEvery = 1;
// Every note is padded to this length, so that it covers the previous one completely.
constexpr size_t NoteLength = 128;
// Seconds between two frames by which the machine's clock may differ from its uptime. More means that somebody set it.
constexpr double LargestDrift = 1;

double ReadClock(clockid_t clock) {
  timespec now{};
  clock_gettime(clock, &now);
  return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

// The note is overwritten in place, which must not reach a file elsewhere or wait for the reader of a pipe.
void RemoveUnlessRegular(const std::string& path) {
  struct stat status;
  if (lstat(path.c_str(), &status) == 0 && !S_ISREG(status.st_mode)) unlink(path.c_str());
}

// Not AtomicFile: replacing a file waits for the disk, and a headless run writes a thousand notes a second. A kill cannot
// tear one short write, and a note lost to a power cut only makes the next run start at the system's time.
void OverwriteInPlace(const std::string& path, std::string text) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_NOFOLLOW | O_NONBLOCK | O_CLOEXEC, 0644);
  if (file < 0) return;  // an unwritable data folder has been reported already
  text.resize(NoteLength, ' ');
  std::ignore = write(file, text.data(), text.size());
  close(file);
}

}  // namespace

MachineTime MachineTime::Now() { return {ReadClock(CLOCK_REALTIME), ReadClock(CLOCK_BOOTTIME)}; }

RunClock::RunClock(const std::string& dataFolder, const LaunchOptions& options, Machine machine)
    : _path(dataFolder + "/" + DataFolder::LastRun), _machine(std::move(machine)) {
  const double machineNow = _machine().Wall;
  const std::optional<Notes> notes = Read(_path);
  if (notes) _latest = notes->Latest;
  if (options.Clock)
    _now = *options.Clock;
  else if (options.ClockAhead)
    _now = (notes ? notes->Last.Game : machineNow) + *options.ClockAhead;
  else
    _now = notes ? std::max(machineNow, Resume(*notes, machineNow)) : machineNow;
  RemoveUnlessRegular(_path);
  Note();
}

// The file has the game's time and the machine's, first those of the last moment and then those of the latest. Older
// files have the game's time only.
std::optional<RunClock::Notes> RunClock::Read(const std::string& path) {
  try {
    const auto text = AtomicFile::Read(path);
    if (!text) return {};
    std::vector<double> times;
    for (const std::string_view word : SplitText(TrimText(*text), ' '))
      if (DateTime moment; DateTime::Parse(word, moment)) times.push_back(moment.ToUnixSeconds());
    if (times.size() == 4) return Notes{{times[0], times[1]}, {times[2], times[3]}};
    if (times.size() == 1) return Notes{{times[0], times[0]}, {times[0], times[0]}};
  } catch (const std::exception& exception) {
    Log::Warning(exception.what());
  }
  return {};
}

double RunClock::Resume(const Notes& notes, double machineNow) {
  // The machine's clock may have been behind during the last run. Then the time since an earlier run is the right one;
  // the difference to the last run would take the game as far ahead as the clock was behind.
  if (machineNow >= notes.Latest.Machine)
    return std::max(notes.Last.Game, notes.Latest.Game + machineNow - notes.Latest.Machine);
  return notes.Last.Game + std::max(0.0, machineNow - notes.Last.Machine);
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

void RunClock::Follow() {
  const MachineTime machine = _machine();
  const double passed = machine.Uptime - _followed.Uptime;
  const bool wasSet = std::abs(machine.Wall - _followed.Wall - passed) > LargestDrift;
  _followed = machine;
  // A lead over a wrong clock is no lead over the right one.
  if (_aheadOfMachine && wasSet) {
    _now = std::max(_now, machine.Wall);
    _aheadOfMachine.reset();
  }
  if (!_aheadOfMachine) _aheadOfMachine = _now - machine.Wall;
  _now = std::max(_now, machine.Wall + *_aheadOfMachine);
}

void RunClock::Note() {
  _noted = _now;
  const Moment last{_now, _machine().Wall};
  if (last.Machine >= _latest.Machine) _latest = last;
  try {
    std::string text;
    for (const double time : {last.Game, last.Machine, _latest.Game, _latest.Machine})
      text += DateTime::FromUnixSeconds(time).ToText() + " ";
    OverwriteInPlace(_path, std::move(text));
  } catch (const std::exception&) {
    // The clock has been moved beyond the calendar's range; the previous note stays.
  }
}

void RunClock::Save() { Note(); }

}  // namespace Engine
