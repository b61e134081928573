/*
 * Runs the game once as a child process and gathers what it printed and what it used. Play() works
 * in a temporary folder that holds the copied save, the script and the output, waits for the child
 * to end, and then takes the summary from the output. Time and memory are measured from outside,
 * so they are there even if the script printed no summary.
 */
#include "benchmarks/GameRun.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <vector>

#include <fcntl.h>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "tests/engine/platform/TemporaryFolder.h"

namespace {

// Each matching line replaces the one before. From "frames = a=1 b=2.5" come the values a and b;
// without such a line the map is empty.
std::map<std::string, double> ReadLastSummary(const std::string& outputFile) {
  const std::string prefix = "frames = ";
  std::ifstream output(outputFile);
  std::string summary;
  for (std::string line; std::getline(output, line);)
    if (line.starts_with(prefix)) summary = line.substr(prefix.size());
  std::map<std::string, double> values;
  std::istringstream pairs(summary);
  for (std::string name; std::getline(pairs >> std::ws, name, '=');) pairs >> values[name];
  return values;
}

}  // namespace

std::optional<GameRun> GameRun::Play(const std::string& dataFolder, const std::string& script, Mode mode) {
  const TemporaryFolder folder;
  const std::string data = folder / "data", scriptFile = folder / "script", outputFile = folder / "output";
  std::filesystem::copy(dataFolder, data, std::filesystem::copy_options::recursive);
  std::ofstream(scriptFile) << script;
  const std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("quillmoor");
  // The list holds pointers into the strings above, which must live until the process is spawned.
  std::vector<const char*> words = {program.c_str(), "--data", data.c_str(), "--script", scriptFile.c_str(),
                                    "--seed",        "1",      "--network",  "local"};
  words.insert(words.end(), {"--size", "424x918"});  // the default on a 1920x1080 desktop
  words.insert(words.end(), {"--auto-tap", "ConsentPlay"});
  // The clock continues from the save's, or the time away and new offers would open popups.
  if (std::filesystem::exists(data + "/mall")) words.insert(words.end(), {"--scene", "mall", "--clock", "+1"});
  if (mode == Mode::Headless) words.push_back("--headless");
  // The null marks the end of the arguments for posix_spawn().
  words.push_back(nullptr);

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, outputFile.c_str(), O_WRONLY | O_CREAT, 0600);
  pid_t child = 0;
  const auto start = std::chrono::steady_clock::now();
  const int failure = posix_spawn(&child, program.c_str(), &files, nullptr, const_cast<char**>(words.data()), environ);
  posix_spawn_file_actions_destroy(&files);
  if (failure) return std::nullopt;

  int status = 0;
  rusage used{};
  // Reports the usage of this child alone; RUSAGE_CHILDREN would give the peak of the largest
  // child so far.
  wait4(child, &status, 0, &used);
  const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
  // A script that ends in "kill" makes the game die by this signal, so it counts as success there
  // and as failure elsewhere.
  const bool endedWithKill = WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL && script.ends_with("kill\n");
  if (status != 0 && !endedWithKill) return std::nullopt;
  GameRun run{ReadLastSummary(outputFile)};
  run.Values["seconds"] = seconds.count();
  // Linux counts in kilobytes: 81,920 becomes 80.
  run.Values["megabytes"] = static_cast<double>(used.ru_maxrss) / 1024;
  return run;
}
