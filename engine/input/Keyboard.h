#pragma once
#include <string>
#include <string_view>

namespace Engine {

// The current frame's keyboard state. Keys have SDL's names: "F8", "Escape", "Return", "Left Ctrl", "A".
class Keyboard {
 public:
  // Also true for a key that was pressed and released within this frame.
  static bool IsDown(std::string_view key);
  static bool WasPressed(std::string_view key);
  static bool WasReleased(std::string_view key);
  // The text typed in this frame, in UTF-8.
  static const std::string& Text();

  // True while a text field is being edited; the game should then ignore keys.
  static bool IsCaptured();
  static void SetCaptured(bool isCaptured);

  // ---- for the host
  // Both queue an event for the next BeginFrame().
  static void Feed(std::string key, bool isDown);
  static void FeedText(std::string_view text);
  static void BeginFrame();
};

}  // namespace Engine
