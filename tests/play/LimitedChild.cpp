#include "tests/play/LimitedChild.h"

#include <sys/resource.h>

#include "tests/engine/platform/ChildProcess.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#endif

namespace Tidewell {

std::string RunInLimitedChild(int processorSeconds, const std::function<void()>& play) {
  return RunInChild([&] {
    const auto seconds = static_cast<rlim_t>(processorSeconds);
    const rlimit hang{seconds, seconds + 1};  // the first sends SIGXCPU, which no test does
    setrlimit(RLIMIT_CPU, &hang);
#if !__has_feature(address_sanitizer) && !__has_feature(thread_sanitizer)  // which reserve terabytes
    constexpr rlimit Memory{2UL << 30, 2UL << 30};
    setrlimit(RLIMIT_DATA, &Memory);
#endif
    play();
#if __has_feature(address_sanitizer)
    __lsan_do_leak_check();  // the child's _exit skips the usual one
#endif
  });
}

int FromEnvironment(const char* name, int otherwise) {
  const char* text = std::getenv(name);
  return text ? std::atoi(text) : otherwise;
}

}  // namespace Tidewell
