/*
 * Starts one child process for a notification and, before the next one, collects those that have
 * ended, so that no call waits for them.
 */
#include "engine/platform/DesktopNotifier.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Engine {

void DesktopNotifier::Show(const std::string& application, std::string title, std::string text) {
  ReapChildren();
  std::string program = "notify-send", name = "--app-name=" + application, endOfOptions = "--";
  char* const arguments[] = {program.data(), name.data(), endOfOptions.data(), title.data(), text.data(), nullptr};
  pid_t child = 0;
  if (posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ) == 0) _children.push_back(child);
}

void DesktopNotifier::ReapChildren() {
  // 0 means that the child still runs. An ended child gives its id and an unknown one -1, and both
  // leave the list.
  std::erase_if(_children, [](pid_t child) { return waitpid(child, nullptr, WNOHANG) != 0; });
}

}  // namespace Engine
