#pragma once
#include <string>
#include <vector>

namespace Engine {

// Shows notifications through the desktop's notification service, by starting `notify-send` without a shell. Never
// waits, and does nothing where that program is not installed.
class DesktopNotifier {
 public:
  ~DesktopNotifier() { ReapChildren(); }
  void Show(const std::string& application, std::string title, std::string text);

 private:
  void ReapChildren();

  std::vector<int> _children;  // process ids
};

}  // namespace Engine
