// What speed we promise, measured: ./bench prints the promised number beside the one found.
#include <chrono>
#include <cstdio>

#include <sys/wait.h>
#include <unistd.h>

#include "benchmarks/FullFarm.h"
#include "benchmarks/GameRun.h"
#include "engine/core/Format.h"
#include "engine/data/Assets.h"
#include "engine/host/FrameDrawer.h"
#include "engine/world/Template.h"
#include "framework/core/saves/ProfileService.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace {

using namespace Tidewell;

constexpr const char* NotMeasured = "not measured";

double Median(std::vector<double> values) {
  const auto middle = values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2);
  std::nth_element(values.begin(), middle, values.end());
  return *middle;
}

template <class F>
double MedianSeconds(int times, F action) {
  std::vector<double> all;
  for (int i = 0; i < times; ++i) {
    const auto start = std::chrono::steady_clock::now();
    action();
    all.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
  return Median(std::move(all));
}

std::string Milliseconds(double seconds) { return Format("{0:0.000} ms", seconds * 1000); }

void PrintRow(const std::string& what, const std::string& promised, const std::string& found) {
  std::printf("%-66s %-20s %s\n", what.c_str(), promised.c_str(), found.c_str());
  std::fflush(stdout);
}

// ---- in this process, on the farm

void MeasureFrames(FullFarm& farm) {
  constexpr double Warming = 120, Measured = 60;  // seconds of the game
  farm.FillUpTo(40);
  farm.Play(Warming);
  farm.FillUpTo(40);
  const double few = Median(farm.Play(Measured));
  PrintRow("one frame of game logic, first farm fully built, 40 characters", "under 0.1 ms", Milliseconds(few));
  const int drawCalls = [&] {
    if (!farm.GetHost().Drawer()) return 0;
    farm.GetHost().Drawer()->Draw();
    return farm.GetHost().Drawer()->DrawCalls();
  }();
  farm.FillUpTo(1000);
  farm.Play(5);
  const double many = Median(farm.Play(20));
  PrintRow("the same with 1,000 walking characters", "under 0.5 ms",
           Milliseconds(many) + Format(" ({0:0.0} times as much for 25 times as many)", many / few));
  PrintRow("draw calls on the full first farm", "under 80", drawCalls ? std::to_string(drawCalls) : NotMeasured);
}

int CountObjects(const SceneObject& root) {
  int count = 1;
  for (auto& child : root.Children()) count += CountObjects(*child);
  return count;
}

void MeasureTemplate(FullFarm& farm) {
  const Template& building = *Template::Find("templates/market/Stall");  // fifty and one
  int objects = 0;
  const double seconds = MedianSeconds(200, [&] {
    auto made = building.Instantiate(farm.Services());
    objects = CountObjects(*made);
    made->DestroyNow();
  });
  PrintRow("creating and destroying a 50-object template", "under 0.2 ms",
           Milliseconds(seconds) + Format(" for {0}", objects));
}

void MeasureSaving(FullFarm& farm) {
  auto& profiles = farm.Services().Get<ProfileService>();
  std::vector<double> all;
  for (int i = 0; i < 30; ++i) {
    all.push_back(MedianSeconds(1, [&] { profiles.Save(); }));
    profiles.WaitForDisk();
  }
  PrintRow("writing every save section", "under 5 ms", Milliseconds(Median(all)));
}

// ---- the program as it is shipped

void MeasureProgram(const std::string& savedFarm) {
  constexpr int Runs = 5;
  const auto median = [&](const char* script, double GameRun::* value) -> std::optional<double> {
    std::vector<double> all;
    for (int i = 0; i < Runs; ++i) {
      const GameRun run = GameRun::Play(savedFarm, script);
      if (!run.IsFine) return {};
      all.push_back(run.*value);
    }
    return Median(all);
  };
  const auto print = [](const char* what, const char* promised, std::optional<double> found, const char* format) {
    PrintRow(what, promised, found ? Format(format, *found) : NotMeasured);
  };

  const auto toFirstModule = median("until 30 Core Startup\nkill\n", &GameRun::Seconds);
  const auto toFarm = median("until 30 Show panel GameScreen\nkill\n", &GameRun::Seconds);
  print("from process start to the first module, headless", "under 0.3 s", toFirstModule, "{0:0.00} s");
  print("from process start to the farm, headless", "under 0.3 s", toFarm, "{0:0.00} s");

  constexpr double GameSeconds = 120;
  const auto played = median("until 30 Show panel GameScreen\nwait 120\nkill\n", &GameRun::Seconds);
  print("headless game time on the first farm", "over 150 times real time",
        played && toFarm ? std::optional(GameSeconds / (*played - *toFarm)) : std::nullopt, "{0:0} times");
  print("memory at its highest, headless", "under 150 MB",
        median("until 30 Show panel GameScreen\nwait 120\nkill\n", &GameRun::Megabytes), "{0:0} MB");
}

// In a process of its own: Linux counts the memory of a parent as that of its children, too.
bool MeasureFarm(const std::string& saves) {
  const pid_t child = fork();
  if (child == 0) {
    {
      FullFarm farm(saves);
      MeasureFrames(farm);
      MeasureTemplate(farm);
      MeasureSaving(farm);
    }
    std::_Exit(0);
  }
  int status = 0;
  waitpid(child, &status, 0);
  return status == 0;
}

}  // namespace

// ./bench measures the build itself and hands the seconds over.
int main(int count, char** words) {
  Assets::FindFolder();
  Log::SetQuiet(true);
  TemporaryFolder folder;
  const std::string saves = folder / "full-farm";
  PrintRow("what", "promised", "found");
  if (!MeasureFarm(saves)) return 1;
  MeasureProgram(saves);
  PrintRow("building after a change in one source file of the game", "under 10 s",
           count > 1 ? std::string(words[1]) + " s" : NotMeasured);
}
