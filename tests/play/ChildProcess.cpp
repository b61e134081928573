#include "tests/play/ChildProcess.h"

#include <cstring>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#endif

namespace Tidewell {
namespace {

int CountTestResults() { return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count(); }

// noexcept: an exception that leaves the Host ends the real game too.
[[noreturn]] void BeChild(rlim_t processorSeconds, const std::function<void()>& play) noexcept {
  const rlimit hang{processorSeconds, processorSeconds + 1};  // the first sends SIGXCPU, which no test does
  setrlimit(RLIMIT_CPU, &hang);
#if !__has_feature(address_sanitizer)  // which reserves terabytes
  constexpr rlimit Memory{2UL << 30, 2UL << 30};
  setrlimit(RLIMIT_DATA, &Memory);
#endif
  const int inherited = CountTestResults();
  play();
  std::fflush(nullptr);
#if __has_feature(address_sanitizer)
  __lsan_do_leak_check();  // _exit skips the usual one
#endif
  _exit(CountTestResults() > inherited ? 1 : 0);
}

}  // namespace

std::string RunInChild(int processorSeconds, const std::function<void()>& play) {
  std::fflush(nullptr);
  const pid_t child = fork();
  if (child == 0) BeChild(static_cast<rlim_t>(processorSeconds), play);
  int status = 0;
  if (child < 0 || waitpid(child, &status, 0) != child) return std::strerror(errno);
  if (WIFSIGNALED(status)) return strsignal(WTERMSIG(status));
  return WEXITSTATUS(status) == 0 ? "" : "exit status " + std::to_string(WEXITSTATUS(status));
}

int FromEnvironment(const char* name, int otherwise) {
  const char* text = std::getenv(name);
  return text ? std::atoi(text) : otherwise;
}

}  // namespace Tidewell
