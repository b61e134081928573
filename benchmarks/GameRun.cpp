#include "benchmarks/GameRun.h"

#include <chrono>
#include <filesystem>
#include <fstream>

#include <fcntl.h>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

GameRun GameRun::Play(const std::string& dataFolder, const std::string& script) {
  const std::string scriptFile = dataFolder + ".script";
  std::ofstream(scriptFile) << script;
  const std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("quillmoor");
  const char* words[] = {program.c_str(), "--headless",       "--data", dataFolder.c_str(),
                         "--script",      scriptFile.c_str(), nullptr};

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
  posix_spawn_file_actions_addopen(&files, STDERR_FILENO, "/dev/null", O_WRONLY, 0);

  GameRun run;
  pid_t child = 0;
  const auto start = std::chrono::steady_clock::now();
  if (posix_spawn(&child, program.c_str(), &files, nullptr, const_cast<char**>(words), environ) == 0) {
    int status = 0;
    rusage used{};
    wait4(child, &status, 0, &used);
    run.Seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    run.Megabytes = static_cast<double>(used.ru_maxrss) / 1024;
    // A script may end with `kill`.
    run.IsFine =
        (WIFEXITED(status) && WEXITSTATUS(status) == 0) || (WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);
  }
  posix_spawn_file_actions_destroy(&files);
  std::filesystem::remove(scriptFile);
  return run;
}
