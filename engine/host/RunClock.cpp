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
// Seconds between two runs that count at most while the game is ahead of the machine's clock. What looks like a longer
// absence may also be a clock that has been set. Nearly all that the game lets players wait for takes less.
constexpr double LongestAbsence = 7 * Day;
// Seconds. Nothing tells whether the clock was ahead in the first run of all. It was, if it later steps back by less.
constexpr double LongestFirstJump = 2 * 366 * Day;
// Seconds. A date further ahead of the machine's clock comes from a damaged file. A machine may start in 1970.
constexpr double LongestLead = 100 * 365.25 * Day;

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

// The earliest time from `game` on at which the game's days begin together with the machine's.
double WholeDaysAhead(double game, double machine) {
  return std::max(game, machine + std::ceil((game - machine) / Day - RoundingError) * Day);
}

}  // namespace

MachineTime MachineTime::Now() { return {ReadClock(CLOCK_REALTIME), ReadClock(CLOCK_BOOTTIME)}; }

RunClock::RunClock(const std::string& dataFolder, const LaunchOptions& options, Machine machine)
    : _path(dataFolder + "/" + DataFolder::LastRun),
      _machine(std::move(machine)),
      _isChosen(options.Clock || options.ClockAhead),
      _followed(_machine()),
      _notes(Read(_path, _followed.Wall)) {
  const double machineNow = _followed.Wall;
  if (options.Clock) {
    _now = *options.Clock;
  } else if (options.ClockAhead) {
    _now = (_notes ? _notes->LastRun.Game : machineNow) + *options.ClockAhead;
  } else {
    _now = Resume(machineNow);
    // A chosen time starts at the first Follow() instead, so that loading takes nothing from it.
    _aheadOfMachine = _now - machineNow;
  }
  RemoveUnlessRegular(_path);
  Note();
}

// The file has the game's time and the machine's, and perhaps the same two from before a step back. After ">" follows the
// time before a jump ahead. The first version had the game's time only.
std::optional<RunClock::Notes> RunClock::Read(const std::string& path, double machineNow) {
  try {
    const auto text = AtomicFile::Read(path);
    if (!text) return {};
    std::vector<double> times;
    std::optional<double> beforeJump;
    for (std::string_view word : SplitText(TrimText(*text), ' ')) {
      const bool isBeforeJump = word.starts_with('>');
      if (isBeforeJump) word.remove_prefix(1);
      DateTime moment;
      if (!DateTime::Parse(word, moment)) continue;
      if (isBeforeJump)
        beforeJump = moment.ToUnixSeconds();
      else
        times.push_back(moment.ToUnixSeconds());
    }
    if (times.empty() || times[0] > machineNow + LongestLead) return {};
    Notes notes{{times[0], times.size() > 1 ? times[1] : times[0]}, {}, beforeJump};
    if (times.size() > 3) notes.BeforeStepBack = {times[2], times[3]};
    return notes;
  } catch (const std::exception& exception) {
    Log::Warning(exception.what());
  }
  return {};
}

// The game's time if this run started now.
double RunClock::Resume(double machineNow) {
  // If the machine's clock was behind during the last run, the difference between its times would take the game ahead.
  if (!_notes || machineNow >= _notes->LastRun.Game) return machineNow;
  auto& [last, before, beforeJump] = *_notes;
  double absence = machineNow - last.Machine;
  if (absence < -LongestAbsence) {
    // A clock that was ahead has probably been put right. Only once, or one without a battery would add days each time.
    const auto jump = std::exchange(beforeJump, std::nullopt);
    return jump && machineNow >= *jump ? WholeDaysAhead(last.Game, machineNow) : last.Game;
  }
  // Probably the same wrong clock again.
  if (absence > LongestAbsence && machineNow > last.Game - Day) return last.Game;
  // The clock has probably been put right. Then the game is as far ahead of it as it was before the step back.
  if (before && absence > LongestAbsence && machineNow > before->Machine - LongestAbsence)
    absence = std::min(absence, before->Game + machineNow - before->Machine - last.Game);
  // By whole days, so that the game's days go on beginning together with the machine's.
  if (absence > LongestAbsence) absence -= std::ceil((absence - LongestAbsence) / Day) * Day;
  const double now = last.Game + std::max(absence, 0.0);
  // After a smaller error they begin together again as soon as the time needn't run backwards for it.
  const double wholeDays = machineNow + std::floor((now - machineNow) / Day + RoundingError) * Day;
  return now - machineNow < LongestAbsence && wholeDays >= last.Game ? wholeDays : now;
}

// What to note for the next run.
std::optional<RunClock::Moment> RunClock::BeforeStepBack(double machineNow) const {
  if (!_notes) return {};
  const auto& [last, before, beforeJump] = *_notes;
  const double passed = machineNow - last.Machine;
  if (passed < -LongestAbsence || (passed < 0 && !before)) return last;
  // A clock without a battery may start at the same wrong date each time.
  const bool isStillBehind = before && passed <= LongestAbsence && machineNow < before->Machine;
  return isStillBehind ? before : std::nullopt;
}

std::optional<double> RunClock::BeforeJump(double machineNow) const {
  if (!_notes) return machineNow - LongestFirstJump;
  // After a step back, the clock has only been put right.
  const bool hasJumped = !_notes->BeforeStepBack && machineNow - _notes->LastRun.Machine > LongestAbsence;
  return hasJumped ? _notes->LastRun.Machine : _notes->BeforeJump;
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
    if (!_isChosen && machine.Wall < unlessSet - LongestAbsence) _now = WholeDaysAhead(_now, machine.Wall);
  }
  _aheadOfMachine = _now - machine.Wall;
}

void RunClock::Note() {
  _noted = _now;
  try {
    const double machineNow = _machine().Wall;
    const auto date = [](double time) { return DateTime::FromUnixSeconds(time).ToText(); };
    std::string text = date(_now) + " " + date(machineNow);
    if (const auto before = BeforeStepBack(machineNow)) text += " " + date(before->Game) + " " + date(before->Machine);
    if (const auto time = BeforeJump(machineNow)) text += " >" + date(*time);
    OverwriteInPlace(_path, text);
  } catch (const std::exception&) {
    // The clock has been moved beyond the calendar's range; the previous note stays.
  }
}

void RunClock::Save() { Note(); }

}  // namespace Engine
