#pragma once
#include "engine/core/LogReceiver.h"
#include "engine/draw/Rect.h"
#include "framework/Framework.h"
#include "framework/debug/menu/IGuiRenderable.h"

namespace Zolt::Core {

// The in-game log: keeps the newest lines logged on the main thread and shows them in a window. While the window is
// hidden, an optional popup in a corner counts warnings and errors, and opens the window.
class LogConsole : public Component, public IGuiRenderable {
 public:
  FIELDS(LogConsole) { FIELD(_capacity).Range(1, 100000).Tip("the most lines kept"); }

  bool IsPopupEnabled() const { return _isPopupEnabled; }
  void SetPopupEnabled(bool isEnabled) { _isPopupEnabled = isEnabled; }
  void ShowLogWindow();
  std::string GetAllLogs() const;
  // A desktop has no share sheet: writes the lines to a file in the data folder and shows its path in the window.
  void ShareAllLogs();

  void Created() override;
  void Destroyed() override { _receiver.reset(); }
  void GuiRender() override;
  int GuiOrder() const override { return 1; }

 private:
  enum class Severity { Info, Warning, Error };
  struct Line {
    Severity Kind;
    std::size_t Start, Length;  // in _text
    int Repeats = 1;
  };
  void Add(LogLevel level, const std::string& message);
  void DropOlderHalf();
  std::string_view TextOf(const Line& line) const { return std::string_view(_text).substr(line.Start, line.Length); }
  int Count(Severity severity) const;
  void DrawPopup(const Rect& screen);
  void DrawWindow(const Rect& screen);

  int _capacity = 1000;

  std::optional<LogReceiver> _receiver;
  // Both are allocated once, so that the console does not look like a leak to anything that watches the heap.
  std::vector<Line> _lines;
  std::string _text;
  std::array<bool, 3> _shows{true, true, true};  // by Severity
  glm::vec2 _scroll{0};
  bool _isPopupEnabled = false;
  bool _isWindowVisible = false;
};

}  // namespace Zolt::Core
