#pragma once
#include <string_view>
#include <vector>

#include "engine/input/Touch.h"

namespace Engine {

// The current frame's input state: touches, virtual axes and direction keys.
class Input {
 public:
  // Includes touches that ended in this frame, so that polling code sees a tap shorter than a frame.
  static const std::vector<Touch>& Touches();
  static int TouchCount() { return static_cast<int>(Touches().size()); }
  static const Touch* Find(int id);
  // Where one of Touches() began. A fast touch has moved, or even ended, by the time it is first polled.
  static glm::vec2 StartOf(const Touch& touch);

  // Virtual axes from -1 to 1; 0 if never set. Joystick writes "Horizontal" and "Vertical".
  static float Axis(std::string_view name);
  static void SetAxis(std::string_view name, float value);
  // The direction of the pressed movement keys, with length at most 1.
  static glm::vec2 Keys();

  // ---- for the host
  // Queues an event for the next BeginFrame(). Positions are y up, so mouse coordinates must be flipped.
  static void Feed(const Touch& touch);
  static void FeedWheel(glm::vec2 position, float steps);
  static void SetKeys(glm::vec2 direction);
  // Applies the queued events and passes them to the current EventSystem. Call first in each frame.
  static void BeginFrame();
  // Cancels all touches and releases the keys. Call when the window loses focus.
  static void ReleaseAll();
};

}  // namespace Engine
