#include "engine/platform/QuitSignals.h"

#include <csignal>

#include <poll.h>
#include <unistd.h>

namespace Engine {
namespace {

constexpr int Signals[] = {SIGINT, SIGTERM, SIGHUP, SIGPIPE};

volatile std::sig_atomic_t hasArrived = 0;

void Handle(int signal) {
  if (signal == SIGPIPE) {
    // A connection that its other end has closed sends this signal, too.
    pollfd log[] = {{STDOUT_FILENO, 0, 0}, {STDERR_FILENO, 0, 0}};
    if (poll(log, 2, 0) <= 0 || !((log[0].revents | log[1].revents) & POLLERR)) return;
  }
  hasArrived = 1;
}

}  // namespace

QuitSignals::QuitSignals() {
  hasArrived = 0;
  for (const int signal : Signals) {
    struct sigaction present{}, action{};
    sigaction(signal, nullptr, &present);
    if (present.sa_handler != SIG_DFL) continue;
    action.sa_handler = Handle;
    action.sa_flags = SA_RESTART;
    // The last save still writes to the closed log.
    if (signal != SIGPIPE) action.sa_flags |= static_cast<int>(SA_RESETHAND);
    sigaction(signal, &action, nullptr);
  }
}

QuitSignals::~QuitSignals() {
  for (const int signal : Signals) {
    struct sigaction present{};
    sigaction(signal, nullptr, &present);
    if (present.sa_handler == Handle) std::signal(signal, SIG_DFL);
  }
}

bool QuitSignals::HasArrived() const { return hasArrived != 0; }

}  // namespace Engine
