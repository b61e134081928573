/*
 * Measures one level by running the game several times on scripts joined from the folder's enter,
 * play and leave parts, and prints the results as table rows. The window runs come first and give
 * the cost of drawing; the headless runs give logic, memory, start time and the switch to another
 * module. A failed set of runs leaves its rows without a value, and the other sets are still
 * measured.
 */
#include "benchmarks/LevelBenchmark.h"

#include <algorithm>
#include <cstdio>

#include "benchmarks/GameRun.h"
#include "benchmarks/Table.h"
#include "engine/core/Format.h"
#include "engine/platform/AtomicFile.h"

namespace {

// Several runs of one script. All values are missing if one run fails.
class Runs {
 public:
  // The added "kill" ends the game right after the script, and GameRun accepts that as a proper
  // end. The first failure also saves the time of the remaining runs.
  Runs(const std::string& folder, const std::string& script, GameRun::Mode mode, int count) {
    for (int i = 0; i < count; ++i) {
      const auto run = GameRun::Play(folder, script + "kill\n", mode);
      if (!run) {
        _values.clear();
        return;
      }
      for (const auto& [name, value] : run->Values) _values[name].push_back(value);
    }
  }
  bool HasFailed() const { return _values.empty(); }
  // The median.
  std::optional<double> operator[](const std::string& name) const {
    // A name that no run has reported gives nullopt, which the table shows as not measured.
    const auto found = _values.find(name);
    return found == _values.end() ? std::nullopt : std::optional(Median(found->second));
  }
  std::optional<double> Least(const std::string& name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? std::nullopt : std::optional(std::ranges::min(found->second));
  }

 private:
  std::map<std::string, std::vector<double>> _values;
};

// A missing file gives a lone line break, by which MeasureHeadless() recognizes a level without a
// leave script. The break also keeps the last command apart from the text joined to it.
std::string ReadScript(const std::string& folder, const char* name) {
  return Engine::AtomicFile::Read(folder + "/" + name + ".script").value_or("") + "\n";
}

// Only the frames of `measured` count in the run's summary.
std::string Measuring(const std::string& before, const std::string& measured) {
  return before + "print frames\n" + measured + "print frames\n";
}

bool MeasureWindow(const std::string& folder, const std::string& enter, const std::string& play) {
  constexpr double FewestTriangles = 5000;  // behind a popup the world is a still picture
  const Runs runs(folder, Measuring(enter + "wait 4\n", play), GameRun::Mode::Window, 3);
  // An empty optional is less than any number, so a missing triangle count ends here too. Failed
  // runs have no drawn-count and go on to the rows below.
  if (runs["drawn-count"] && runs["most-triangles"] < FewestTriangles) {
    std::fputs("  No drawn rows: a popup covers the level. Close it in enter.script.\n", stderr);
    return false;
  }
  PrintRow("a drawn frame, default window", {17, "ms"}, runs["drawn-median"]);
  // A frame that the game itself makes slow returns in every run, unlike one that the system has interrupted.
  const auto least = runs.Least("drawn-longest");
  PrintRow("the longest drawn frame", {25, "ms"}, runs["drawn-longest"],
           least ? Engine::Format("(in the best run: {0:0.0} ms)", *least) : "");
  PrintRow("processor time of a drawn frame, all threads", {50, "ms"}, runs["processor-mean"]);
  PrintRow("triangles a frame at most, shadow pass included", {120'000, ""}, runs["most-triangles"]);
  PrintRow("draw calls a frame at most", {120, ""}, runs["most-calls"]);
  // Memory is known for each successful run, even if it drew nothing, so drawn-count decides
  // whether the value belongs in this row.
  PrintRow("memory with a window and its driver", {250, "MB"}, runs["drawn-count"] ? runs["megabytes"] : std::nullopt);
  return !runs.HasFailed();
}

bool MeasureHeadless(const std::string& folder, const std::string& enter, const std::string& play, bool isMall) {
  constexpr double FrameMilliseconds = 1000.0 / 60;
  const Runs played(folder, Measuring(enter + "wait 60\n", play + "wait 120\n"), GameRun::Mode::Headless, 3);
  std::optional<double> speed;
  // Game time divided by the time its logic took: 7,200 frames are 120,000 ms of play, and if they
  // took 200 ms, the speed is 600.
  if (played["logic-total"]) speed = *played["logic-count"] * FrameMilliseconds / *played["logic-total"];
  PrintRow("a frame of game logic", {isMall ? 0.25 : 0.1, "ms"}, played["logic-median"]);
  PrintRow("headless game time to real time", {isMall ? 200. : 500., "times", true}, speed);
  PrintRow("memory, headless", {80, "MB"}, played["megabytes"]);
  // These runs do nothing but enter the level, so the whole life of the process is the time to get
  // there.
  PrintRow("process start to this level, headless", {0.3, "s"},
           Runs(folder, enter, GameRun::Mode::Headless, 5)["seconds"]);

  const std::string leave = ReadScript(folder, "leave");
  // Without a leave script the row is left out, and its absence is no failure.
  if (leave == "\n") return !played.HasFailed();
  // Headless frames follow each other without a pause, so the fades add almost nothing to their total.
  const Runs left(folder, Measuring(enter + "wait 2\n", leave), GameRun::Mode::Headless, 5);
  PrintRow("switching module, without the fades", {150, "ms"}, left["logic-total"]);
  return !played.HasFailed() && !left.HasFailed();
}

}  // namespace

bool MeasureLevel(const std::string& name, const std::string& folder) {
  const std::string enter = ReadScript(folder, "enter"), play = ReadScript(folder, "play");
  const bool isDrawn = MeasureWindow(folder, enter, play);
  // The headless part is called before the window's result is looked at, so it runs even if that
  // one failed.
  return MeasureHeadless(folder, enter, play, name.starts_with("mall")) && isDrawn;
}
