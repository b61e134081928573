#include "tests/engine/platform/FaultyDisk.h"

#include <fcntl.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <csignal>
#include <cstdio>

namespace Engine {
namespace {

std::atomic<bool> isArmed;
std::atomic<FaultyDisk::Fault> armedFault;
std::atomic<int> callsBeforeFault;

bool ShouldFail() {
  if (!isArmed) return false;
  const int left = callsBeforeFault--;
  if (left > 0 || (left < 0 && armedFault == FaultyDisk::Fault::FailOnce)) return false;
  if (armedFault == FaultyDisk::Fault::Kill) kill(getpid(), SIGKILL);
  errno = EIO;
  return true;
}

}  // namespace

FaultyDisk::FaultyDisk(Fault fault, int call) {
  armedFault = fault;
  callsBeforeFault = call;
  isArmed = true;
}

FaultyDisk::~FaultyDisk() { isArmed = false; }

bool FaultyDisk::HasStruck() const { return callsBeforeFault < 0; }

}  // namespace Engine

// The linker prefers these definitions to the C library's.
extern "C" int fsync(int descriptor) {
  return Engine::ShouldFail() ? -1 : static_cast<int>(syscall(SYS_fsync, descriptor));
}
extern "C" int rename(const char* from, const char* to) noexcept {
  return Engine::ShouldFail() ? -1 : renameat(AT_FDCWD, from, AT_FDCWD, to);
}
extern "C" int unlink(const char* path) noexcept { return Engine::ShouldFail() ? -1 : unlinkat(AT_FDCWD, path, 0); }
