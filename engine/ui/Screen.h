#pragma once
#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "engine/core/EnumNames.h"
#include "engine/core/Reactive.h"

namespace Engine {

enum class ScreenOrientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };
ENUM_NAMES(ScreenOrientation, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight)

// Size, safe area and orientation of the display. Coordinates are pixels from the bottom left corner, y up.
class Screen {
 public:
  static glm::vec2 Size();
  // The area free of notches and rounded corners: x, y, width, height.
  static glm::vec4 SafeArea();
  // Always Portrait: no window is rotated.
  static ScreenOrientation Orientation();
  // Sent after the size or safe area has changed.
  static const Signal& Changed();

  // For the host.
  static void SetSize(glm::ivec2 pixels);
  // Sets the safe-area insets: left, bottom, right, top. Can also simulate a notch.
  static void SetCovered(glm::vec4 edges);
};

}  // namespace Engine
