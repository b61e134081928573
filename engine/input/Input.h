#pragma once
#include <string_view>
#include <vector>

#include "engine/input/Touch.h"

namespace Engine {

// What the player's hands do at the moment.
class Input {
 public:
  // Those that have ended in this frame included, so that a short tap is seen by everybody.
  static const std::vector<Touch>& Touches();
  static int TouchCount() { return static_cast<int>(Touches().size()); }
  static const Touch* Find(int id);

  // Named directions from -1 to 1. The joystick writes "Horizontal" and "Vertical".
  static float Axis(std::string_view name);
  static void SetAxis(std::string_view name, float value);
  // Where arrow keys push the joystick; length 1 at most.
  static glm::vec2 Keys();

  // ---- for the host
  // At any time; a mouse's y axis has to be turned over.
  static void Feed(const Touch& touch);
  static void FeedWheel(glm::vec2 position, float steps);
  static void SetKeys(glm::vec2 direction);
  // First thing in a frame: tells the interface of what was fed.
  static void BeginFrame();
  // The window has lost the player's attention: nothing is held any more.
  static void LetGo();
};

}  // namespace Engine
