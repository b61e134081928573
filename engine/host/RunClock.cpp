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

constexpr double Day = 86400;
// Days. A killed run may have noted a time some frames ahead.
constexpr double RoundingError = 1e-4;
// Seconds. A killed process cannot record its end, so the time is written periodically.
constexpr double NoteEvery = 1;
// Every note is padded to this length, so that it covers the previous one completely.
constexpr size_t NoteLength = 192;
// Seconds between two frames by which the machine's clock may differ from its uptime. More means that somebody set it.
constexpr double LargestDrift = 1;
// Seconds. A date further ahead of the machine's clock comes from a damaged file. A machine may start in 1970.
constexpr double LongestLead = 1000 * 365.25 * Day;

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

// Not AtomicFile: replacing a file waits for the disk, and a headless run writes a thousand notes a second. A kill
// cannot tear one short write, and a note lost to a power cut only makes the next run start at the system's time.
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
    : _path(dataFolder + "/" + DataFolder::LastRun),
      _machine(std::move(machine)),
      _isChosen(options.Clock || options.ClockAhead),
      _followed(_machine()),
      _lastRun(Read(_path, _followed.Wall)) {
  const double machineNow = _followed.Wall;
  if (options.Clock) {
    _now = *options.Clock;
  } else if (options.ClockAhead) {
    _now = (_lastRun ? _lastRun->Game : machineNow) + *options.ClockAhead;
  } else {
    _now = Resume(machineNow);
    // A chosen time starts at the first Follow() instead, so that loading takes nothing from it.
    _aheadOfMachine = _now - machineNow;
  }
  RemoveUnlessRegular(_path);
  Note();
}

// The file has the game's time and the machine's. Earlier versions wrote only the first, or more than two.
std::optional<RunClock::Moment> RunClock::Read(const std::string& path, double machineNow) {
  try {
    const auto text = AtomicFile::Read(path);
    if (!text) return {};
    const auto words = SplitText(TrimText(*text), ' ');
    DateTime game, machine;
    if (!DateTime::Parse(words[0], game)) return {};
    if (words.size() < 2 || !DateTime::Parse(words[1], machine)) machine = game;
    if (game.ToUnixSeconds() <= machineNow + LongestLead) return Moment{game.ToUnixSeconds(), machine.ToUnixSeconds()};
  } catch (const std::exception& exception) {
    Log::Warning(exception.what());
  }
  return {};
}

// The game's time if this run started now.
double RunClock::Resume(double machineNow) const {
  if (!_lastRun || machineNow >= _lastRun->Game) return machineNow;
  const double absence = machineNow - _lastRun->Machine;
  if (absence < 0) return _lastRun->Game;
  // What looks like a longer absence may also be a clock that has been set.
  const double now = _lastRun->Game + std::min(absence, Day);
  const double daysAhead = (now - machineNow) / Day;
  // The machine's time soon passes that of the last run by itself.
  if (daysAhead < 0.5) return now;
  return std::max(_lastRun->Game, machineNow + std::ceil(daysAhead - RoundingError) * Day);
}

void RunClock::Advance(double seconds) {
  _now += seconds;
  if (_now >= _noted + NoteEvery) Note();
}

void RunClock::MoveAhead(double seconds) {
  _now += seconds;
  _isChosen = true;
  _aheadOfMachine.reset();
  Note();
}

void RunClock::Follow() {
  const MachineTime machine = _machine();
  const double unlessSet = _followed.Wall + machine.Uptime - _followed.Uptime;
  const bool wasSet = std::abs(machine.Wall - unlessSet) > LargestDrift;
  _followed = machine;
  if (_aheadOfMachine) {
    _now = std::max(_now, *_aheadOfMachine + (wasSet ? unlessSet : machine.Wall));
    if (!wasSet) return;
    // If the clock has been put right, only now is it known how much time has passed since the last run.
    if (!_isChosen) _now = std::max(_now, Resume(machine.Wall));
  }
  _aheadOfMachine = _now - machine.Wall;
}

void RunClock::Note() {
  _noted = _now;
  try {
    const auto date = [](double time) { return DateTime::FromUnixSeconds(time).ToText(); };
    OverwriteInPlace(_path, date(_now) + " " + date(_machine().Wall));
  } catch (const std::exception&) {
    // The clock has been moved beyond the calendar's range; the previous note stays.
  }
}

void RunClock::Save() { Note(); }

}  // namespace Engine
