/*
 * Keeps log messages in one shared text buffer, with a Line for each that records its severity,
 * start and length. Add fills both until one is full and then drops the older half, so memory
 * stays within what Created reserved. GuiRender shows either the window or the small popup with
 * counts, and a press on the popup opens the window.
 */
#include "framework/debug/menu/LogConsole.h"

#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/util/StringExtension.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/debug/menu/DebugMenu.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;

// An average for sizing the shared buffer, not a limit per line: room for 100 lines gives at least
// 25,600 bytes, which a few long messages may fill earlier.
constexpr std::size_t BytesPerLine = 256;
constexpr std::size_t LongestShownLine = 600;  // copied and shared lines are complete
// The Severity value is the index here, in SeverityColors and in _shows, so all three must keep
// the same order.
constexpr const char* SeverityNames[] = {"Info", "Warning", "Error"};
constexpr Color SeverityColors[] = {{0xD8DCE2}, {0xFFD152}, {0xFF7B6B}};

std::string RepeatSuffix(int repeats) { return repeats > 1 ? Format(" (x{0})", repeats) : ""; }

}  // namespace

void LogConsole::Created() {
  _lines.reserve(_capacity);
  _text.reserve(_capacity * BytesPerLine);
  // The receiver comes last because Add measures against the capacity reserved above.
  _receiver.emplace([this](LogLevel level, const std::string& message) { Add(level, message); });
}

void LogConsole::Add(LogLevel level, const std::string& message) {
  const Severity severity = level == LogLevel::Info      ? Severity::Info
                            : level == LogLevel::Warning ? Severity::Warning
                                                         : Severity::Error;
  // Only a direct repeat is merged: A, A, B, A becomes three lines, the first with a count of 2.
  if (!_lines.empty() && _lines.back().Kind == severity && TextOf(_lines.back()) == message) {
    ++_lines.back().Repeats;
    return;
  }
  // Cutting the message to the size of the whole buffer lets the loop below end, since an emptied
  // buffer can then hold it.
  const std::size_t length = std::min(message.size(), _text.capacity());
  while (std::ssize(_lines) == _capacity || _text.size() + length > _text.capacity()) DropOlderHalf();
  _lines.push_back({severity, _text.size(), length});
  _text.append(message, 0, length);
}

void LogConsole::DropOlderHalf() {
  // Rounding up drops 3 of 5 lines, and also the last one left, so each call makes progress.
  _lines.erase(_lines.begin(), _lines.begin() + (std::ssize(_lines) + 1) / 2);
  // The texts lie end to end, so the first kept Start equals the number of bytes to drop. With
  // starts 0, 10, 25 and 40, two lines go, 25 bytes are erased, and the kept starts become 0 and
  // 15.
  const std::size_t dropped = _lines.empty() ? _text.size() : _lines.front().Start;
  _text.erase(0, dropped);
  for (Line& line : _lines) line.Start -= dropped;
}

int LogConsole::Count(Severity severity) const {
  int count = 0;
  for (const Line& line : _lines) count += line.Kind == severity ? line.Repeats : 0;
  return count;
}

void LogConsole::ShowLogWindow() {
  _isWindowVisible = true;
  _scroll = {};
}

std::string LogConsole::GetAllLogs() const {
  std::string text;
  for (const Line& line : _lines)
    text +=
        Format("[{0}] {1}{2}\n", SeverityNames[static_cast<int>(line.Kind)], TextOf(line), RepeatSuffix(line.Repeats));
  return text;
}

void LogConsole::ShareAllLogs() {
  const std::string path = Application::Get().PersistentDataPath() + "/SharedLogs.txt";
  try {
    AtomicFile::Write(path, GetAllLogs());
    Log::Info("Logs written to " + path);
  } catch (const std::exception& failure) {
    Log::Exception(failure.what());
  }
  // All severities are switched on so that the message about success or failure is not filtered
  // out.
  _shows.fill(true);
  ShowLogWindow();
}

void LogConsole::GuiRender() {
  if (_isWindowVisible)
    DrawWindow(GUITools::FitToScreen(DebugMenu::Width));
  else if (_isPopupEnabled)
    DrawPopup(GUITools::FitToScreen(DebugMenu::Width));
}

void LogConsole::DrawPopup(const Rect& screen) {
  constexpr glm::vec2 Size{96, 34};
  Gui::BeginArea("Log popup", {screen.Center().x - Size.x / 2, screen.Y, Size.x, Size.y}, 1);
  const bool isPressed = Gui::Button(Format("W {0}  E {1}", Count(Severity::Warning), Count(Severity::Error)));
  Gui::EndArea();
  if (isPressed) ShowLogWindow();
}

void LogConsole::DrawWindow(const Rect& screen) {
  constexpr float ButtonRows = 68;
  Gui::BeginArea("Log console", screen, 1);
  {
    Gui::Row filters;
    for (int i = 0; i < 3; ++i)
      _shows[i] = Gui::Toggle(_shows[i], Format("{0} {1}", SeverityNames[i], Count(static_cast<Severity>(i))), 0,
                              GuiStyle::Button);
  }
  _scroll = Gui::BeginScrollView(_scroll, screen.Height - ButtonRows);
  for (auto line = _lines.rbegin(); line != _lines.rend(); ++line) {  // newest first
    const int kind = static_cast<int>(line->Kind);
    if (!_shows[kind]) continue;
    Gui::ColoredLabel(
        Utilities::StringExtension::Truncate(TextOf(*line), LongestShownLine) + RepeatSuffix(line->Repeats),
        SeverityColors[kind]);
  }
  Gui::EndScrollView();
  {
    Gui::Row buttons;
    if (Gui::Button("Hide")) _isWindowVisible = false;
    if (Gui::Button("Clear")) {
      // Lines and text are cleared together, because each Start is an offset into the text.
      _lines.clear();
      _text.clear();
    }
  }
  Gui::EndArea();
}

}  // namespace Zolt::Core
