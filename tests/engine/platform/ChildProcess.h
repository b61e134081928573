#pragma once
#include <cerrno>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <functional>
#include <string>

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

inline int CountTestResults() {
  return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count();
}

// Starts a child process that runs `action` and ends with status 0, or with 1 after a test failure, which it prints. An
// exception ends it by SIGABRT. Pass the result to WaitForChild.
inline pid_t StartChild(const std::function<void()>& action) {
  std::fflush(nullptr);  // or the child would print the buffered output again
  const pid_t child = fork();
  if (child != 0) return child;
  const auto run = [&]() noexcept {
    const int inherited = CountTestResults();
    action();
    std::fflush(nullptr);
    _exit(CountTestResults() > inherited ? 1 : 0);
  };
  run();
  return 0;
}

// Returns how the child ended: the name of a signal, "exit status 1", or an empty string for status 0.
inline std::string WaitForChild(pid_t child) {
  int status = 0;
  if (child < 0 || waitpid(child, &status, 0) != child) return std::strerror(errno);
  if (WIFSIGNALED(status)) return strsignal(WTERMSIG(status));
  return WEXITSTATUS(status) == 0 ? "" : "exit status " + std::to_string(WEXITSTATUS(status));
}

inline std::string RunInChild(const std::function<void()>& action) { return WaitForChild(StartChild(action)); }

// Returns false if `action` returned, threw or crashed instead.
inline bool IsKilledInChild(const std::function<void()>& action) { return RunInChild(action) == strsignal(SIGKILL); }

inline void KillChild(pid_t child) {
  if (child > 0) kill(child, SIGKILL);
  WaitForChild(child);
}
