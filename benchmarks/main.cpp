// Prints each speed budget beside the value found. Started by ./bench; the arguments are level folders.
#include <chrono>
#include <filesystem>

#include <sys/wait.h>
#include <unistd.h>

#include "benchmarks/FullFarm.h"
#include "benchmarks/LevelBenchmark.h"
#include "benchmarks/Table.h"
#include "engine/core/Format.h"
#include "engine/data/Assets.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/ui/system/LoadingPanel.h"
#include "game/app/GameComponents.h"
#include "game/ui/hud/BottomBarPanel.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/mall/Shopkeeper.h"

namespace {

using namespace Tidewell;
namespace fs = std::filesystem;

template <class Action>
double Milliseconds(Action action) {
  const auto start = std::chrono::steady_clock::now();
  action();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double ThreadProcessorMilliseconds() {
  timespec now{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return double(now.tv_sec) * 1e3 + double(now.tv_nsec) * 1e-6;
}

// Linux includes a parent's peak memory in its children's, so this process must never load the game itself.
template <class Action>
bool InChildProcess(Action action) {
  const pid_t child = fork();
  if (child == 0) {
    action();
    std::_Exit(0);
  }
  int status = 1;
  waitpid(child, &status, 0);
  return status == 0;
}

void MeasureCrowd(const std::string& saves) {
  constexpr double WarmUp = 120, Measured = 60;  // seconds of game time
  FullFarm farm(saves);
  farm.FillUpTo(40);
  farm.Play(WarmUp);
  farm.FillUpTo(40);
  const double few = Median(farm.Play(Measured)) * 1000;
  PrintRow("a frame of game logic with 40 characters", {0.1, "ms"}, few);

  std::vector<double> saving;
  auto& profiles = farm.Services().Get<ProfileService>();
  for (int i = 0; i < 30; ++i) {
    saving.push_back(Milliseconds([&] { profiles.Save(); }));
    farm.Save();  // waits for the disk
  }

  farm.FillUpTo(1000);
  farm.Play(5);
  const double many = Median(farm.Play(20)) * 1000;
  PrintRow("the same with 1,000 walking characters", {0.25, "ms"}, many,
           Format("({0:0.0} times as long for 25 times as many)", many / few));
  PrintRow("writing every save section", {5, "ms"}, Median(saving));
}

// A farm's save is completed on each run, so that it keeps up with new buildings.
bool MeasureFolder(const fs::path& level) {
  const std::string name = (level / "").parent_path().filename();
  const TemporaryFolder folder;
  const std::string saves = folder / "level";
  fs::copy(level, saves, fs::copy_options::recursive);
  PrintHeading(name + ", fully built");
  const bool isFarm = name.starts_with("farm");
  const auto complete = [&] {
    FullFarm farm(saves);
    farm.Play(120);  // fills the fields and the shelves
    farm.Save();
  };
  if (isFarm && !InChildProcess(complete)) return false;
  const bool isMeasured = MeasureLevel(name, saves);
  return (!isFarm || InChildProcess([&] { MeasureCrowd(saves); })) && isMeasured;
}

LaunchOptions NewGame(const std::string& saves, const std::string& scene) {
  LaunchOptions options;
  options.IsHeadless = true;
  options.Data = saves;
  options.Scene = scene;
  options.AutoTap = "ConsentPlay";
  return options;
}

// `play` is called after each frame.
void MeasurePlayThrough(Host& host, const std::function<void()>& play) {
  constexpr int Minutes = 45, FramesPerSecond = 60;
  const auto isLoading = [&] {
    const auto& scenes = host.GetWorld().Scenes();
    return scenes.size() < 2 || !scenes.front()->FindFirst<BottomBarPanel>(false) ||
           scenes.front()->FindFirst<LoadingPanel>(false);
  };
  double longest = 0, when = 0, longestByClock = 0;
  for (int frame = 0; frame < Minutes * 60 * FramesPerSecond; ++frame) {
    const bool wasLoading = isLoading();
    const double workBefore = ThreadProcessorMilliseconds();
    const double time = Milliseconds([&] { host.Frame(1.0f / FramesPerSecond); });
    const double work = ThreadProcessorMilliseconds() - workBefore;
    if (!wasLoading && !isLoading()) {
      // By the clock, a frame can take long because the system interrupts it, or because the disk is busy with the save
      // before: at this speed, the game saves ten times a second. The processor time of this thread leaves both out, but
      // also the wait for navigation tiles, which another thread builds. It can jump on a virtual machine.
      const double undisturbed = std::min(time, work);
      if (undisturbed > longest) longest = undisturbed, when = double(frame) / FramesPerSecond;
      longestByClock = std::max(longestByClock, time);
    }
    play();
  }
  PrintRow("longest frame of game logic, loading screens aside", {8, "ms"},
           longest > 0 ? std::optional(longest) : std::nullopt,
           Format("(after {0:0.0} s; by the clock alone: {1:0.0} ms)", when, longestByClock));
}

void MeasureFarmPlayThrough(const std::string& saves) {
  Host host(NewGame(saves, ""), {"boot", AddGameComponents});
  Farmer farmer(host);
  MeasurePlayThrough(host, [&] { farmer.Play(); });
}

void MeasureMallPlayThrough(const std::string& saves) {
  Host host(NewGame(saves, "mall"), {"boot", AddGameComponents});
  MallView view;
  Shopkeeper keeper(host, view);
  keeper.GoesToNextMall = true;
  MeasurePlayThrough(host, [&] {
    view.Look(host.GetWorld());
    keeper.Play();
  });
}

// ./bench times the builds and passes the results in the environment.
void PrintBuildTime(const std::string& what, Budget budget, const char* variable, const char* option) {
  const char* value = std::getenv(variable);
  PrintRow(what, budget, value ? std::optional(std::atof(value)) : std::nullopt, value ? "" : option);
}

}  // namespace

int main(int count, char** words) {
  Assets::FindFolder();
  Log::SetQuiet(true);
  bool isFine = true;
  for (int i = 1; i < count; ++i) isFine &= MeasureFolder(words[i]);

  const TemporaryFolder folder;
  PrintHeading("a play-through of the farms from the first start");
  isFine &= InChildProcess([&] { MeasureFarmPlayThrough(folder / "new"); });
  PrintHeading("a play-through of the malls from the first start");
  isFine &= InChildProcess([&] { MeasureMallPlayThrough(folder / "new"); });

  PrintHeading("building");
  PrintBuildTime("rebuilding after a change in one game source", {10, "s"}, "REBUILD_SECONDS", "(./bench --build)");
  PrintBuildTime("first ./play, without any cache", {300, "s"}, "FIRST_PLAY_SECONDS", "(./bench --fresh)");
  PrintBuildTime("first ./check, without any cache", {720, "s"}, "FIRST_CHECK_SECONDS", "(./bench --fresh)");
  return isFine ? 0 : 1;
}
