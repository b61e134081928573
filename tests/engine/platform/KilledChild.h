#pragma once
#include <csignal>
#include <cstdio>
#include <exception>
#include <functional>

#include <sys/wait.h>
#include <unistd.h>

// Runs `action` in a child process and waits for it. Returns true if the child ended by SIGKILL, and false if `action`
// returned, threw or crashed. Test failures in the child are printed, but do not reach the parent.
inline bool IsKilledInChild(const std::function<void()>& action) {
  std::fflush(nullptr);  // or the child would print the buffered output again
  const pid_t child = fork();
  if (child == 0) {
    try {
      action();
    } catch (const std::exception& error) {
      std::fprintf(stderr, "%s\n", error.what());
    } catch (...) {
      std::fputs("unknown exception\n", stderr);
    }
    std::fflush(nullptr);
    _exit(1);
  }
  int status = 0;
  return child > 0 && waitpid(child, &status, 0) == child && WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL;
}
